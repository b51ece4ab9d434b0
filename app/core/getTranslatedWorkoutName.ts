import type { I18nText, WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { SharedConstants } from './SharedConstants';
import { translate, translateStored } from './translation';

const { WORKOUT_NAMES, WORKOUT_NAMES_BODYWEIGHT } = SharedConstants;
const KEYS: readonly string[] = Object.values(WORKOUT_NAMES);

type Named = Pick<WorkoutRecord, 'type' | 'name' | 'private'>;

/** The title of a stored workout. `customNames` are those that the training tab gives to its own sports. */
export function getTranslatedWorkoutName(workout: Named, customNames: readonly I18nText[], language: string): string {
  const { type, name } = workout;
  switch (type) {
    // Named in the member's language when it was saved
    case WorkoutTypes.YOGA_CLASS:
      return `Yoga: ${name}`;
    case WorkoutTypes.MINDFULNESS:
      return workout.private?.mindfulness?.name || translate('MINDFULNESS_PRACTICE');
    case WorkoutTypes.BODYWEIGHT:
    case WorkoutTypes.MOVEMENTSNACK:
      return WORKOUT_NAMES_BODYWEIGHT.includes(name) ? translateStored(name) : `${name} ${translate('WORKOUT')}`;
  }
  if (KEYS.includes(name) || type === WorkoutTypes.STEPS) return translateStored(name);
  const custom = customNames.find((text) => text.default === name);
  return custom?.[language as 'de'] || name;
}
