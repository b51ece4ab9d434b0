/*
 * Compares what the database sends to a phone during a simulated day with the size of the records
 * that really changed on its screens. `bytesOfDay` fills the database and lets the phone look at
 * everything once, uncounted. Then, for each look, `passTime` changes records while the app is
 * closed, `lookAround` opens the screens, and `readShown` takes a snapshot for `sizeOfNews` to
 * compare with the last one. The paths in `readShown` have to match what `lookAround` visits, or
 * the ratio loses its meaning.
 */
import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { DAY_MS } from '../../common/DAY_MS';
import type { CompetitionData, Division, TeamWorkout } from '../../common/records';
import { button, field } from '../../e2e/people';
import type { Stage } from '../../e2e/stage';
import { gather, RANKING } from './crowds';
import { phoneWith, settled } from './phones';

const LOOKS = 6;
const REGIONS = 16;
const TOWNS_EACH = 20;
const NAME = 'day';
const CHALLENGE = 'everywhere';
/**
 * The team that `phoneWith` makes for this name, and the keys that `named` gives to one region and
 * one of its towns.
 */
const [TEAM, REGION, TOWN] = [`${NAME}0`, 'region3', 'town7'];

/** What the screens of a member show, by the place of each record in the database */
type Shown = Map<string, string>;

/**
 * `named('post', 2, make)` gives `{ post0: make(0), post1: make(1) }`.
 */
const named = <Value>(kind: string, count: number, make: (i: number) => Value): Record<string, Value> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${kind}${i}`, make(i)]));

function area(name: string, done: number): Division {
  // Each kilometre brings 360 seconds and 20 points: 10 done are 3600 seconds, 10 km and 200
  // points.
  const sums = { seconds: done * 360, km: done, points: done * 20, custom: done };
  const weekly = named('', 8, () => sums);
  return { name: { default: name, de: name }, members: 1000, ...sums, weekly };
}

async function makeChallenge() {
  await gather(CHALLENGE, 5000);
  const now = Date.now();
  // The time is negative, so that ascending order puts the newest first: post 0 has `-now`, and
  // post 3 has a value three days higher.
  const post = (i: number) => ({ createdAt: i * DAY_MS - now, headlineV2: { default: `News ${i}`, de: `Neues ${i}` } });
  const options = { showDivisions: true, showSubdivisions: true, showPosts: true, divisionName: 'Regions' };
  const changes: Record<string, unknown> = {
    posts: named('post', 10, post),
    'divisions/list': named('region', REGIONS, (i) => area(`Region ${i}`, 1000 - i)),
    'divisions/subdivisions/list': named('region', REGIONS, () =>
      named('town', TOWNS_EACH, (i) => area(`Town ${i}`, 100 - i)),
    ),
    [`teams/${TEAM}`]: {
      teamName: 'Team 0',
      division: REGION,
      subdivision: TOWN,
      members: 50,
      totalKm: 10,
      averageKm: 1,
    },
  };
  // Written one by one, since setting `data/viewOptions` as a whole would remove the metric and
  // the name of the ranking that `gather` has stored and `lookAround` waits for.
  for (const [option, value] of Object.entries(options)) changes[`data/viewOptions/${option}`] = value;
  await getDatabase().ref(`competitions/${CHALLENGE}`).update(changes);
  const { name, startTime, endTime }: CompetitionData = (
    await getDatabase().ref(`competitions/${CHALLENGE}/data`).get()
  ).val();
  const summary = { name, endTime, competitionEnteredAt: startTime };
  await getDatabase().ref(`teams/${TEAM}/competitions/${CHALLENGE}`).set(summary);
}

const post = (Id: string, timestamp: number) => ({
  Id,
  name: 'MESSAGE',
  message: 'Who comes along to the lake this evening? The path behind the mill is dry again.',
  senderName: 'day1',
  userId: 'day1',
  timestamp,
});

/** Since the last look, four team mates have exercised and two have written, and people everywhere go on. */
async function passTime(look: number) {
  const now = Date.now();
  const changes: Record<string, unknown> = {};
  // The keys contain the number of the look, so each look adds records instead of overwriting
  // those of the last.
  for (let i = 0; i < 4; i++) {
    const sums = { points: 100, reps: 0, km: 5, time: 1_500_000 };
    const workout: TeamWorkout = { name: 'FREE_RUN', ...sums, createdAt: now, timestamp: now, userId: `day${i}` };
    changes[`teams/${TEAM}/workouts/look${look}-${i}`] = workout;
  }
  for (let i = 0; i < 2; i++) changes[`messages/${TEAM}/look${look}-${i}`] = post(`look${look}-${i}`, now + i);
  const { divisions, data } = (await getDatabase().ref(`competitions/${CHALLENGE}`).get()).val();
  // Four workouts of 100 points for each look: after the second look the team has 900.
  changes[`teams/${TEAM}/data/points`] = 100 + 400 * look;
  changes[`competitions/${CHALLENGE}/data/totalKm`] = (data.totalKm ?? 0) + 1000;
  // Moves all 16 regions and all 320 towns, though `readShown` counts the towns of one region
  // only. Towns of other regions that are sent anyway therefore raise the ratio.
  const moveOn = (place: string, areas: Record<string, Division>) => {
    for (const key of Object.keys(areas))
      changes[`competitions/${CHALLENGE}/divisions/${place}/${key}/km`] = 2000 + look;
  };
  moveOn('list', divisions.list);
  for (const [region, towns] of Object.entries(divisions.subdivisions.list))
    moveOn(`subdivisions/list/${region}`, towns as Record<string, Division>);
  // The ten teams with the most kilometres. They all gain the same, so their order stays: after
  // look 2, number 4990 has 4992 km and is still ahead of number 4989.
  for (let i = 4990; i < 5000; i++) changes[`competitions/${CHALLENGE}/teams/${CHALLENGE}-${i}/totalKm`] = i + look;
  await getDatabase().ref().update(changes);
}

/** Each record that the screens show now */
async function readShown(uid: string): Promise<Shown> {
  const shown: Shown = new Map();
  // A list gives one entry for each child, so one new message counts alone and not with the whole
  // chat. Otherwise all that lies at the path is a single record, which counts in full when any
  // part of it changes.
  const take = async (path: string, isList = true) => {
    const value = (await getDatabase().ref(path).get()).val() ?? {};
    if (!isList) shown.set(path, JSON.stringify(value));
    else
      for (const [key, record] of Object.entries(value)) shown.set(`${path}/${key}`, JSON.stringify({ [key]: record }));
  };
  for (const part of ['members', 'workouts', 'competitions']) await take(`teams/${TEAM}/${part}`);
  await take(`messages/${TEAM}`);
  await take(`users/${uid}/workouts`);
  const challenge = `competitions/${CHALLENGE}`;
  for (const list of ['posts', 'divisions/list', `divisions/subdivisions/list/${REGION}`])
    await take(`${challenge}/${list}`);
  const single = [
    `users/${uid}/data`,
    `teams/${TEAM}/data`,
    `${challenge}/data`,
    `competitionUsers/${CHALLENGE}/${uid}`,
  ];
  for (const path of [...single, `${challenge}/teams/${TEAM}`]) await take(path, false);
  for (let i = 4990; i < 5000; i++) await take(`${challenge}/teams/${CHALLENGE}-${i}`, false);
  return shown;
}

/**
 * A new or changed record counts with its whole text, an unchanged one with nothing. Records that
 * are gone don't count either.
 */
const sizeOfNews = (before: Shown, after: Shown) =>
  [...after].reduce((size, [place, text]) => (before.get(place) === text ? size : size + text.length), 0);

/** Home, feed, chat, ranking and challenge */
async function lookAround(page: Page) {
  const back = () => button(page, 'Back').last().click();
  await page.getByText('Sync success!').first().waitFor();
  await settled(page);
  for (const [row, title] of [
    ['Your team activities', 'Activities - Team 0'],
    ['Your team messages', 'Chat - Team 0'],
    ['Ranking', 'Ranking'],
  ]) {
    await page.getByRole('button', { name: row }).first().click();
    await page.getByRole('heading', { name: title }).first().waitFor();
    // Leaves time for records that arrive after the heading, so that they are counted too.
    await page.waitForTimeout(500);
    await back();
  }
  await page.getByRole('tab', { name: 'Challenges' }).click();
  await page.getByText(RANKING).waitFor();
  await page.getByText('Region 3').first().waitFor();
  await page.waitForTimeout(1000);
}

async function exercise(page: Page) {
  await page.getByRole('tab', { name: 'Activity' }).click();
  await button(page, 'Add workout manually').click();
  await field(page, 'Duration in minutes').fill('30');
  await button(page, 'Save').click();
  // The page is closed soon after this, so the workout must have reached the backend first.
  await page.getByText('Sync success!').first().waitFor();
}

/**
 * What the database sends to the phone of a member who looks into everything six times a day and exercises twice, against
 * the records that are new or have changed there since the look before
 */
export async function bytesOfDay(stage: Stage) {
  const home = await phoneWith(stage, NAME, { teams: 1, members: 50, teamWorkouts: 1000, ownWorkouts: 100 });
  await makeChallenge();
  const yesterday = Date.now() - DAY_MS;
  await getDatabase()
    .ref(`messages/${TEAM}`)
    .set(named('post', 300, (i) => post(`post${i}`, yesterday + i)));
  const { uid } = await getAuth().getUserByEmail(`${NAME}@mail.example`);
  // Loads the app again now that the challenge and the messages exist. This first look fetches the
  // long history, which would otherwise drown the news of the day.
  await home.reload();
  await lookAround(home);
  // The context outlives its page and keeps what the app has stored in the browser, as a phone
  // does between two looks.
  const phone = home.context();
  await home.close();

  let [sent, news] = [0, 0];
  let before = await readShown(uid);
  for (let look = 1; look <= LOOKS; look++) {
    await passTime(look);
    const page = await phone.newPage();
    // Has to listen before `goto`, or the first frames of the connection would be missed.
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => {
        sent += payload.length;
      }),
    );
    await page.goto(stage.origin);
    await lookAround(page);
    // True for looks 3 and 6, which makes the two workouts of the day.
    if (look % 3 === 0) await exercise(page);
    await page.close();
    // What the backend derives from a workout should be in this snapshot, and not turn up as news
    // of the next look.
    await stage.backend.settled();
    const after = await readShown(uid);
    news += sizeOfNews(before, after);
    before = after;
  }
  // 1 would mean that as much was sent as is new, and 3 that it was three times as much.
  return sent / news;
}
