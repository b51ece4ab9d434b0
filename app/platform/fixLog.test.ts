import type { Files } from './files.types';
import { fixLog } from './fixLog';

/** Files that outlive the app, as on a phone. */
function memory() {
  const stored = new Map<string, string>();
  return {
    list: async (folder: string) => [...stored.keys()].map((path) => path.slice(folder.length + 1)),
    readText: async (path: string) => stored.get(path) ?? '',
    write: async (path: string, text: string) => void stored.set(path, text),
    remove: async () => stored.clear(),
  } as unknown as Files;
}

/** A thousandth of a degree to the north is 111 m, and a fix comes every ten seconds. */
const at = (serial: number, thousandths: number, accuracy = 5) => ({
  timestamp: serial * 10_000,
  coords: {
    latitude: 52 + thousandths / 1000,
    longitude: 13,
    altitude: null,
    accuracy,
    altitudeAccuracy: null,
    speed: null,
    heading: null,
  },
});
const metres = (fixes: { odometer: number }[]) => fixes.map(({ odometer }) => Math.round(odometer));

test('a recording goes on where it was when the system ended the app and started it again', async () => {
  const files = memory();
  await fixLog(files).add([at(900, 0), at(901, 1)]);

  const restarted = fixLog(files);
  await restarted.add([at(1000, 2)]);

  expect((await restarted.read()).map(({ timestamp }) => timestamp / 10_000)).toEqual([900, 901, 1000]);
  expect(metres(await restarted.read())).toEqual([0, 111, 222]);
});

test('a file that a dead battery cut off costs its own fixes, and none before or after', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const files = memory();
  const log = fixLog(files);
  await log.add([at(1, 0), at(2, 1)]);
  await files.write('documents/recorded/30000-1.json', '[{"timest');

  const restarted = fixLog(files);
  await restarted.add([at(4, 2)]);
  const fixes = await restarted.read();
  expect([fixes.map(({ timestamp }) => timestamp / 10_000), metres(fixes)]).toEqual([
    [1, 2, 4],
    [0, 111, 222],
  ]);
});

test('what came after a moment is found, also within one delivery', async () => {
  const log = fixLog(memory());
  for (const delivery of [[at(1, 0)], [at(2, 1), at(3, 2), at(4, 3)], [at(5, 4)]]) await log.add(delivery);
  const later = async (after: number) => (await log.read(after * 10_000)).map(({ timestamp }) => timestamp / 10_000);
  expect([await later(0), await later(3), await later(4), await later(5)]).toEqual([[1, 2, 3, 4, 5], [4, 5], [5], []]);
});

test('on a full device whoever records gets each fix all the same', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const write = () => Promise.reject(new Error('No space left'));
  const log = fixLog({ ...memory(), write });
  expect(metres([...(await log.add([at(1, 0)])), ...(await log.add([at(2, 1)]))])).toEqual([0, 111]);
});

test('clearing forgets the fixes but not the distance; only a reset does that', async () => {
  const log = fixLog(memory());
  await log.add([at(1, 0), at(2, 1)]);
  await log.clear();
  expect(metres(await log.add([at(3, 2)]))).toEqual([222]);
  await log.resetOdometer();
  expect(metres(await log.add([at(4, 3), at(5, 4)]))).toEqual([0, 111]);
  expect(await log.read()).toHaveLength(3);
});

test('one wild position, or one that is only guessed, adds nothing to the way', async () => {
  const log = fixLog(memory());
  expect(metres(await log.add([at(1, 0), at(2, 1), at(3, 40), at(4, 2), at(5, 4, 200), at(6, 3)]))).toEqual([
    0, 111, 111, 222, 222, 334,
  ]);
});
