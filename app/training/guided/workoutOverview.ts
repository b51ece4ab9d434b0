import type { ExerciseStep, UserRecord, WorkoutPlan } from '../../../common/records';
import { WorkoutCalculator } from '../../state/model/WorkoutCalculator';

export type Switches = { warmupActive: boolean; cooldownActive: boolean };

export type OverviewRow =
  | { kind: 'TITLE'; title: string }
  | { kind: 'TITLEWITHTOGGLE'; title: string; toggleKey: keyof Switches }
  | { kind: 'EXERCISE'; exercise: ExerciseStep; firstItem: boolean; lastItem: boolean };

const even = (count: number) => 2 * Math.floor(count / 2);

/** Both sides get as much. */
function evened(step: ExerciseStep): ExerciseStep {
  if (step.reps && (step.sides || step.asym)) return { ...step, reps: even(step.reps) };
  return step.time && step.asym ? { ...step, time: even(step.time) } : step;
}

const rowsOf = (steps: ExerciseStep[]): OverviewRow[] =>
  steps.map((exercise, i) => ({
    kind: 'EXERCISE',
    exercise,
    firstItem: i === 0,
    lastItem: i === steps.length - 1,
  }));

/** What a workout consists of as the member wants it now, and what that makes in sum */
export function workoutOverview(user: Pick<UserRecord, 'Id' | 'name'>, plan: WorkoutPlan, switches: Switches) {
  const { warmupActive, cooldownActive } = switches;
  const part = (steps: ExerciseStep[] | undefined, isActive: boolean) => (isActive ? (steps ?? []).map(evened) : []);
  const [warmup, main, cooldown] = [
    part(plan.warmup, warmupActive),
    part(plan.exercises, true),
    part(plan.cooldown, cooldownActive),
  ];
  const rows: OverviewRow[] = [
    ...(plan.warmup
      ? [{ kind: 'TITLEWITHTOGGLE' as const, title: 'Warmup', toggleKey: 'warmupActive' as const }, ...rowsOf(warmup)]
      : []),
    { kind: 'TITLE', title: 'Workout' },
    ...rowsOf(main),
    ...(plan.cooldown
      ? [
          { kind: 'TITLEWITHTOGGLE' as const, title: 'Cooldown', toggleKey: 'cooldownActive' as const },
          ...rowsOf(cooldown),
        ]
      : []),
  ];
  const sums = new WorkoutCalculator().calculateWorkout(user, main, warmup, cooldown, plan, plan.name);
  return { rows, sums, steps: [...warmup, ...main, ...cooldown] };
}
