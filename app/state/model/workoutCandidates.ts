import type { WorkoutRecord, WorkoutSource } from '../../../common/records';
import { type WorkoutType, WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import { isIndividualWorkout } from '../../core/utilities';
import { dayOfSteps } from './dayOfSteps';
import { type BuiltWorkout, type DoneWorkoutDetails, duration, type Moment, toThreeDecimals } from './workouts';

const { ALTITUDE_POINTS, FALLBACK_POINTS_PER_MINUTE, POINTS_DISTANCE_NEW, POINTS_KMLESS_REPLESS } = SharedConstants;

/** What a tracker, a health store or a member says that was done. */
export type WorkoutCandidate = {
  name: string;
  type: number;
  /** Milliseconds */
  time: number;
  createdAt: number;
  proofPhotoPath?: string;
  workoutSource?: WorkoutSource | '';
  /** Kilometres, whatever the label says; quizzes, surveys and meals have no number. */
  distance?: { format: 'meter'; total: number };
  /** Metres */
  gainedAltitude?: number;
  /** Steps */
  count?: number;
  /** How the tracker calls the sport */
  trackerName?: string;
  galleryCompetitionId?: string;
  galleryId?: string;
  hash?: string;
};

/** What tells a workout from others of its member when it comes again */
export type WorkoutIdentity = Pick<WorkoutRecord, 'hash' | 'type' | 'createdAt'> &
  Pick<WorkoutCandidate, 'workoutSource'>;

/** The same day of steps, or the very same activity */
export const isSameWorkout = (candidate: WorkoutCandidate, { hash, type, createdAt, workoutSource }: WorkoutIdentity) =>
  (!!hash && hash === candidate.hash) ||
  (type === WorkoutTypes.STEPS &&
    candidate.type === type &&
    dayOfSteps(createdAt, workoutSource) === dayOfSteps(candidate.createdAt, candidate.workoutSource));

type Sport = { exerciseId: number } & (
  | { metresPerPoint: number; perMinute: number | undefined; climbCounts: boolean }
  | { pointsPerMinute: number }
);

const perDistance = (exerciseId: number, name: string, metresPerPoint: number, climbCounts = true): Sport => ({
  exerciseId,
  metresPerPoint,
  perMinute: FALLBACK_POINTS_PER_MINUTE[name],
  climbCounts,
});
const perTime = (exerciseId: number, pointsPerMinute: number): Sport => ({ exerciseId, pointsPerMinute });

const classicSports: Partial<Record<WorkoutType, Sport>> = {
  [WorkoutTypes.RUNNING]: perDistance(0, 'RUNNING', SharedConstants.RUNNING_POINTS),
  [WorkoutTypes.BIKING]: perDistance(91, 'BIKING', SharedConstants.BIKING_POINTS),
  [WorkoutTypes.ROWING]: perDistance(92, 'ROWING', SharedConstants.ROWING_POINTS, false),
  [WorkoutTypes.SWIMMING]: perDistance(93, 'SWIMMING', SharedConstants.SWIMMING_POINTS, false),
  [WorkoutTypes.INLINE_SKATING]: perDistance(94, 'INLINE_SKATING', SharedConstants.INLINE_SKATING_POINTS),
  [WorkoutTypes.HIKING]: perDistance(95, 'HIKING', SharedConstants.HIKING_POINTS),
  [WorkoutTypes.TECHNIQUE_EASY]: perTime(96, SharedConstants.TECHNIQUE_POINTS_EASY),
  [WorkoutTypes.TECHNIQUE_INTERMEDIATE]: perTime(97, SharedConstants.TECHNIQUE_POINTS_INTERMEDIATE),
  [WorkoutTypes.TECHNIQUE_HARD]: perTime(98, SharedConstants.TECHNIQUE_POINTS_HARD),
  [WorkoutTypes.YOGA_EASY]: perTime(99, SharedConstants.YOGA_POINTS_EASY),
  [WorkoutTypes.YOGA_INTERMEDIATE]: perTime(100, SharedConstants.YOGA_POINTS_INTERMEDIATE),
  [WorkoutTypes.YOGA_HARD]: perTime(101, SharedConstants.YOGA_POINTS_HARD),
};

const minutesOf = ({ time }: WorkoutCandidate) => time / 60_000;
const isNewDistanceSport = (name: string) => SharedConstants.WORKOUT_NAMES_DISTANCE_NEW.some((known) => known === name);

/** For a distance sport recorded without a distance; the classic ones have rates of their own. */
export const getPointsFromMinutes = (candidate: WorkoutCandidate) =>
  isNewDistanceSport(candidate.name) ? minutesOf(candidate) * (FALLBACK_POINTS_PER_MINUTE[candidate.name] ?? 0) : 0;

function candidatePoints(candidate: WorkoutCandidate, climb: number) {
  const { name, type, distance, count } = candidate;
  const minutes = minutesOf(candidate);
  const forDistance = (metres: number) => Math.round((1000 * (distance?.total || 0)) / metres);

  const sport = classicSports[type as WorkoutType];
  if (sport && 'pointsPerMinute' in sport) return Math.round(minutes * sport.pointsPerMinute);
  if (sport) {
    const points = distance ? forDistance(sport.metresPerPoint) : minutes * (sport.perMinute ?? 0);
    return points + (sport.climbCounts ? climb * ALTITUDE_POINTS : 0);
  }
  if (type === WorkoutTypes.STEPS) return Math.round(((count || 0) / 1000) * SharedConstants.STEPS_POINTS);
  if (isNewDistanceSport(name)) {
    const metres = POINTS_DISTANCE_NEW[name];
    return (distance && metres ? forDistance(metres) : getPointsFromMinutes(candidate)) + climb * ALTITUDE_POINTS;
  }
  const isTimed = SharedConstants.WORKOUT_NAMES_REPLESS_KMLESS.some((known) => known === name);
  return isTimed ? Math.round(minutes * (POINTS_KMLESS_REPLESS[name] ?? 0)) : 0;
}

/** For everything that was not recorded here. The candidate's climb is never below 0 afterwards. */
export function buildDoneOwnWorkout(
  candidate: WorkoutCandidate,
  { now, workoutId, scoreAdaption }: Moment,
): BuiltWorkout<DoneWorkoutDetails> {
  const { name, type, time, createdAt, proofPhotoPath, hash, distance, galleryId } = candidate;
  const climb = Math.max(candidate.gainedAltitude || 0, 0);
  candidate.gainedAltitude = climb;
  const km = toThreeDecimals(distance?.total || 0);
  const exerciseId = classicSports[type as WorkoutType]?.exerciseId;
  return {
    details: {
      ...(exerciseId !== undefined && { exerciseId }),
      proofPhotoPath,
      km,
      time: Math.round(time / 1000),
      ...('galleryCompetitionId' in candidate && {
        galleryCompetitionId: candidate.galleryCompetitionId,
        createdAt,
        ...(galleryId && { galleryId }),
      }),
      ...(isIndividualWorkout(name, type) && { individualWorkout: true }),
      ...(hash && { hash }),
    },
    newWorkout: {
      name,
      points: candidatePoints(candidate, climb),
      reps: 0,
      km,
      gainedAltitude: climb,
      createdAt,
      timestamp: now,
      time: duration(time),
      scoreAdaption,
      type,
      workoutSource: candidate.workoutSource || 'PULSARO',
      ...(proofPhotoPath && { hasPicture: true }),
      ...(hash && { hash }),
      ...(candidate.count && { count: candidate.count }),
    },
    workoutId,
  };
}
