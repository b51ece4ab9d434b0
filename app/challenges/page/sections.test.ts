/*
 * Checks the logic behind a challenge page: estimated places, donation amounts, ranked divisions,
 * the row of links, and `ChallengePage` itself. The functions get plain values, while the page
 * tests run a real `ChallengePage` against backend answers that `surroundings` puts together. Such
 * a test opens the page, may move it on with `follow` or `look`, and closes it in the end. The
 * answers read variables of their test, so changing one between two calls plays a change on the
 * server.
 */
import type { CompetitionData, CompetitionMetric, TeamCompetitionEntry } from '../../../common/records';
import { actionsOf } from './actions';
import { ChallengePage, emptyPage, type Surroundings } from './ChallengePage';
import { rankDivisions } from './divisions';
import { donations } from './donations';
import { calculateRanking, type OwnTeam, orderTopTeams, placeOtherTeams } from './places';

const team = (name: string, values: Partial<TeamCompetitionEntry> = {}) =>
  ({ id: name, teamName: name, ...values }) as OwnTeam;

test.each([
  ['as good as the leader', 1000, 200, 1000, 11],
  ['with a tenth of it', 1000, 200, 100, 38],
  ['with next to nothing', 1000, 200, 1, 92],
  ['where nobody has anything', 0, 200, 0, 200],
  ['whose score is unknown', 1000, 200, undefined, 200],
  ['among nobody knows how many', 1000, 0, 100, 0],
  ['where the leader has a fraction', 0.4, 200, 0.2, 0],
])('a team %s stands there', (_who, top, teams, own, place) => {
  // With 10 ranked teams out of 200 the scale runs from place 11, for the leader's score, down
  // towards 100. A score of 100 against 1000 gives 100 - 89 * ln(200) / ln(2000), about 37.96,
  // hence 38. No row gets as far as the draw by luck, so 0 will do.
  expect(calculateRanking(top, teams, own, 10, 0)).toBe(place);
});

test('a team without a score stands anywhere in the second half', () => {
  // Half of the 200 places are open to chance: a luck of 0.999 gives 200 - 99.9, rounded up to
  // 101, and 0 gives the last place.
  expect([0.999, 0].map((luck) => calculateRanking(1000, 200, 0, 10, luck))).toEqual([101, 200]);
});

test('own teams outside the top stand with their places, however their scores are written', () => {
  const top = orderTopTeams(
    { lazy: team('lazy'), a: team('a', { points: 10_000.7 }), b: team('b', { points: 12 }) },
    'points',
  );
  expect(top.map(({ id, points }) => [id, points])).toEqual([
    ['a', 10_000],
    ['b', 12],
    ['lazy', 0],
  ]);
  const own = [team('b'), team('c', { points: 10_000 }), team('d', { points: 100 })];
  // `b` drops out because it is a top team. `c` equals the leader and gets 11, the first place
  // after the 10 ranked ones; `d` gets 100 - 89 * ln(200) / ln(20 000), about 52.4.
  const others = placeOtherTeams(own, top, 'points', 'kilometer', 200, 10, () => 0);
  expect(others.map(({ id, position }) => [id, position])).toEqual([
    ['c', 11],
    ['d', 52],
  ]);
});

// Amounts are the exercise times `conversionFactor`: 12 345 points at 0.1 make 1 234,50. The
// second row would reach 2 500 but stops at its goal of 2 000. Seconds are paid by the minute, so
// 5400 of them at 2 make 180.
test.each<[string, Partial<CompetitionData>, object, CompetitionMetric, object]>([
  ['points', { totalPoints: 12_345 }, { conversionFactor: 0.1 }, 'points', { total: '1 234,50 €', goal: '' }],
  [
    'points up to the goal',
    { totalPoints: 25_000 },
    { conversionFactor: 0.1, goalValue: 20_000 },
    'averagePoints',
    { total: '2 000,00 €', goal: '2 000 €' },
  ],
  [
    'minutes, where goals are set in seconds',
    { totalSeconds: 5400 },
    { conversionFactor: 2, goalValue: 36_000, donationConfiguration: { currency: 'CHF', numberOfDecimals: 0 } },
    'averageSumSeconds',
    { total: '180 CHF', goal: '1 200 CHF', own: '60 CHF' },
  ],
  [
    'kilometres',
    { totalKm: 10 },
    { conversionFactor: 1, donationConfiguration: { currency: '' } },
    'km',
    { total: '10,00', own: '2,50' },
  ],
])('exercise is worth money by %s', (_unit, totals, viewOptions, metric, amounts) => {
  const own = { ...emptyPage.own, points: 7, km: 2.5, seconds: 1800 };
  const competition = { ...totals, viewOptions } as CompetitionData;
  expect(donations(competition, { own, metric })).toMatchObject(amounts);
});

/**
 * `challenges` is spread last, so a test can replace the empty answers or add further calls.
 */
const surroundings = (challenges: object, teams: string[] = []) =>
  ({
    challenges: { fetchCompetitionDataById: async () => ({}), getCompetitionTopTeams: async () => ({}), ...challenges },
    competitionWithTeams: { teams: new Set(teams) },
    workoutData: () => [],
    isQuestionnaireOpen: async () => false,
  }) as unknown as Surroundings;

test('teams without a score keep their places while the page follows the others', async () => {
  // Goes up with each read, so that the others have moved whenever the page looks.
  let totalPoints = 0;
  const scores: Record<string, number> = { lazy: 0, busy: 5 };
  const challenges = {
    fetchCompetitionDataById: async () => ({
      totalPoints: totalPoints++,
      teamCount: 1e6,
      viewOptions: { metric: 'points' },
    }),
    getCompetitionTopTeams: async () => ({ first: team('first', { points: 1000 }) }),
    getTeamCompetitionData: async (_id: string, name: string) => team(name, { points: scores[name] }),
  };
  const shown = new Set<string>();
  const page = new ChallengePage(surroundings(challenges, ['lazy', 'busy']), ({ loading, teamData, ...state }) => {
    const places = state.userTeamsNotInTopRanking.map(({ id, position }) => `${position}. ${id}`);
    if (!loading) shown.add([teamData[0].id, ...places].join());
  });
  await page.open();
  await page.follow();
  page.close();
  // A single entry in the set means that no place changed between draws. With a million teams,
  // chance has about half a million places for `lazy`, so drawing its luck again would almost
  // surely add a second entry.
  expect([...shown]).toEqual([expect.stringMatching(/^busy,\d+\. busy,\d+\. lazy$/)]);
});

test('while nobody sees the page it stands still, and it is up to date as soon as somebody does', async () => {
  jest.useFakeTimers();
  let km = 1;
  const viewOptions = { metric: 'km', showDivisions: true };
  const reads: string[] = [];
  const challenges = {
    // The start stays ahead through the three minutes played here; a page that is looked at then
    // draws once a second.
    fetchCompetitionDataById: async () => ({ startTime: Date.now() + 3_600_000, viewOptions }),
    fetchCompetitionUserValues: async () => null,
    getTeamCompetitionData: async (_id: string, name: string) => team(name, { division: 'north' }),
    fetchDivisionsAround: async (_id: string, division: string) => {
      reads.push(division);
      return { list: { north: { name: { default: 'North' }, km } } };
    },
  };
  let drawn = 0;
  const page = new ChallengePage(surroundings(challenges, ['crew']), () => drawn++);
  await page.open();
  drawn = 0;
  jest.advanceTimersByTime(60_000);
  expect([drawn, reads]).toEqual([0, []]);

  await page.look(true);
  expect(page.state.divisions?.list?.north.km).toBe(1);
  drawn = 0;
  jest.advanceTimersByTime(60_000);
  expect(drawn).toBe(60);

  await page.look(false);
  km = 2;
  // Nobody sees this look at the totals, so it must not read the divisions: `reads` keeps its one
  // entry from `look(true)`.
  await page.follow();
  drawn = 0;
  jest.advanceTimersByTime(60_000);
  expect([drawn, reads]).toEqual([0, ['north']]);
  await page.look(true);
  expect(page.state.divisions?.list?.north.km).toBe(2);
  page.close();
  jest.useRealTimers();
});

test('who comes to the page while it still follows a workout sees the divisions after it', async () => {
  let totalKm = 1;
  let following: Promise<void> | undefined;
  let coming: Promise<void> | undefined;
  const challenges = {
    fetchCompetitionDataById: async () => {
      if (coming) await following;
      return { totalKm, viewOptions: { showDivisions: true } };
    },
    getTeamCompetitionData: async (_id: string, name: string) => team(name, { division: 'north' }),
    fetchDivisionsAround: async () => ({ list: { north: { km: totalKm } } }),
    getCompetitionTopTeams: async () => {
      // `following` is unset while the page opens, so somebody comes only in the middle of the
      // later `follow`, and `??=` lets that happen once.
      if (following) coming ??= page.look(true);
      return {};
    },
  };
  const page = new ChallengePage(surroundings(challenges, ['crew']), () => {});
  await page.open();
  // Both a change for `follow` to find and the distance that the divisions must show in the end.
  totalKm = 2;
  following = page.follow();
  await following;
  await coming;
  page.close();
  expect(page.state.divisions?.list?.north.km).toBe(2);
});

test.each(['fetchCompetitionUserValues', 'getCompetitionTopTeams'])(
  'what the network kept back (%s) comes with the next look at the totals, though nobody has moved',
  async (lost) => {
    const startTime = Date.now();
    let isConnected = false;
    const answer = (name: string, value: object) => async () => {
      if (name === lost && !isConnected) throw new Error('No network');
      return value;
    };
    const challenges = {
      fetchCompetitionDataById: async () => ({ startTime, viewOptions: { showPosts: true } }),
      fetchCompetitionPostsById: async () => [{ createdAt: -startTime }],
      fetchCompetitionUserValues: answer('fetchCompetitionUserValues', { points: 7 }),
      getCompetitionTopTeams: answer('getCompetitionTopTeams', { first: team('first') }),
    };
    const page = new ChallengePage(surroundings(challenges), () => {});
    await page.open();
    isConnected = true;
    // The challenge's data is the same as at opening, so the page has to fetch the lost part
    // without a changed total to prompt it.
    await page.follow();
    page.close();
    const { own, topTeamList, posts, failure } = page.state;
    expect([own.points, topTeamList.length, posts.length, failure]).toEqual([7, 1, 1, undefined]);
  },
);

test('a challenge without colours can be read', async () => {
  const page = new ChallengePage(surroundings({}), () => {});
  await page.open();
  page.close();
  const { primaryColor, titleColor, textColor, failure } = page.state;
  // `toEqual` passes over undefined properties, so leaving out `failure` here demands that there
  // is none.
  expect({ primaryColor, titleColor, textColor, failure }).toEqual({
    primaryColor: '#000',
    titleColor: '#fff',
    textColor: '#fff',
  });
});

test('divisions are ranked for all time and for this week', () => {
  const list = {
    nameless: { km: 99 },
    north: { name: { default: 'North' }, km: 5, weekly: { 53: { km: 1 } } },
    south: { name: { default: 'South' }, km: 7 },
  } as unknown as Parameters<typeof rankDivisions>[0];
  // 2 January 2027 still belongs to ISO week 53 of 2026, where `north` has 1 km; `south` has no
  // weekly values and counts as 0. With `isPart` false no division is marked as the member's.
  const rank = (filter: 'ALL_TIME' | 'THIS_WEEK', isPart: boolean) =>
    rankDivisions(list, [{ subdivision: 'south' }], 'km', filter, isPart, Date.UTC(2027, 0, 2)).map(
      ({ name, score, isUserDivision }) => [name, score, isUserDivision],
    );
  expect(rank('ALL_TIME', true)).toEqual([
    ['South', 7, true],
    ['North', 5, false],
  ]);
  expect(rank('THIS_WEEK', false)).toEqual([
    ['North', 1, false],
    ['South', 0, false],
  ]);
});

test('links know who follows them, and quizzes and galleries stand in their row', () => {
  const target = 'https://a.example/{userId}?{teamId}&{teamIds}&{competitionId}&{locale}&{userId}';
  const viewOptions = {
    showLinks: true,
    filterQuiz: true,
    divisionPosts: true,
    galleries: ['summits'],
    showGallery: true,
  };
  const competitionData = {
    links: { title: 'Old' },
    i18nLinks: { title: { de: 'Neu' }, links: [{ text: 'Shop', target }] },
    viewOptions,
  } as unknown as CompetitionData;
  const teamData = [team('A', { division: 'north' }), team('B')];
  const page = { ...emptyPage, competitionData, teamData, userTopTeamData: teamData[0] };
  // To `String.replace`, `$&` would mean the matched text, so finding it unchanged in the target
  // shows that ids go in literally. Only the first `{userId}` is filled in. The title is empty
  // because it exists in German alone.
  expect(actionsOf(page, { userId: '$&', competitionId: 'C' })).toEqual({
    title: '',
    actions: [
      { text: 'Shop', target: 'https://a.example/$&?A&A,B&C&en&{userId}', internal: false },
      { text: 'ONLY_QUIZ', quizzesOf: 'north' },
      { text: 'summits', galleryId: 'summits' },
    ],
  });
});
