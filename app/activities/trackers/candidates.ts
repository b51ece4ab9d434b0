import type { WorkoutSource } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { hashdata } from '../../core/utilities';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { typeOfSport } from '../manual/sports';

const { WORKOUT_NAMES } = SharedConstants;

export type SportKey = keyof typeof WORKOUT_NAMES;
/** What a tracker calls a sport, and what we call it. The first rule that fits counts. */
export type SportRule = [name: RegExp, sport: SportKey];

export const sport = (key: SportKey) => ({ name: WORKOUT_NAMES[key], type: typeOfSport(WORKOUT_NAMES[key]) });

/** A changed rule makes what was imported by it look new. */
export const sportByRule = (name: string, rules: SportRule[]) =>
  sport(rules.find(([pattern]) => pattern.test(name))?.[1] ?? 'individualTechniqueIntermediate');

export const inKilometres = (total: number) => ({ distance: { format: 'meter', total } as const });

/** For the health stores and Fitbit */
export const stepsOfDay = (workoutSource: WorkoutSource, createdAt: number, count: number) =>
  hashdata({ ...sport('steps'), count, time: 0, createdAt, proofPhotoPath: '', workoutSource });

/** For Garmin and Polar: the hash depends on what stands where. */
export const stepsOfDate = (workoutSource: WorkoutSource, date: string, count: number) =>
  hashdata({
    time: 0,
    createdAt: Date.parse(date),
    ...sport('steps'),
    proofPhotoPath: '',
    count,
    workoutSource,
    hash: '',
    gainedAltitude: 0,
  });

/** Leaves out what `toCandidate` gives nothing for, and what can't be read: the others are still wanted. */
export function candidatesOf<Sample>(samples: Sample[], toCandidate: (sample: Sample) => WorkoutCandidate | null) {
  return samples.flatMap((sample) => {
    try {
      const candidate = toCandidate(sample);
      if (!candidate) return [];
      if (Number.isFinite(candidate.time) && Number.isFinite(candidate.createdAt)) return [candidate];
      throw new Error(`A sample without a readable time: ${Object.keys(sample ?? {})}`);
    } catch (error) {
      Logger.logError(error);
      return [];
    }
  });
}

export const newestFirst = (candidates: WorkoutCandidate[]) =>
  candidates.sort((one, other) => other.createdAt - one.createdAt);
