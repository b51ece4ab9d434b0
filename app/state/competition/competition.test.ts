import { HOUR_MS } from '../../../common/HOUR_MS';
import type { TeamCompetitionSummary } from '../../../common/records';
import { startTestBackend } from '../../../local/testing';
import { SharedConstants } from '../../core/SharedConstants';
import { openApp } from '../testPhone';
import { chooseActive, mergeCompetitions } from './userCompetitions';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

const competition = (change: Partial<TeamCompetitionSummary> = {}): TeamCompetitionSummary => ({
  name: { default: 'Spring' },
  endTime: 1000,
  competitionEnteredAt: 500,
  ...change,
});

test('a challenge of two teams is one', () => {
  const copies: Record<string, Record<string, TeamCompetitionSummary>> = {
    early: { spring: competition({ max24hValues: { time: 1, points: 2 } }), run: competition() },
    late: {
      spring: competition({
        name: { default: 'Spring!' },
        endTime: 9,
        competitionEnteredAt: 100,
        additionalInfo: true,
      }),
    },
  };
  const { spring, ...others } = mergeCompetitions(['early', 'late'], (teamId) => copies[teamId]);
  expect(spring).toMatchObject({
    name: { default: 'Spring!' },
    endTime: 1000,
    competitionEnteredAt: 100,
    additionalInfo: true,
    max24hValues: { time: 1, points: 2 },
    teams: new Set(['early', 'late']),
  });
  expect(Object.keys(others)).toEqual(['run']);
});

test.each([
  ['the stored choice while it runs', 'short', 50, 'short'],
  ['the one that ends last when the stored one has ended', 'short', 150, 'long'],
  ['the one that ends last when all have ended', 'short', 999, 'long'],
  ['the one that ends last when the stored one is none of theirs', 'other', 50, 'long'],
])('the challenge shown is %s', (_which, stored, now, shown) => {
  const competitions = {
    open: competition({ endTime: 0 }),
    short: competition({ endTime: 100 }),
    long: competition({ endTime: 200 }),
  };
  expect(
    chooseActive(
      mergeCompetitions(['team'], () => competitions),
      stored,
      now,
    ),
  ).toBe(shown);
});

test('a challenge colours the app, asks its questions, and is remembered for the next start', async () => {
  const device = backend.newPhone();
  const phone = openApp(device);
  await phone.register('Ann');
  const teamId = await phone.user.addTeam('', 'Early birds');
  await phone.synchronize();
  const design = { colorCode: '#111111', colorCode2: '#222222', logo: '' };
  const trainingTabStructure = [{ content: ['RUNNING'] }];
  const endTime = Date.now() + HOUR_MS;
  await backend.seed({
    [`teams/${teamId}/competitions/spring`]: competition({
      endTime,
      additionalInfo: true,
      customAppDesign: design,
      trainingTabStructure,
      max24hValues: { time: 2 * HOUR_MS, points: 0 },
    }),
  });
  await phone.competition.reloadChallenges();
  expect(phone.competition).toMatchObject({
    state: { activeCompetitionId: 'spring', trainingTabStructureCompetitionId: 'spring', loading: false },
    customAppDesign: design,
    additionaInfoCompetitionId: 'spring',
  });
  expect(phone.user.getColor()).toEqual({ colorCode: '#111111', colorCode2: '#222222' });

  await phone.train(121);
  await phone.competition.showMissedCompetitions(Date.now());
  expect(phone.competition.missedCompetitions).toBe('Spring');

  const next = openApp(device);
  await new Promise((tick) => setTimeout(tick));
  expect(next.competition).toMatchObject({ customAppDesign: design, trainingTabStructure });

  await backend.seed({ [`teams/${teamId}/competitions`]: null });
  await phone.competition.reloadChallenges();
  expect(phone.competition.state).toMatchObject({ userCompetitions: {}, activeCompetitionId: '' });
  expect(phone.user.getColor()).toEqual(SharedConstants.COLOR[0]);
});

test('a team that was joined a moment ago brings its challenges along', async () => {
  const phone = openApp(backend.newPhone());
  await phone.register('Eve');
  const teamId = await phone.user.addTeam('', 'Night owls');
  await backend.seed({ [`teams/${teamId}/competitions/spring`]: competition({ endTime: Date.now() + HOUR_MS }) });
  await phone.competition.reloadChallenges();
  expect(phone.competition.state.activeCompetitionId).toBe('spring');
});

test('who ends the team of one challenge sees the other one that they take part in', async () => {
  const phone = openApp(backend.newPhone());
  await phone.register('Ida');
  const [first, second] = [await phone.user.addTeam('', 'Early birds'), await phone.user.addTeam('', 'Night owls')];
  await backend.seed({
    [`teams/${first}/competitions/spring`]: competition({ endTime: Date.now() + 2 * HOUR_MS }),
    [`teams/${second}/competitions/stairs`]: competition({ endTime: Date.now() + HOUR_MS }),
  });
  await phone.competition.reloadChallenges();
  expect(phone.competition.state.activeCompetitionId).toBe('spring');

  await phone.user.deleteTeam(first);
  await phone.user.removeTeam(first);
  await phone.competition.reloadChallenges();
  expect(phone.competition.state.activeCompetitionId).toBe('stairs');
});

test('without a network the challenges are those that the device knows, and their questions wait', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const phone = openApp(backend.newPhone());
  await phone.register('Una');
  const teamId = await phone.user.addTeam('', 'Early birds');
  await phone.synchronize();
  await phone.competition.reloadChallenges();
  const spring = competition({ endTime: Date.now() + HOUR_MS, additionalInfo: true });
  await backend.seed({ [`teams/${teamId}/competitions/spring`]: spring });
  await phone.team.syncTeamCompetitions([teamId]);

  phone.isOnline = false;
  await backend.disconnect();
  await phone.synchronize();
  while (phone.competition.state.loading) await new Promise((tick) => setTimeout(tick, 10));
  expect(phone.competition).toMatchObject({
    state: { userCompetitions: { spring: { additionalInfo: true } } },
    additionaInfoCompetitionId: '',
  });

  await backend.reconnect();
  await phone.competition.reloadChallenges();
  expect(phone.competition.additionaInfoCompetitionId).toBe('spring');
});
