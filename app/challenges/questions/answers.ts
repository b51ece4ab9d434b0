import type { QuizDefinition, SurveyDefinition } from '../../../common/records';

/** Index of the question to index of the chosen answer */
export type ChosenAnswers = Record<number, number>;

type Question = { answers?: unknown[]; optional?: boolean };

/** Those that can be answered, by their place. The database leaves holes in lists, or returns them as records. */
export const questionsOf = <Asked extends Question>({ questions }: { questions?: Asked[] }) =>
  Object.entries(questions ?? {}).flatMap(([index, question]) =>
    question?.answers ? [{ index: Number(index), question }] : [],
  );

export const hasAnsweredAll = (definition: { questions?: Question[] }, answers: ChosenAnswers) =>
  questionsOf(definition).every(({ index, question }) => question.optional || index in answers);

const pointsOf = (answered: { question: { points: number } }[]) =>
  answered.reduce((sum, { question }) => sum + question.points, 0);

/** A quiz is about the right answers. */
export function resultOfQuiz(quiz: QuizDefinition, answers: ChosenAnswers) {
  const correct = questionsOf(quiz).filter(({ index, question }) => question.answers[answers[index]]?.correct);
  return { points: pointsOf(correct), correctAnswers: correct.length };
}

/** A survey is glad of any. */
export const resultOfSurvey = (survey: SurveyDefinition, answers: ChosenAnswers) => ({
  points: pointsOf(questionsOf(survey).filter(({ index }) => index in answers)),
});
