import { concerns } from '../../../common/questionnaires';
import type {
  AdditionalInfoAnswer,
  AdditionalInfoAnswers,
  AdditionalInfoDefinition,
  AdditionalInfoQuestion,
} from '../../../common/records';
import { localized } from '../../core/translation';
import { choose, openLevels } from '../levels';

export type Question = AdditionalInfoQuestion & { id: string };

const EMPTY: AdditionalInfoAnswer = { answerId: '', answerText: '' };
const KINDS: string[] = ['Select', 'Tel', 'Mail', 'Text', 'ValidatedText', 'List'] satisfies Question['type'][];

export const questionsIn = (definition: AdditionalInfoDefinition): Question[] =>
  Object.entries(definition.questions ?? {})
    .map(([id, question]) => ({ ...question, id }))
    .sort((one, other) => one.ordering - other.ordering);

export const choicesOf = ({ answers }: AdditionalInfoQuestion) =>
  Object.values(answers ?? {}).sort((one, other) => one.ordering - other.ordering);

/**
 * What a member finds when the questionnaire opens: what they answered before, or else what follows from how they joined.
 * A question has an answer, maybe an empty one, for as long as it can be asked.
 */
export function answersAtStart(questions: Question[], stored: AdditionalInfoAnswers, prefill: Record<string, string>) {
  const answers: AdditionalInfoAnswers = {};
  for (const question of questions) {
    const { id } = question;
    if (concerns(question, answers)) answers[id] = EMPTY;
    if (stored[id]) answers[id] = stored[id];
    if (prefill[id]) {
      const choice = Object.values(question.answers ?? {}).find(({ answerId }) => answerId === prefill[id]);
      answers[id] = { answerId: prefill[id], answerText: localized(choice?.answer) };
    }
  }
  return answers;
}

/** Whatever hung on the earlier answer begins anew. */
export function changeAnswer(
  questions: Question[],
  answers: AdditionalInfoAnswers,
  id: string,
  answer: AdditionalInfoAnswer,
): AdditionalInfoAnswers {
  const changed = { ...answers, [id]: answer };
  const below = (parent: string) => questions.filter(({ relatedTo }) => relatedTo?.questionId === parent);
  const removeBelow = (parent: string) => {
    for (const question of below(parent)) {
      if (!(question.id in changed)) continue;
      delete changed[question.id];
      removeBelow(question.id);
    }
  };
  removeBelow(id);
  for (const question of below(id)) changed[question.id] = EMPTY;
  return changed;
}

/** Kinds that only later versions know can't be asked. */
export const isAsked = (question: Question, answers: AdditionalInfoAnswers) =>
  question.id in answers && KINDS.includes(question.type) && concerns(question, answers);

export const isAnswered = ({ id, optional }: Question, answers: AdditionalInfoAnswers) =>
  optional || !!answers[id]?.answerText;

export const allAnswersGiven = (questions: Question[], answers: AdditionalInfoAnswers) =>
  questions.every((question) => !isAsked(question, answers) || isAnswered(question, answers));

// Questions of the kind "List" are answered level by level: the id has the chosen keys, the text comes with the last one.

const chosenKeys = (answer: AdditionalInfoAnswer | undefined) => answer?.answerId.split('/').filter(Boolean) ?? [];

export const levelsOf = ({ list }: Question, answer: AdditionalInfoAnswer | undefined) =>
  openLevels(list, chosenKeys(answer));

export function chooseInList(question: Question, answer: AdditionalInfoAnswer | undefined, depth: number, key: string) {
  const chosen = choose(chosenKeys(answer), depth, key);
  const levels = openLevels(question.list, chosen);
  const names = levels.length > chosen.length ? [] : levels.map(({ entry }) => localized(entry?.name));
  return { answerId: chosen.join('/'), answerText: names.join(' / ') };
}
