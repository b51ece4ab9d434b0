import { bodyweight, commute, hike, longRide, longRun, type Maker, run, steps, swim, timed, yoga } from './activities';

/** Something that somebody does again and again */
type Habit = {
  /** 0 is Sunday */
  days: readonly number[];
  /** How often it really happens */
  chance: number;
  hour: number;
  make: Maker;
};

export type Person = {
  uid: string;
  name: string;
  gender: 'm' | 'f';
  language: string;
  /** Place in the palette that members choose from */
  color: number;
  weeks: number;
  habits: readonly Habit[];
};

const everyDay = [0, 1, 2, 3, 4, 5, 6];
const workdays = [1, 2, 3, 4, 5];
const weekend = [0, 6];

/** One can sign in as the first three; the others fill their teams. */
export const people: readonly Person[] = [
  {
    uid: 'anna',
    name: 'Anna Berger',
    gender: 'f',
    language: 'en-US',
    color: 0,
    weeks: 30,
    habits: [
      { days: [1, 3, 5], chance: 0.7, hour: 6, make: run() },
      { days: [0], chance: 0.6, hour: 9, make: longRun() },
      { days: [2, 4], chance: 0.55, hour: 18, make: bodyweight('EASY_WORKOUT', 'HARD_WORKOUT', 'EXPRESS_WORKOUT') },
      { days: [2, 4], chance: 0.2, hour: 12, make: bodyweight({ name: 'Lunch break core', minutes: 12 }) },
      { days: [6], chance: 0.35, hour: 15, make: timed('BOULDERN', [60, 120]) },
      { days: [0], chance: 0.35, hour: 19, make: yoga },
    ],
  },
  {
    uid: 'ben',
    name: 'Ben Okafor',
    gender: 'm',
    language: 'en-US',
    color: 1,
    weeks: 26,
    habits: [
      { days: workdays, chance: 0.45, hour: 8, make: commute() },
      { days: weekend, chance: 0.45, hour: 10, make: longRide('GARMIN') },
      { days: [3], chance: 0.4, hour: 19, make: timed('TABLE_TENNIS', [45, 90]) },
      { days: [1, 4], chance: 0.3, hour: 20, make: bodyweight('HARD_WORKOUT', 'EXTREME_WORKOUT') },
      { days: everyDay, chance: 0.3, hour: 0, make: steps('GARMIN') },
    ],
  },
  {
    uid: 'clara',
    name: 'Clara Brandt',
    gender: 'f',
    language: 'de-DE',
    color: 6,
    weeks: 22,
    habits: [
      { days: [2, 5], chance: 0.6, hour: 7, make: yoga },
      { days: [1, 4], chance: 0.5, hour: 17, make: swim('PULSARO_MANUELL') },
      { days: weekend, chance: 0.3, hour: 11, make: hike() },
      { days: [3], chance: 0.4, hour: 19, make: timed('DANCING', [60, 90]) },
      { days: [0, 6], chance: 0.25, hour: 14, make: timed('GARDENING', [30, 120]) },
    ],
  },
  {
    uid: 'david',
    name: 'David',
    gender: 'm',
    language: 'en-US',
    color: 2,
    weeks: 9,
    habits: [
      { days: [2, 4, 6], chance: 0.55, hour: 19, make: run() },
      { days: [1], chance: 0.5, hour: 20, make: timed('SOCCER', [60, 90]) },
    ],
  },
  {
    uid: 'emi',
    name: 'Emi T.',
    gender: 'f',
    language: 'en-US',
    color: 3,
    weeks: 9,
    habits: [
      { days: [1, 3, 5], chance: 0.6, hour: 12, make: bodyweight('EXPRESS_WORKOUT', 'EASY_WORKOUT') },
      { days: [6], chance: 0.5, hour: 9, make: run() },
      { days: everyDay, chance: 0.2, hour: 21, make: timed('MEDITATION', [10, 20]) },
    ],
  },
  {
    uid: 'farid',
    name: 'Farid H.',
    gender: 'm',
    language: 'de-DE',
    color: 5,
    weeks: 9,
    habits: [
      { days: workdays, chance: 0.35, hour: 17, make: commute() },
      { days: [0], chance: 0.6, hour: 10, make: hike() },
      { days: [2], chance: 0.5, hour: 20, make: timed('BADMINTON', [60, 90]) },
    ],
  },
  {
    uid: 'greta',
    name: 'Greta',
    gender: 'f',
    language: 'sv-SE',
    color: 7,
    weeks: 9,
    habits: [
      { days: [1, 4], chance: 0.4, hour: 6, make: swim('PULSARO_MANUELL') },
      { days: everyDay, chance: 0.25, hour: 0, make: steps('FITBIT') },
    ],
  },
];
