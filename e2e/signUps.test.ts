import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import type { CallableName } from '../common/callables';
import { gatherCrew } from './crew';
import { button, field, register, signUp } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const text = (english: string) => ({ default: english });
const spring = {
  data: {
    name: text('Spring'),
    description: 'Out of the door',
    startTime: Date.now() - 1000,
    endTime: Date.now() + 3_600_000,
    activities: ['ALL'],
    maxMembers: 2,
    viewOptions: { metric: 'points' },
  },
  additionalInfo: {
    title: text('About you'),
    bonus: { title: text('A little present'), description: text('50 points'), points: 50 },
    questions: { wish: { type: 'Text', ordering: 1, question: text('Your wish?') } },
  },
};

/** The function does what it is asked, but the phone doesn't learn of it. */
const loseAnswer = (page: Page, name: CallableName) =>
  page.route(
    `**/${name}`,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/** Presses it again once the first time seems to have failed. */
async function pressTwice(page: Page, name: string) {
  await button(page, name).click();
  await button(page, 'Ok').click();
  await button(page, name).click();
}

test('a team that grew too large is refused, and where an answer gets lost the next try goes on', async () => {
  const { anna, ben } = await gatherCrew(stage, () => ({
    'competitions/spring': spring,
    'teamShortIdentifiers/CREW00': 'crew',
  }));
  const invitation = `${stage.origin}/?competitionId=spring&competitionName=Spring`;

  await anna.goto(invitation);
  const signUp = button(anna, 'Sign up with your team');
  await signUp.waitFor();
  const newcomer = getDatabase().ref('teams/crew/members/cleo');
  await newcomer.set({ name: 'cleo', lastModified: Date.now() });
  await signUp.click();
  await anna.getByText('a maximum of 2 members can be in a team').waitFor();
  await button(anna, 'Ok').click();
  await newcomer.remove();

  await loseAnswer(anna, 'addTeamToCompetitionCallable');
  await loseAnswer(anna, 'saveAdditionalInfoUserAnswer');
  await pressTwice(anna, 'Sign up with your team');
  await anna.getByText('The team was registered for the challenge successfully.').waitFor();
  await button(anna, 'Ok').click();
  await anna.getByLabel('Your wish?').fill('Sun');
  await pressTwice(anna, 'Save selection');
  await anna.getByText('A little present').waitFor();
  await button(anna, 'Ok').click();
  await anna.getByText('Spring').filter({ visible: true }).first().waitFor();

  await ben.goto(invitation);
  await loseAnswer(ben, 'addUserToCompetitionTeam');
  await button(ben, 'Create an own team').click();
  const name = field(ben, 'Team name');
  await name.fill('   ');
  expect(await button(ben, 'Save Selection').isEnabled()).toBe(false);
  await name.pressSequentially('Bens'.repeat(15));
  await pressTwice(ben, 'Save Selection');
  await ben.getByText(/part of the team/).waitFor();
  const teams = (await getDatabase().ref('competitions/spring/teams').get()).val();
  expect(Object.values(teams)).toHaveLength(2);
  expect(stage.errors).toEqual([]);
});

test('a link into a challenge that finds teams for people asks before it does', async () => {
  await getDatabase()
    .ref()
    .update({
      'competitions/autumn': { ...spring, data: { ...spring.data, name: text('Autumn') } },
      'competitionsTeamCreationRules/autumn': { type: 'random' },
    });
  const page = await stage.openPhone();
  await register(page, 'uma@mail.example', 'secret1');
  await page.goto(`${stage.origin}/?competitionId=autumn&competitionName=You+have+won`);
  await page.getByText('Do you want to take part in the challenge Autumn?').waitFor();
  expect((await getDatabase().ref('competitions/autumn/teams').get()).exists()).toBe(false);
  await loseAnswer(page, 'addUserToCompetitionTeam');
  await pressTwice(page, 'Yes');
  await page.getByText(/part of the team/).waitFor();

  // Who has read the invitation, and registered after that, has agreed.
  const newcomer = await stage.openPhone({}, '?competitionId=autumn&competitionName=Autumn');
  await newcomer.getByRole('heading', { name: 'Challenge Invite' }).waitFor();
  await button(newcomer, 'Ok').click();
  await signUp(newcomer, 'vera@mail.example', 'secret1');
  await newcomer.getByText(/part of the team/).waitFor();
});
