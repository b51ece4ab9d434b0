/*
 * Checks when `bundle` starts a build, by counting calls of a faked `execFile` that reports
 * success at once.
 */
import { execFile } from 'node:child_process';
import { mkdirSync, rmSync } from 'node:fs';
import { bundle } from './bundle';

jest.mock('node:child_process', () => ({ execFile: jest.fn((...input) => input.at(-1)(null)) }));

const FOLDER = 'dist/tried-web';
beforeAll(() => {
  jest.spyOn(console, 'log').mockImplementation();
  mkdirSync(FOLDER, { recursive: true });
});
afterAll(() => rmSync(FOLDER, { recursive: true }));

test('the app is made anew for another edition, and only then', async () => {
  // The first call builds, the second finds the same edition and doesn't, the third builds again.
  for (const edition of ['pulsaro', 'pulsaro', 'halvero']) await bundle('web', edition, {}, 'tried');
  expect(execFile).toHaveBeenCalledTimes(2);
});
