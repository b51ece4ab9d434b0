/*
 * Checks the plans and the workouts made from them. Seeded dice make each workout repeatable, so a
 * failure comes back with the same seed. The tests cover the shape of the plans, the choice of
 * exercises, the count that follows from a fitness score, and the totals.
 */
import { ExerciseKind } from '../../../common/workoutTypes';
import { dice } from '../../../local/dice';
import { ExerciseCatalogue } from '../../content/exercises/ExerciseCatalogue';
import { GeneratorPlans, type Level } from './GeneratorPlans';
import { WorkoutGenerator } from './WorkoutGenerator';

const generate = (level: Level, fitnessScore = 140, seed = 7) =>
  new WorkoutGenerator(dice(seed).roll).generateWorkout('fullBody', level, 'EASY_WORKOUT', fitnessScore, 'f');

// The last column holds the positions of the pauses, from 0: in "U C L - U E U C" the pause is at
// 3.
test.each<[Level, number, number[]]>([
  ['express', 8, [3]],
  ['easy', 14, [4, 9]],
  ['hard', 17, [6, 12]],
  ['extreme', 30, [6, 12, 19, 25]],
])('a workout of the level %s has %d steps, for every focus', (level, count, pauses) => {
  for (const plans of Object.values(GeneratorPlans)) {
    expect(plans[level]).toHaveLength(count);
    expect(plans[level].flatMap((slot, i) => (slot.startsWith('pause') ? i : []))).toEqual(pauses);
  }
  expect(generate(level).exercises).toHaveLength(count);
});

test('each exercise trains what its place is for, fits the fitness score, and doesn’t come again soon', () => {
  for (let seed = 1; seed <= 200; seed++) {
    const { exercises } = generate('extreme', 140, seed);
    exercises.forEach((step, i) => {
      if (step.type === ExerciseKind.PAUSE) return;
      // Pauses have returned above, so the slot names a rating; the cast picks one area for the
      // compiler, whichever it really is.
      const slot = GeneratorPlans.fullBody.extreme[i] as 'core';
      expect(step[slot]).toBeGreaterThanOrEqual(4);
      // The aim is 70 points, half the score of 140, give or take two repetitions or seconds. At 3
      // points each, 22 to 25 would pass.
      expect(Math.abs((step.reps ?? step.time ?? 0) * step.points - 70)).toBeLessThanOrEqual(2 * step.points);
      // Looks back three steps, pauses included, and fewer at the start.
      expect(exercises.slice(Math.max(i - 3, 0), i).map(({ id }) => id)).not.toContain(step.id);
    });
  }
});

test.each([
  ['push ups', 140, { reps: 23 }],
  ['push ups', 141, { reps: 24 }],
  ['mountain climbers', 140, { reps: 22 }],
  ['side plank knee to elbow', 140, { reps: 34 }],
  ['planking high', 140, { time: 70 }],
  ['burpees extreme', 50, { reps: 5 }],
  ['Baumstamm-Burpee', 12, { reps: 0 }],
])('%s for a fitness score of %d', (name, fitnessScore, count) => {
  // Tries seeds from 1 until the exercise turns up. Each name must be one the plan can draw, since
  // only a hit ends the loop.
  let seed = 0;
  for (;;) {
    const step = generate('extreme', fitnessScore, ++seed).exercises.find((one) => one.name === name);
    if (step) return expect(step).toMatchObject(count);
  }
});

test('the totals leave pauses out, and the catalogue stays as it was', () => {
  // A copy as text, so that a change inside a catalogue entry would show up at the end.
  const before = JSON.stringify([...ExerciseCatalogue]);
  const { exercises, points, reps, averages } = generate('express', 12);
  const active = exercises.filter(({ type }) => type !== ExerciseKind.PAUSE);
  expect(points).toBe(active.reduce((all, step) => all + step.points * (step.reps ?? step.time ?? 0), 0));
  // A step without reps, such as one held for a time, counts as 1.
  expect(reps).toBe(active.reduce((all, step) => all + (step.reps ?? 1), 0));
  // The express plan has 8 places, one of them a pause, which leaves 7 to average over.
  expect(averages?.legs).toBeCloseTo(active.reduce((all, step) => all + step.legs, 0) / 7);
  expect(JSON.stringify([...ExerciseCatalogue])).toBe(before);
});
