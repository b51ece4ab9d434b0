import type { CompetitionContextValue, MeasuredWorkout } from '../state/CompetitionContextValue';

export type Metric = Pick<
  CompetitionContextValue,
  'specialMetricDetails' | 'getSpecialMetricValue' | 'getSpecialMetricSymbolShort'
>;

/** What a component needs of the challenges to show in what workouts are counted */
export const selectMetric = (competition: Metric): Metric => ({
  specialMetricDetails: competition.specialMetricDetails,
  getSpecialMetricValue: competition.getSpecialMetricValue,
  getSpecialMetricSymbolShort: competition.getSpecialMetricSymbolShort,
});

/** Whether the challenge in force counts kilometres, which then stand in place of the points, and only there */
export const countsKilometres = ({ specialMetricDetails }: Pick<Metric, 'specialMetricDetails'>) =>
  specialMetricDetails.specialMetricFactor?.goal?.base === 'km';

/** In a tile: always with a point, and without groups of digits */
export const countedIn = (metric: Metric, workout: MeasuredWorkout) =>
  metric.specialMetricDetails.specialMetricFactor
    ? metric.getSpecialMetricValue(workout).toFixed(2)
    : String(Math.round(workout.points || 0));
