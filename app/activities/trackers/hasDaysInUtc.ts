import type { WorkoutSource } from '../../../common/records';

const IN_UTC: (WorkoutSource | '' | undefined)[] = ['FITBIT', 'GARMIN', 'POLAR', 'GOOGLE_FIT'];

/** Whether its days of steps carry midnight in UTC, wherever the member is */
export const hasDaysInUtc = (source: WorkoutSource | '' | undefined) => IN_UTC.includes(source);
