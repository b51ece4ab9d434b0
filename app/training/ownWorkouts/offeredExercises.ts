/*
 * Builds the list of exercises that can go into a workout and narrows it by name and muscle
 * groups. The index is attached before filtering and sorting, so it still points into the
 * catalogue and not into the list on show.
 */
import { ExerciseKind } from '../../../common/workoutTypes';
import { type BuilderExercise, BuilderExerciseCatalogue } from '../../content/exercises/BuilderExerciseCatalogue';
import { isComingSoon } from '../../content/exercises/builderExercises';
import { localized } from '../../core/translation';
import { sortExercisesAlphabetically } from '../../core/utilities';

/** With its place in the catalogue */
export type OfferedExercise = BuilderExercise & { index: number };

const KINDS: number[] = [ExerciseKind.REPS, ExerciseKind.TIME, ExerciseKind.PAUSE];

/** Everything that a workout can be made of, by name */
export const offeredExercises = (): OfferedExercise[] =>
  sortExercisesAlphabetically(
    BuilderExerciseCatalogue.map((exercise, index) => ({ ...exercise, index })).filter(
      (exercise) => KINDS.includes(exercise.type) && !isComingSoon(exercise),
    ),
  );

export type ExerciseSearch = {
  query: string;
  /** `MuscleGroups`; without any, all are meant. */
  muscleGroups: number[];
  filterVisible: boolean;
};

export function searchExercises(offered: OfferedExercise[], { query, muscleGroups }: ExerciseSearch) {
  // Both sides are put in lower case, so case doesn't matter. An empty query is part of every name
  // and filters nothing.
  const wanted = query.toLowerCase();
  return offered.filter(({ name, nameI18n, muscleGroups: trained = [] }) => {
    // One common group is enough: if 1 and 2 are wanted, an exercise for 2 and 5 stays.
    const isTrained = muscleGroups.length === 0 || trained.some((group) => muscleGroups.includes(group));
    return isTrained && (localized(nameI18n) || name).toLowerCase().includes(wanted);
  });
}
