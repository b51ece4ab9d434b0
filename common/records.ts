/**
 * Everything stored in the database, as it comes back from there: what is empty isn't stored, so that each map, list or
 * text that can be empty may be missing. Moments are milliseconds since 1970 unless their line says otherwise.
 */

export type { ColorPair, I18nText } from './records/basics';
export type * from './records/competitions';
export type * from './records/members';
export type * from './records/ownWorkouts';
export type * from './records/teams';
export type * from './records/trackers';
export type * from './records/trainingTab';
export type * from './records/workouts';
