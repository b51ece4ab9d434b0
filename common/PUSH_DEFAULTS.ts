import type { PushPreferences } from './records';

/** What members hear of until they choose */
export const PUSH_DEFAULTS: Readonly<PushPreferences> = {
  GLOBAL: true,
  WORKOUTS: true,
  NEWSTEAM: true,
  NEWSCOACH: true,
  TEAMINFOS: true,
  COMMENTCOACH: true,
  COMMENTTEAM: false,
};
