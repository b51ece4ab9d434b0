import type { ColorPair } from '../../common/records';
import { APP_NAMES, env } from './env';
import { LISTENER_EVENTS } from './events';
import * as limits from './limits';
import * as points from './points';
import * as storedNames from './storedNames';
import * as workoutGroups from './workoutGroups';
import { WORKOUT_NAMES } from './workoutNames';

export type { WorkoutName } from './workoutNames';
export type { ColorPair };

/** What members can choose from; the first is everybody's until they do. */
const COLOR: readonly ColorPair[] = [
  { colorCode: env.primary_color, colorCode2: env.secondary_color },
  { colorCode: '#1DBA69', colorCode2: '#0E7741' },
  { colorCode: '#FE2E2E', colorCode2: '#B40404' },
  { colorCode: '#CC2EFA', colorCode2: '#8904B1' },
  { colorCode: '#FE2E64', colorCode2: '#B40431' },
  { colorCode: '#CCA422', colorCode2: '#82680A' },
  { colorCode: '#167D86', colorCode2: '#066D76' },
  { colorCode: '#e20026', colorCode2: '#B4001E' },
];

const comma = { number: { format: { separator: ',', delimiter: ' ' } } };
const point = { number: { format: { separator: '.', delimiter: ' ' } } };

/** The languages of the app, and how each writes numbers; its texts are loaded when it is first used. */
const I18N_FILES = {
  de: comma,
  en: point,
  es: comma,
  fr: comma,
  nl: comma,
  pl: comma,
  ms: comma,
  pt: comma,
  sv: comma,
  fi: comma,
  it: comma,
  ko: comma,
  no: comma,
  sk: comma,
  ro: comma,
  hu: comma,
  bg: comma,
  vi: comma,
  cs: comma,
};
export type Language = keyof typeof I18N_FILES;

/** The time between two moments, both in seconds: "59:59", "1:00:00". */
function formatTime(start: number, end: number) {
  const seconds = end - start;
  const hours = seconds >= 3600 ? `${Math.floor(seconds / 3600)}:` : '';
  const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `${hours}${twoDigits((seconds % 3600) / 60)}:${twoDigits(seconds % 60)}`;
}

export const SharedConstants = {
  ...limits,
  ...points,
  ...storedNames,
  ...workoutGroups,
  WORKOUT_NAMES,
  APP_NAMES,
  LISTENER_EVENTS,
  COLOR,
  I18N_FILES,
  METER_PER_MILE: 1609.3,
  CONVERSION: {
    KM_TO_MILES: 0.6213,
    METER_PER_SEC_TO_KM_PER_H: 3.6,
    METER_PER_SEC_TO_MILES_PER_H: 2.23694,
  },
  /** Raise it to show everybody what is new. */
  RELEASE_INFO_POPUP_VERSION: 4,
  SUPPORT_MAIL_ADDRESS: process.env.EXPO_PUBLIC_SUPPORT_MAIL_ADDRESS || 'support@pulsaro.example',
  formatTime,
} as const;
