import type { UserRecord } from '../../../common/records';
import { SharedConstants } from '../../core/SharedConstants';

/** Nobody is signed in. */
export const NOBODY = '0000';

/** What a new member starts with; each time a record of its own. */
export const createDefaultUser = (appStartedAt: number): UserRecord => ({
  Id: NOBODY,
  name: '',
  picture: '',
  gender: 'm',
  focus: SharedConstants.FOCUS.FULL_BODY,
  points: 0,
  reps: 0,
  km: 0,
  fitnessScore: 140,
  initialFitnessScore: 140,
  activityScore: 75,
  lastScoreAdaption: appStartedAt,
  registrationDate: appStartedAt,
  registered: appStartedAt,
  settings: {
    language: 'en-US',
    distanceFormat: 'kilometer',
    color: { ...SharedConstants.COLOR[0] },
    voiceCoachGPS: true,
    voiceCoachBodyweight: true,
  },
  pushNotification: true,
  pushPreferences: { ...SharedConstants.PUSH_DEFAULTS },
  loginProvider: '',
  rules: { agb: true, dsgvo: true, timestamp: appStartedAt },
  teams: {},
  feedbackStatus: false,
  additionalInfo: {},
});

/** What the device knows of an account that signs in: its scores begin when its real record is here. */
export const isUnknownYet = ({ registrationDate, lastScoreAdaption }: UserRecord) =>
  !registrationDate && !lastScoreAdaption;
