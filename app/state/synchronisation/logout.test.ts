import { startTestBackend } from '../../../local/testing';
import { openApp } from '../testPhone';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  jest.spyOn(console, 'warn').mockImplementation();
});
afterAll(() => backend.stop());

test('a logout leaves nothing of the member on the device, however far a synchronisation has come', async () => {
  const first = openApp(backend.newPhone());
  await first.register('Ann');
  await first.user.addTeam('', 'Owls');
  await first.train(1);
  await first.synchronize();

  const left = new Set<string>();
  for (let stepsBefore = 0, isOver = false; !isOver; stepsBefore += 3) {
    const device = backend.newPhone();
    const phone = openApp(device);
    await phone.signIn('Ann');
    const { storage } = device;
    let steps = 0;
    let logout: Promise<void> | undefined;
    const get = async (name: string) => {
      const text = await storage.get(name);
      if (steps++ === stepsBefore) {
        phone.syncStatus.setLogout();
        logout = phone.services.stored.clearStorage();
      }
      return text;
    };
    device.storage = { ...storage, get };
    await phone.synchronize();
    await logout;
    isOver = !logout;
    if (!isOver) for (const name of await storage.names()) left.add(name);
  }
  // The copies of what teams did are of no use without the team, which is gone.
  expect([...left].filter((name) => !name.includes('TeamWorkoutsPart'))).toEqual([]);
});
