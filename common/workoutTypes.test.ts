import { identifyWorkout, WorkoutTypes } from './workoutTypes';

test.each([
  ['what its type says', { type: 15, name: 'FREE_RUN' }, WorkoutTypes.YOGA_CLASS],
  ['a ride, when the type is 0', { type: 0, name: 'FREE_RIDE' }, WorkoutTypes.BIKING],
  ['a run by its name', { type: 0, name: 'INDIVIDUAL_RUNNING' }, WorkoutTypes.RUNNING],
  ['bodyweight, when it has repetitions', { reps: 40, name: 'FREE_RUN' }, WorkoutTypes.BODYWEIGHT],
  ['technique, when nothing is known', { type: 0, name: 'free_run' }, WorkoutTypes.TECHNIQUE_EASY],
])('a workout is %s', (_what, workout, type) => {
  expect(identifyWorkout(workout)).toBe(type);
});
