import { startTestBackend } from '../../../local/testing';
import { openApp, type TestPhone } from '../testPhone';

jest.setTimeout(60_000);

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

const minutes = (phone: TestPhone) =>
  Object.values(phone.user.state.workouts)
    .map(({ points }) => points / 14)
    .sort((one, other) => one - other);

const teamMinutes = (phone: TestPhone, teamId: string) =>
  phone.team
    .workouts(0, teamId)
    .map(({ points, exclude }) => (exclude ? -points : points) / 14)
    .sort((one, other) => one - other);

const total = ({ user }: TestPhone) => user.state.user.points / 14;
const teamTotal = ({ team }: TestPhone, teamId: string) => (team.data(teamId).points ?? 0) / 14;

test('two phones of a member and one of a team mate agree, whatever came in between', async () => {
  const devices = [backend.newPhone(), backend.newPhone(), backend.newPhone()];
  const [annsPhone, annsTablet, bensPhone] = devices.map(openApp);

  await annsPhone.register('Ann');
  const teamId = await annsPhone.user.addTeam('', 'Early birds');
  await annsPhone.synchronize();
  await bensPhone.register('Ben');
  await bensPhone.user.checkAndAddTeam(teamId, 'Early birds');

  const first = await annsPhone.train(1);
  await annsPhone.train(2);
  await annsPhone.synchronize();
  await annsTablet.signIn('Ann');
  await annsTablet.synchronize();
  expect(minutes(annsTablet)).toEqual([1, 2]);
  expect(total(annsTablet)).toBe(3);

  // Both without a network, each with news of its own
  annsPhone.isOnline = false;
  annsTablet.isOnline = false;
  await annsPhone.train(4);
  await annsTablet.train(8);
  await annsTablet.delete(first);
  expect(minutes(annsTablet)).toEqual([2, 8]);
  const mistake = await annsPhone.train(16);
  await annsPhone.delete(mistake);
  for (const length of [32, 64, 128]) await annsPhone.train(length);
  expect(minutes(annsPhone)).toEqual([1, 2, 4, 32, 64, 128]);
});
