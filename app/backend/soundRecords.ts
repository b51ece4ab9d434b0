import { isKey } from '../../common/isKey';
import type { ExerciseStep, OwnWorkoutLink, TeamMember, TeamMessageComment, WorkoutRecord } from '../../common/records';
import { isSoundWorkout } from '../../common/soundWorkout';
import { Logger } from '../core/Logger';

/** Other people's phones wrote them: what can't be shown is left out, so that all the rest can. */
function soundOnly<Entry, Missing>(entries: Record<string, Entry> | Missing, isSound: (entry: Entry) => boolean) {
  if (!entries) return entries;
  const unsound = Object.entries(entries).filter(([, entry]) => !isSound(entry));
  if (!unsound.length) return entries;
  const ids = unsound.map(([id]) => id);
  Logger.logEvent('unreadable_records_left_out', { ids: ids.join() });
  return Object.fromEntries(Object.entries(entries).filter(([id]) => !ids.includes(id))) as Record<string, Entry>;
}

type Missing = null | undefined;

export const soundWorkouts = <Workout extends WorkoutRecord, None extends Missing>(
  workouts: Record<string, Workout> | None,
) => soundOnly(workouts, isSoundWorkout);

const isTextOrMissing = (value: unknown) => value === undefined || typeof value === 'string';

export const soundMembers = <None extends Missing>(members: Record<string, TeamMember> | None) =>
  soundOnly(members, ({ name, picture }) => [name, picture].every(isTextOrMissing));

export const soundLinks = (links: Record<string, OwnWorkoutLink> | Missing) =>
  soundOnly(
    links,
    ({ name, creatorName, averages }) =>
      typeof name === 'string' &&
      isTextOrMissing(creatorName) &&
      Object.values(averages ?? {}).every((rating) => typeof rating === 'number'),
  );

const elementsOf = (list: unknown): unknown[] => Object.values(typeof list === 'object' ? (list ?? {}) : {});

/** A list of members, teams or own workouts, without what can't be looked up */
export const soundIds = (ids: unknown) => elementsOf(ids).filter(isKey);

/** The exercises of a part of a workout */
export const soundSteps = (steps: unknown) =>
  (elementsOf(steps) as ExerciseStep[]).filter(
    ({ name, nameI18n, points, reps = 0, time = 0 }) =>
      [name, ...Object.values(nameI18n ?? {})].every((text) => typeof text === 'string') &&
      [points, reps, time].every((amount) => typeof amount !== 'object' && Number.isFinite(Number(amount))),
  );

/** For posts, too */
export const isSoundComment = ({ message, senderName, timestamp }: TeamMessageComment) =>
  typeof message === 'string' && typeof senderName === 'string' && typeof timestamp === 'number';
