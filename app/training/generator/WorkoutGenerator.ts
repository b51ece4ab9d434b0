import type { ExerciseAverages, ExerciseStep, TrainingFocus, WorkoutPlan } from '../../../common/records';
import { ExerciseKind } from '../../../common/workoutTypes';
import { ExerciseCatalogue } from '../../content/exercises/ExerciseCatalogue';
import { type Area, GeneratorPlans, type Level } from './GeneratorPlans';

type Drawn = [key: number, exercise: ReturnType<typeof ExerciseCatalogue.get> & object];

const LEAST_RATING = 4;
const MOST_DIFFICULTY = 5;
/** With fewer to choose from, one may come twice in a row. */
const ENOUGH = 4;
const APART = 3;

const even = (count: number) => 2 * Math.floor(count / 2);
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** Makes a bodyweight workout that nobody has done before. */
export class WorkoutGenerator {
  constructor(private readonly random: () => number = Math.random) {}

  /** Each exercise is worth about half of the fitness score, so that who gets fitter does more of them. */
  generateWorkout(
    focus: TrainingFocus,
    level: Level,
    name: string,
    fitnessScore: number,
    gender: 'm' | 'f',
  ): WorkoutPlan {
    const exercises: ExerciseStep[] = [];
    for (const slot of GeneratorPlans[focus][level]) {
      if (slot === 'pause30' || slot === 'pause60') {
        exercises.push(this._getPause(slot));
        continue;
      }
      const drawn = this.draw(this.candidates(slot, gender), exercises);
      if (drawn) exercises.push(stepOf(drawn, fitnessScore));
    }
    return { ...totalsOf(exercises.filter(({ type }) => type !== ExerciseKind.PAUSE)), name, exercises };
  }

  _getPause = (slot: 'pause30' | 'pause60'): ExerciseStep => ({
    name: 'Pause',
    type: ExerciseKind.PAUSE,
    time: slot === 'pause30' ? 30 : 60,
    id: -1,
    points: 0,
    difficulty: 0,
    upperBody: 0,
    core: 0,
    legs: 0,
    endurance: 0,
  });

  /** One number decides for the whole catalogue which of the rarer exercises may come. */
  private candidates(area: Area, gender: 'm' | 'f'): Drawn[] {
    const least = this.random();
    return [...ExerciseCatalogue].filter(
      ([, exercise]) =>
        exercise[area] >= LEAST_RATING &&
        exercise.difficulty <= MOST_DIFFICULTY &&
        (exercise.probability?.[gender] ?? 0) > least,
    );
  }

  private draw(candidates: Drawn[], before: ExerciseStep[]): Drawn | undefined {
    const pick = () => candidates[Math.floor(this.random() * candidates.length)];
    let drawn = pick();
    if (candidates.length < ENOUGH) return drawn;
    const recent = before.slice(-APART).map(({ id }) => id);
    while (recent.includes(String(drawn[0]))) drawn = pick();
    return drawn;
  }
}

/** Exercises with two sides get as much of both. */
function stepOf([key, { picture, ...exercise }]: Drawn, fitnessScore: number): ExerciseStep {
  const count = Math.round(fitnessScore / 2 / exercise.points);
  const id = String(key);
  if (exercise.type !== ExerciseKind.REPS) return { ...exercise, id, time: exercise.asym ? even(count) : count };
  return { ...exercise, id, reps: exercise.sides || exercise.asym ? even(count) : count };
}

function totalsOf(steps: ExerciseStep[]) {
  const mean = (rating: keyof ExerciseAverages) => sum(steps.map((step) => step[rating])) / (steps.length || 1);
  return {
    points: sum(steps.map(({ points, reps, time }) => points * (reps ?? time ?? 0))),
    reps: sum(steps.map(({ reps }) => reps ?? 1)),
    averages: {
      difficulty: mean('difficulty'),
      upperBody: mean('upperBody'),
      core: mean('core'),
      endurance: mean('endurance'),
      legs: mean('legs'),
    },
  };
}
