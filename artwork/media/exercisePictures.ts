/**
 * Draws the pictures of the exercises, and lists those that the catalogue names:
 * `node --import tsx artwork/media/exercisePictures.ts "push ups" burpees …`, all without names. Needs ffmpeg.
 */
import { fork, spawnSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { Resvg } from '@resvg/resvg-js';
import catalogue from '../../app/content/exercises/exercises.json';
import { exercises } from '../figures/allExercises';
import { personFor } from '../figures/showing';
import { picture } from './stage';

/** Sharp over a whole phone, and small enough for a list of them */
const WIDTH = 960;
/** Named by no record of the catalogue */
const others = ['pause', 'comingsoon', 'rowing', 'swimming'].map((name) => `exercises/${name}.jpg`);

const drawn = catalogue.filter(({ name }) => name in exercises);

function draw(names: string[]) {
  for (const { name, picture: file } of drawn) {
    if (!names.includes(name)) continue;
    const svg = picture(exercises[name], personFor(name, exercises[name]));
    const png = new Resvg(svg, { fitTo: { mode: 'width', value: WIDTH } }).render().asPng();
    const jpeg = ['-q:v', '4', '-pix_fmt', 'yuvj420p', '-f', 'mjpeg', '-bitexact', `app/assets/img/${file}`];
    const args = ['-loglevel', 'error', '-y', '-f', 'png_pipe', '-i', '-', ...jpeg];
    spawnSync('ffmpeg', args, { input: png, stdio: ['pipe', 'inherit', 'inherit'] });
  }
}

function drawAll() {
  const workers = availableParallelism();
  for (let turn = 0; turn < workers; turn++)
    fork(
      process.argv[1],
      drawn.filter((_, place) => place % workers === turn).map(({ name }) => name),
    );
}

/** Bundlers only take files that the code names. */
function writeIndex(file: string) {
  const files = [...others, ...catalogue.map(({ picture: named }) => named)];
  const lines = files.map((name) => `  '${name}': require('../../assets/img/${name}'),`);
  const head = '// Written by artwork/media/exercisePictures.ts\nexport const pictures: Record<string, number> = {';
  writeFileSync(file, `${head}\n${lines.join('\n')}\n};\n`);
}

const names = process.argv.slice(2);
if (names.length > 0) draw(names);
else {
  drawAll();
  writeIndex('app/content/exercises/pictures.ts');
}
