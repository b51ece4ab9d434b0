import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import { DAY_MS } from '../common/DAY_MS';
import type { AdditionalInfoDefinition, CompetitionData, CompetitionPost } from '../common/records';
import { gatherCrew } from './crew';
import { button, register, signIn } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const text = (english: string) => ({ default: english });
const questionnaire: AdditionalInfoDefinition = {
  title: text('About you'),
  questions: {
    lunch: {
      type: 'Select',
      ordering: 2,
      question: text('Which lunch?'),
      relatedTo: { questionId: 'comes', answerId: 'yes' },
      answers: { a: { answerId: 'soup', ordering: 1, answer: text('Soup') } },
    },
    comes: {
      type: 'Select',
      ordering: 1,
      question: text('Will you be there?'),
      answers: {
        b: { answerId: 'no', ordering: 2, answer: text('No') },
        a: { answerId: 'yes', ordering: 1, answer: text('Yes') },
      },
    },
    place: {
      type: 'List',
      ordering: 3,
      question: text('Where?'),
      list: {
        question: text('Town'),
        entries: {
          u: { name: text('Ulm'), list: { question: text('House'), entries: { w: { name: text('West wing') } } } },
        },
      },
    },
    mail: { type: 'Mail', ordering: 4, question: text('Your address') },
    scent: { type: 'Scent' as 'Text', ordering: 5, question: text('How does it smell?') },
  },
};

function challenge() {
  const now = Date.now();
  const posts: Record<string, CompetitionPost> = {
    quiz: {
      createdAt: -now + 1000,
      headline: 'Quiz time',
      buttonTextV2: text('Start now'),
      buttonWorkout: { name: 'Squats', points: 1, reps: 1, exercises: [] },
      quiz: {
        key: 'quiz-1',
        questions: [
          {
            question: text('How many legs?'),
            points: 30,
            answers: [{ answer: text('Two'), correct: true }, { answer: text('Three') }],
          },
        ],
      },
    },
    survey: {
      createdAt: -now + 2000,
      headline: 'Survey time',
      buttonText: 'To the survey',
      survey: {
        key: 'survey-1',
        questions: [
          { question: text('When?'), points: 20, answers: [{ answer: text('Early') }, { answer: text('Late') }] },
        ],
      },
    },
  };
  const data: CompetitionData = {
    name: text('Ask me'),
    startTime: now - DAY_MS,
    endTime: now + DAY_MS,
    activities: ['ALL'],
    viewOptions: { showPosts: true, filterQuiz: true, metric: 'points' },
  };
  return { data, posts, additionalInfo: questionnaire };
}

test('members answer the quiz, the survey and the questionnaire of their challenge once', async () => {
  const entered = { name: text('Ask me'), endTime: Date.now() + DAY_MS, competitionEnteredAt: Date.now() - DAY_MS };
  const { anna, uids } = await gatherCrew(stage, () => ({
    'competitions/ask': challenge(),
    'teams/crew/competitions/ask': { ...entered, additionalInfo: true },
  }));

  // It comes by itself. What hangs on an answer comes and goes with it, and a refused answer can be mended.
  const choose = async (field: RegExp, choice: string) => {
    await anna.getByRole('button', { name: field }).click();
    await button(anna, choice).last().click();
  };
  await anna.getByRole('heading', { name: 'About you' }).first().waitFor();
  await choose(/^Will you be there/, 'Yes');
  await choose(/^Which lunch/, 'Soup');
  await choose(/^Town/, 'Ulm');
  await choose(/^House/, 'West wing');
  await anna.getByLabel('Your address').fill('anna');
  await button(anna, 'Save selection').click();
  await anna.getByText('Please check this answer.').waitFor();
  await button(anna, 'Ok').click();
  await anna.getByLabel('Your address').fill('anna@mail.example');
  await choose(/^Will you be there/, 'No');
  await anna.getByText('Which lunch?').waitFor({ state: 'detached' });
  await button(anna, 'Save selection').click();
  const stored = async (path: string) => (await getDatabase().ref(path).get()).val();
  await anna.getByText('Quiz time').waitFor();
  expect(await stored(`competitionsAdditionalInfoUserAnswers/ask/${uids.anna}`)).toEqual({
    comes: { answerId: 'no', answerText: 'No' },
    place: { answerId: 'u/w', answerText: 'Ulm / West wing' },
    mail: { answerId: '', answerText: 'anna@mail.example' },
  });

  // On the challenge's page, the button of a quiz leads to the workout; in the list of quizzes, to the quiz.
  await button(anna, 'Show all quizzes').click();
  await button(anna, 'Start now').last().click();
  await anna.getByText('Two').click();
  await button(anna, 'Finish').dblclick();
  await anna.getByText('Points: 30').waitFor();
  await button(anna, 'Back').last().click();
  await button(anna, 'Start now').last().click();
  await anna.getByText('Correct answers: 1').waitFor();
  await button(anna, 'Back').last().click();
  await button(anna, 'Back').last().click();

  // Without a network the answers stay where they are.
  await button(anna, 'To the survey').click();
  await anna.getByText('Late').click();
  await anna.context().setOffline(true);
  await button(anna, 'Send answers').click();
  await anna.getByText(/necessary to send your survey results/).waitFor();
  await anna.context().setOffline(false);
  await button(anna, 'Retry').click();
  await anna.getByText('you got 20 points').waitFor();
  expect(await stored(`surveyAnswers/ask/survey-1/${uids.anna}`)).toEqual([1]);
  expect(stage.errors).toEqual([]);
});

test('a questionnaire waits for who signs in, and is out of the way once it was put aside', async () => {
  const cleo = ['cleo@mail.example', 'secret1'] as const;
  const first = await stage.openPhone();
  await register(first, ...cleo);
  await first.context().close();
  const { uid } = await getAuth().getUserByEmail(cleo[0]);
  const now = Date.now();
  const link = { text: text('Why we ask'), url: text(`${stage.origin}/emulator/mail`) };
  const next: CompetitionData = { name: text('Autumn'), startTime: now, endTime: now + DAY_MS, activities: ['ALL'] };
  const size = { type: 'Text', ordering: 1, question: text('Your size?'), link } as const;
  const past = { ...next, name: text('Summer'), startTime: now - 3 * DAY_MS, endTime: now - 2 * DAY_MS };
  await getDatabase()
    .ref()
    .update({
      'competitions/autumn': { data: next, additionalInfo: { title: text('About the autumn'), questions: { size } } },
      'competitions/summer': {
        data: { ...past, nextCompetitionKey: 'autumn' },
        additionalInfo: { title: text('About the summer'), questions: { size } },
      },
      'teamShortIdentifiers/OWLS00': 'owls',
      'teams/owls': {
        data: { name: 'Owls', creator: uid, shortIdentifier: 'OWLS00', points: 0, km: 0, reps: 0 },
        members: { [uid]: { name: 'cleo', lastModified: now } },
        competitions: { summer: { name: past.name, endTime: past.endTime, additionalInfo: true } },
      },
      [`users/${uid}/data/teams/owls`]: { name: 'Owls', isCreator: true },
    });

  const phone = await stage.openPhone();
  await signIn(phone, ...cleo);
  await phone.getByRole('heading', { name: 'About the summer' }).first().waitFor();
  await phone.getByText('Why we ask').click();
  await phone.locator('iframe').waitFor();
  await phone.goBack();
  await phone.locator('iframe').waitFor({ state: 'detached' });
  await button(phone, 'Skip').click();

  await phone.getByRole('tab', { name: 'Challenges' }).click();
  await button(phone, 'Go to Follow-Up Challenge').click();
  await button(phone, 'Sign up with your team').click();
  await phone.getByText('The team was registered for the challenge successfully.').waitFor();
  await phone.getByRole('heading', { name: 'About the autumn' }).first().waitFor();
  await button(phone, 'Ok').click();
  await button(phone, 'Skip').click();
  await button(phone, 'Sign up with your team').waitFor({ state: 'detached' });
  await phone.getByText('Autumn').first().waitFor();
  expect(stage.errors).toEqual([]);
});
