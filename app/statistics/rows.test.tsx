/*
 * Checks which texts a workout shows as tiles and as a row of the history. Both tables start from
 * the same run, and each case overrides some of its fields, the language, the unit of distance or
 * the metric. Comparing the whole text also catches facts that should be absent.
 */
import { render } from '@testing-library/react';
import type { SpecialMetricFactor, WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { setLocale } from '../core/translation';
import { WorkoutSummary } from './history/WorkoutSummary';
import type { Metric } from './metric';
import { RunningResults } from './results/DoneRunningResults';

/**
 * Null stands for plain points; with a factor the symbol changes to trees.
 */
const metricOf = (specialMetricFactor: SpecialMetricFactor | null): Metric => ({
  specialMetricDetails: { specialMetricFactor, specialMetricSymbol: '', specialMetricSymbolShort: '' },
  // Half the points, so that 561.30 can't be mistaken for the 1123 of the plain points.
  getSpecialMetricValue: ({ points }) => points / 2,
  getSpecialMetricSymbolShort: () => (specialMetricFactor ? 'trees' : 'points'),
});
const km = { base: 'km', factor: 1 } as const;
/**
 * Trees have a factor without a goal, so the distance stays visible beside them. Only the last one
 * has a goal in km, which makes countsKilometres true and hides the distance.
 */
const metrics = {
  points: metricOf(null),
  trees: metricOf({ default: km }),
  kilometres: metricOf({ default: km, goal: km }),
};

/**
 * The optimized gain of 0 beside a plain 120 shows a difference: the tiles leave out the climb,
 * while the row gives 120 m. createdAt is built in local time, so 09:05 holds in any time zone;
 * month 4 is May.
 */
const run: WorkoutRecord = {
  name: 'FREE_RUN',
  type: WorkoutTypes.RUNNING,
  points: 1122.6,
  reps: 0,
  km: 12.3456,
  time: '1970-01-01T01:02:05.000Z',
  gainedAltitude: 120,
  gainedAltitudeOptimized: 0,
  createdAt: new Date(2020, 4, 17, 9, 5).getTime(),
  timestamp: 0,
};
/**
 * The run's time stays in the merged record, so its absence from the text shows that the type
 * hides it.
 */
const steps = { name: 'STEPS', type: WorkoutTypes.STEPS, km: 0, gainedAltitude: 0, count: 12_000, points: 300 };
/**
 * The explicit undefined overwrites the run's type in the merge, so the components have to
 * identify the workout themselves. A gain of 45 metres reads 148 ft.
 */
const ride = { name: 'FREE_RIDE', type: undefined, gainedAltitudeOptimized: 45 };

type Case = [
  workout: Partial<WorkoutRecord>,
  shown: { locale?: string; format?: 'miles'; metric?: keyof typeof metrics },
  text: string,
];
/** Only what can be read, without the icons */
const textOf = (element: React.ReactElement) =>
  [...render(element).container.querySelectorAll('[dir=auto]')]
    .map(({ textContent }) => textContent?.replace(/[\ue000-\uf8ff]/g, ''))
    .filter(Boolean)
    .join(' ');

test.each<Case>([
  [{}, {}, '1:02:05 min 1123 points 12.346 KM'],
  [{}, { locale: 'de-DE' }, '1:02:05 min 1123 points 12,346 KM'],
  [ride, { format: 'miles' }, '1:02:05 min 1123 points 7.671 Miles 148 ft'],
  [{}, { locale: 'de-DE', metric: 'trees' }, '1:02:05 min 561.30 trees 12,346 KM'],
  [ride, { metric: 'kilometres' }, '1:02:05 min 561.30 trees'],
  [steps, {}, '300 points 12000 Steps'],
])('tiles: %j, shown %j', async (workout, { locale = 'en-US', format = 'kilometer', metric = 'points' }, text) => {
  // Set anew in each case and before drawing, or a German case would carry over into the next one.
  await setLocale(locale);
  const tiles = (
    <RunningResults workout={{ ...run, ...workout }} distanceFormat={format} competitionState={metrics[metric]} />
  );
  expect(textOf(tiles)).toBe(text);
});

// Rows differ from tiles in form: points are grouped in digits, distances have two decimals, and
// hours have two places.
test.each<Case>([
  [{}, {}, '05-17-2020, 09:05 Free run Tracker: Pulsaro 01:02:05 1 123 points 12.35 km 120 m'],
  [
    { bonus: 2 },
    { locale: 'de-DE' },
    '17.05.2020, 09:05 Freier Lauf Quelle: Pulsaro 01:02:05 1 123 points 12,35 km 120 m 2,0x BONUS',
  ],
  [ride, { format: 'miles' }, '05-17-2020, 09:05 Free ride Tracker: Pulsaro 01:02:05 1 123 points 7.67 mi 148 ft'],
  [{}, { metric: 'kilometres' }, '05-17-2020, 09:05 Free run Tracker: Pulsaro 01:02:05 561.30 trees 120 m'],
  [{ ...steps, workoutSource: 'POLAR' }, {}, '05-17-2020 Steps Tracker: Polar Flow 300 points 12000 Steps'],
  [
    { name: 'Leg day', type: undefined, km: 0, reps: 40, workoutSource: 'PULSARO_MANUELL' },
    {},
    '05-17-2020, 09:05 Leg day Workout Tracker: Added manually 01:02:05 1 123 points 40 reps',
  ],
])('rows: %j, shown %j', async (workout, { locale = 'en-US', format = 'kilometer', metric = 'points' }, text) => {
  await setLocale(locale);
  const shown = { mindfulnessPath: '', color: '#000', distanceFormat: format, customWorkoutNames: [] };
  expect(textOf(<WorkoutSummary workout={{ ...run, ...workout }} metric={metrics[metric]} {...shown} />)).toBe(text);
});
