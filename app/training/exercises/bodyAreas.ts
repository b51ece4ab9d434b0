import type { ExerciseAverages } from '../../../common/records';

/** Trainers call them so in every language. */
const NAMES = { upperBody: 'Upper Body', core: 'Core', legs: 'Legs', endurance: 'Endurance' } as const;
type Area = keyof typeof NAMES;

/** What an exercise or a workout trains most: the areas that reach that rating */
export const bodyAreas = (ratings: Partial<ExerciseAverages>, least: number) =>
  (Object.keys(NAMES) as Area[])
    .filter((area) => (ratings[area] ?? 0) >= least)
    .map((area) => NAMES[area])
    .join(', ');
