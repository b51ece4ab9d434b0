import type { ExerciseAverages, ExerciseStep, OwnWorkoutTemplate, UserRecord } from '../../../common/records';
import { ExerciseKind } from '../../../common/workoutTypes';

const RATINGS = ['difficulty', 'upperBody', 'core', 'endurance', 'legs'] as const satisfies (keyof ExerciseAverages)[];

/** Points, repetitions and seconds of one exercise */
function amountOf({ reps, time = 0, points, repsPerSecond }: ExerciseStep) {
  if (reps) return { points: points * reps, reps, duration: repsPerSecond ? reps / repsPerSecond : reps };
  if (!repsPerSecond) return { points: points * time, reps: 1, duration: time };
  return { points: Math.round(points * time * repsPerSecond), reps: Math.round(time * repsPerSecond), duration: time };
}

/** Makes the workout that a member built, with its totals, out of its exercises. */
export class WorkoutCalculator {
  calculateWorkout(
    user: Pick<UserRecord, 'Id' | 'name'>,
    exercises: ExerciseStep[],
    warmup: ExerciseStep[] | undefined,
    cooldown: ExerciseStep[] | undefined,
    existing: Partial<OwnWorkoutTemplate> | undefined,
    name: string,
  ): OwnWorkoutTemplate {
    const steps = [...(warmup ?? []), ...exercises, ...(cooldown ?? [])];
    const active = steps.filter(({ type }) => type !== ExerciseKind.PAUSE);
    const amounts = active.map(amountOf);
    const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
    const rests = steps.filter(({ type }) => type === ExerciseKind.PAUSE).map(({ time = 0 }) => time);
    const averages = Object.fromEntries(
      RATINGS.map((rating) => [rating, sum(active.map((step) => step[rating])) / (active.length || 1)]),
    ) as ExerciseAverages;
    return {
      exercises: [...exercises],
      warmup: [...(warmup ?? [])],
      cooldown: [...(cooldown ?? [])],
      averages,
      reps: sum(amounts.map(({ reps }) => reps)),
      points: sum(amounts.map(({ points }) => points)),
      duration: sum([...amounts.map(({ duration }) => duration), ...rests]),
      id: existing?.id || '',
      creator: user.Id,
      users: [user.Id],
      creatorName: user.name,
      isCreator: true,
      name,
    };
  }
}
