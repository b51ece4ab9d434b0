/*
 * Turns the command line into one run of `drawScreens`, prints the faults, what wasn't reached and
 * the folder of the pictures, and ends the process with 1 when anything throws, else with 0.
 */
import { parseArgs } from 'node:util';
import { drawScreens } from './Tour';

const USAGE = `npm run phone android|ios [Running Settings …]
  [-- --person clara --language de --width 360 --height 640 --fontScale 1.3]`;

const text = { type: 'string' } as const;
const options = { person: text, language: text, width: text, height: text, fontScale: text };

async function main() {
  const { values, positionals } = parseArgs({ options, allowPositionals: true });
  const [system, ...wanted] = positionals;
  if (system !== 'android' && system !== 'ios') throw new Error(USAGE);
  const { width = 390, height = 844, fontScale = 1, ...others } = values;
  // `parseArgs` hands over texts: '360' has to become 360 before anything is reckoned with it.
  const display = { width: Number(width), height: Number(height), fontScale: Number(fontScale) };
  const { faults, missing, folder } = await drawScreens(system, { ...display, ...others }, wanted);
  console.log([...faults, `Not reached: ${missing.join(', ') || 'none'}`, `Pictures are in ${folder}`].join('\n'));
}

main().then(
  () => process.exit(),
  (error) => {
    console.error(error.message);
    process.exit(1);
  },
);
