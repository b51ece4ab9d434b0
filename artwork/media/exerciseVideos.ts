/** Films exercises: `node --import tsx artwork/media/exerciseVideos.ts "push ups" burpees …`, all without names. */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import catalogue from '../../app/content/exercises/exercises.json';
import { exercises } from '../figures/allExercises';
import type { Exercise } from '../figures/exercises';
import { buildOf, type Person } from '../figures/people';
import type { Pose } from '../figures/pose';
import { personFor } from '../figures/showing';
import { add } from '../figures/space';
import { film } from './film';
import { loopMp4 } from './loopMp4';
import { between } from './motion';
import { aim, draw, type Stage } from './stage';

const PER_SECOND = 30;
/** The player shows a video once, and its captions take this long. */
const SECONDS = 36;

/** One round of the exercise, picture by picture, and how to draw one. */
export function round(exercise: Exercise, person: Person) {
  // Captions cover the right of the picture.
  const stage: Stage = { ...exercise, middle: 460, width: 800 };
  const [first, ...others] = exercise.poses;
  // Whoever holds still breathes.
  const breathing = { ...first, hips: add(first.hips, [0, 0.7, 0]), curl: (first.curl ?? 0) - 2 };
  const keys = others.length === 0 ? [first, breathing] : exercise.poses;
  const poses = keys.flatMap((pose, i) => {
    const frames = Math.round((exercise.pace?.[i] ?? (others.length === 0 ? 1.5 : 1)) * PER_SECOND);
    return Array.from({ length: frames }, (_, frame) => {
      const t = frame / frames;
      return between(pose, keys[(i + 1) % keys.length], t * t * (3 - 2 * t), buildOf(person));
    });
  });
  const camera = aim(stage, person, keys);
  return { poses, show: (pose: Pose) => draw(stage, person, pose, camera) };
}

async function make(names: string[]) {
  for (const { name, video } of catalogue) {
    if (!video || !(name in exercises) || (names.length > 0 && !names.includes(name))) continue;
    const file = join('media', 'exerciseVideos', video);
    const { poses, show } = round(exercises[name], personFor(name, exercises[name]));
    await film(poses.map(show), PER_SECOND, 26, file);
    writeFileSync(file, loopMp4(readFileSync(file), Math.ceil((SECONDS * PER_SECOND) / poses.length)));
    console.log(file);
  }
}

if (process.argv[1].endsWith('exerciseVideos.ts')) {
  make(process.argv.slice(2));
}
