/**
 * Judges exercises before they are filmed: `node --import tsx artwork/media/look.ts check|sheet|strip OUT.png [names, parted by |]`
 * check names what a pose asks in vain and which joints jump in a film; sheet shows each picture at full and at list
 * size; strip shows eight moments of each movement.
 */
import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { exercises } from '../figures/allExercises';
import type { Exercise } from '../figures/exercises';
import { buildOf } from '../figures/people';
import { type Build, type Pose, SIDES, skeleton } from '../figures/pose';
import { personFor } from '../figures/showing';
import { length, sub, type Vec } from '../figures/space';
import { round } from './exerciseVideos';
import { picture } from './stage';

const [task, out, names] = process.argv.slice(2);
const wanted = Object.entries(exercises).filter(([name]) => !names || names.split('|').includes(name));

const place = (svg: string, x: number, y: number, width: number, height: number) =>
  svg.replace('<svg ', `<svg x="${x}" y="${y}" width="${width}" height="${height}" `);
const label = (text: string, x: number, y: number) =>
  `<text x="${x}" y="${y}" font-size="13" font-family="sans-serif">${text}</text>`;

/** Joints that are elsewhere from one picture to the next, though they hardly move before and after. */
function jumps(poses: Pose[], build: Build): string[] {
  const paths = poses.map((pose) => {
    const { arms, legs } = skeleton(pose, build);
    return SIDES.flatMap((side): [string, Vec][] => [
      [`${side} elbow`, arms[side].elbow],
      [`${side} wrist`, arms[side].wrist],
      [`${side} knee`, legs[side].knee],
      [`${side} ankle`, legs[side].ankle],
    ]);
  });
  const steps = paths.map((joints, i) =>
    joints.map(([, at], joint) => length(sub(paths[(i + 1) % paths.length][joint][1], at))),
  );
  return steps.flatMap((joints, i) =>
    joints.flatMap((step, joint) => {
      const around = [i - 1, i + 1].map((at) => steps[(at + steps.length) % steps.length][joint]);
      return step > 5 && step > 3 * Math.max(1, ...around)
        ? [`${paths[i][joint][0]} jumps by ${Math.round(step)} cm after ${i} pictures`]
        : [];
    }),
  );
}

function check() {
  for (const [name, exercise] of wanted) {
    const person = personFor(name, exercise);
    const build = buildOf(person);
    for (const [i, pose] of exercise.poses.entries())
      for (const complaint of skeleton(pose, build).complaints) console.log(`${name}, pose ${i}: ${complaint}`);
    for (const jump of jumps(round(exercise, person).poses, build)) console.log(`${name}: ${jump}`);
  }
}

function strip([name, exercise]: [string, Exercise], i: number) {
  const { poses, show } = round(exercise, personFor(name, exercise));
  const moments = Array.from({ length: 8 }, (_, k) => show(poses[Math.floor((k * poses.length) / 8)]));
  return [label(name, 4, i * 132 + 14), ...moments.map((svg, k) => place(svg, k * 200, i * 132 + 18, 199, 112))];
}

function cell([name, exercise]: [string, Exercise], i: number) {
  const [x, y] = [(i % 4) * 400, Math.floor(i / 4) * 190];
  const svg = picture(exercise, personFor(name, exercise));
  return [label(name, x + 4, y + 14), place(svg, x, y + 18, 300, 169), place(svg, x + 306, y + 18, 84, 47)];
}

function write(cells: string[], height: number) {
  const paper = `<rect width="1600" height="${height}" fill="#fff"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 ${height}">${paper}${cells.join('')}</svg>`;
  writeFileSync(out, new Resvg(svg, { fitTo: { mode: 'width', value: 1600 } }).render().asPng());
}

if (task === 'check') check();
else if (task === 'strip') write(wanted.flatMap(strip), wanted.length * 132);
else write(wanted.flatMap(cell), Math.ceil(wanted.length / 4) * 190);
