import { startTestBackend } from '../../../local/testing';
import { SERVER_TIME } from '../../backend/FirebaseConnector';
import { noConnection } from '../../backend/noConnection';
import { SYNC_STATUS_STATES } from '../SyncStatusContextValue';
import { openApp } from '../testPhone';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

async function newMember(name: string) {
  const device = backend.newPhone();
  const phone = openApp(device);
  await phone.register(name);
  return { device, phone };
}

test('a team that cannot be loaded is reported, and the others have their news', async () => {
  const { phone: captain } = await newMember('Ann');
  const { phone } = await newMember('Ben');
  const [closed, alive] = [await captain.user.addTeam('', 'Closed'), await captain.user.addTeam('', 'Alive')];
  for (const [teamId, name] of [
    [closed, 'Closed'],
    [alive, 'Alive'],
  ])
    await phone.user.checkAndAddTeam(teamId, name);
  await phone.synchronize();
  await captain.train(1);
  await captain.synchronize();

  jest.spyOn(console, 'warn').mockImplementation();
  await backend.seed({ [`teams/${closed}/members/${phone.user.getCurrentUser().Id}`]: null });
  await phone.synchronize();
  expect(phone.syncStatus).toMatchObject({ status: SYNC_STATUS_STATES.ERROR, loading: false });
  expect(phone.team.workouts(0, alive)).toHaveLength(1);
});

test('a team that has ended is forgotten, on phones that had it and on others, and the rest is there', async () => {
  const { phone } = await newMember('Ida');
  const [ended, alive] = [await phone.user.addTeam('', 'Ended'), await phone.user.addTeam('', 'Alive')];
  const { Id } = phone.user.getCurrentUser();
  await phone.synchronize();
  for (const each of [phone, openApp(backend.newPhone())]) {
    await backend.seed({
      [`teams/${ended}`]: null,
      // They joined it while it ended.
      [`users/${Id}/data/teams/${ended}`]: { name: 'Ended', isCreator: false },
    });
    if (each !== phone) await each.signIn('Ida');
    await each.user.activatePush();
    await each.synchronize();
    expect(each.syncStatus).toMatchObject({ status: SYNC_STATUS_STATES.SUCCESS, errorMessage: '' });
    expect([each.user.getTeamIds(), Object.keys(each.team.state.teams)]).toEqual([[alive], [alive]]);
  }
});

test('nobody’s workout is missed for having arrived in the same moment as another', async () => {
  const { phone } = await newMember('Bea');
  const teamId = await phone.user.addTeam('', 'Owls');
  await phone.train(1);
  await phone.synchronize();
  const [{ Id, ...workout }] = phone.team.workouts(0, teamId);
  await backend.seed({ [`teams/${teamId}/workouts/other`]: { ...workout, userId: 'somebody' } });
  await phone.synchronize();
  expect(phone.team.workouts(0, teamId)).toHaveLength(2);
});

test('what nobody can read is left out of the team, and of the chat', async () => {
  const { phone } = await newMember('Lea');
  const teamId = await phone.user.addTeam('', 'Owls');
  await phone.train(1);
  await phone.synchronize();
  const [{ Id, ...workout }] = phone.team.workouts(0, teamId);
  const name = { de: 'Lauf' };
  const later = { timestamp: workout.timestamp + 1 };
  await backend.seed({
    [`teams/${teamId}/workouts/unnamed`]: { ...workout, ...later, name },
    [`teams/${teamId}/workouts/endless`]: { ...workout, ...later, time: 'long' },
    [`teams/${teamId}/workouts/readable`]: { ...workout, ...later, time: 60_000 },
    [`teams/${teamId}/members/unnamed`]: { name, lastModified: Date.now() },
    [`messages/${teamId}/unnamed`]: { message: { de: 'Hallo' }, senderName: 'Lea', timestamp: 1 },
  });
  await phone.synchronize();
  expect(phone.team.workouts(0, teamId).map((each) => each.Id)).toEqual([Id, 'readable']);
  expect(Object.keys(phone.team.members(teamId))).toHaveLength(1);
  const complete = await phone.team.getTeamComplete(teamId);
  expect(Object.keys(complete?.workouts ?? {})).toHaveLength(2);
  const shown = await new Promise((show) => phone.services.database.setTeamMessagesHandler(teamId, show));
  expect(shown).toEqual([]);
});

test('without a network the app opens with the teams and workouts that it had', async () => {
  const { device, phone } = await newMember('Cleo');
  const teamId = await phone.user.addTeam('', 'Early birds');
  await phone.train(1);
  await phone.synchronize();

  const offline = openApp(device);
  offline.isOnline = false;
  await offline.syncStatus.synchronize(true);
  expect(offline.syncStatus).toMatchObject({ status: SYNC_STATUS_STATES.ERROR, loading: false });
  expect(offline.team.data(teamId).name).toBe('Early birds');
  expect(offline.team.workouts(0, teamId)).toHaveLength(1);
  expect(Object.values(offline.user.state.workouts)).toHaveLength(1);
});

test('a goal reaches the team, changes while it runs, and goes', async () => {
  const { phone: captain } = await newMember('Dora');
  const { phone } = await newMember('Emil');
  const teamId = await captain.user.addTeam('', 'Early birds');
  await captain.synchronize();
  await phone.user.checkAndAddTeam(teamId, 'Early birds');
  await phone.synchronize();
  const set = (goal: object, key: string | null) => captain.team.setNewGoal(goal, key, teamId);
  const seen = async () => {
    await phone.synchronize();
    expect(phone.team.data(teamId).activeGoal).toEqual(captain.team.data(teamId).activeGoal);
    return phone.team.data(teamId).activeGoal;
  };

  const goal = { startTime: 1000, endTime: 2000, generalPoints: 500, generalPointsV2: 0, runningKm: 0 };
  await set(goal, null);
  const active = await seen();
  expect(active).toMatchObject({ points: 500, pointsV2: 0, endTime: 2000 });
  await set({ ...goal, generalPoints: 800 }, active?.key ?? '');
  expect(await seen()).toMatchObject({ points: 800, key: active?.key });
  expect(phone.team.goals(teamId)).toHaveLength(1);
  await set({}, active?.key ?? '');
  expect(await seen()).toBeUndefined();
  expect(phone.team.goals(teamId)).toEqual([]);

  // By the backend's clock, for the captain's may be wrong
  const before = Date.now();
  await set({ ...goal, startTime: SERVER_TIME }, null);
  expect((await seen())?.startTime).toBeGreaterThanOrEqual(before);
});

test('a captain who sets one goal here and the next one there finds both on each phone', async () => {
  const { phone } = await newMember('Greta');
  const teamId = await phone.user.addTeam('', 'Owls');
  const tablet = openApp(backend.newPhone());
  await tablet.signIn('Greta');
  for (const one of [phone, tablet]) await one.synchronize();
  for (const one of [tablet, phone]) await one.team.setNewGoal({ startTime: SERVER_TIME, endTime: 2000 }, null, teamId);
  for (const one of [phone, tablet]) await one.synchronize();
  expect([phone, tablet].map(({ team }) => team.goals(teamId).length)).toEqual([2, 2]);
});

test('a team and a goal that arrived although the connection was lost are not there twice after another try', async () => {
  const { phone } = await newMember('Hera');
  const { database } = phone.services;
  const write = database.multiPathUpdate.bind(database);
  const loseConnectionOnce = () =>
    jest.spyOn(database, 'multiPathUpdate').mockImplementationOnce(async (changes) => {
      await write(changes);
      throw new Error('The connection was lost');
    });
  loseConnectionOnce();
  jest.spyOn(database, 'doesTeamExist').mockRejectedValueOnce(noConnection());
  await expect(phone.user.addTeam('', 'Owls')).rejects.toThrow();
  const teamId = await phone.user.addTeam('', 'Owls');
  await phone.synchronize();
  expect(phone.user.getTeamIds()).toEqual([teamId]);

  loseConnectionOnce();
  const set = () => phone.team.setNewGoal({ startTime: 1000, endTime: 2000 }, null, teamId);
  await expect(set()).rejects.toThrow();
  await set();
  await phone.synchronize();
  expect(phone.team.goals(teamId)).toHaveLength(1);
});

test('a workout that captain and owner both exclude is subtracted once', async () => {
  const { phone: captain } = await newMember('Finn');
  const { phone: owner } = await newMember('Gus');
  const teamId = await captain.user.addTeam('', 'Early birds');
  await owner.user.checkAndAddTeam(teamId, 'Early birds');
  await owner.train(1);
  await owner.train(2);
  await owner.synchronize();
  await captain.synchronize();

  const [first] = captain.team.workouts(0, teamId);
  const exclude = [captain, owner].map(({ team }) => team.excludeIncludeTeamWorkout(first, true, teamId));
  expect(await Promise.all(exclude)).toEqual(['success', 'success']);
  expect(captain.team.teamWorkoutWasExcluded(first.Id, teamId)).toBe(true);
  await captain.synchronize();
  expect(captain.team.data(teamId).points).toBe(28);

  await owner.delete(first.Id);
  await owner.synchronize();
  expect(await captain.team.excludeIncludeTeamWorkout(first, false, teamId)).toBe('deleted');
  await captain.synchronize();
  expect(captain.team.data(teamId).points).toBe(28);
});
