/**
 * Puts everything that the media host serves into a folder: `node --import tsx tools/media/publish.ts FOLDER`. Any host
 * will do that answers requests for parts of files, and lets pages of other hosts ask.
 */
import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { steps } from './steps';
import { isStep, playlistOf, segmentOf, start, yogaStreams } from './streams';

const [folder] = process.argv.slice(2);
if (!folder) throw new Error('Name the folder to fill.');

function write(path: string, content: string | Buffer) {
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

cpSync(join('media', 'meditation'), folder, { recursive: true });
for (const address of yogaStreams.keys()) write(address, playlistOf(address) ?? '');
for (const step of Object.keys(steps).filter(isStep)) {
  for (const language of ['de', 'en'] as const) write(`yoga/${language}/${step}.m4s`, segmentOf(step, language));
}
write('yoga/start.mp4', start());
