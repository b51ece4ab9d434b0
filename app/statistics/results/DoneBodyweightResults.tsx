/*
 * Shows the results of a bodyweight workout as three tiles in a bar. The shares of 3, 4 and 3 give
 * the points in the middle about 40% of the width.
 */
import type { WorkoutRecord } from '../../../common/records';
import { translate } from '../../core/translation';
import { withUseCompetition } from '../../state/CompetitionContext';
import { type Metric, selectMetric } from '../metric';
import { PointsMeasure, SportPicture, TimeMeasure } from './measures';
import { Measure, ResultTile, ResultTiles, type ResultTilesProps } from './ResultTiles';

/**
 * What is neither workout nor competitionState goes on to ResultTiles unchanged, such as the width
 * and background of the bar.
 */
type Props = ResultTilesProps & { workout: WorkoutRecord; competitionState: Metric };

/** Time, points and repetitions */
const BodyweightResults = ({ workout, competitionState: metric, ...bar }: Props) => (
  <ResultTiles {...bar}>
    <ResultTile share={3}>
      <TimeMeasure time={workout.time} />
    </ResultTile>
    <ResultTile share={4} isMain>
      <PointsMeasure workout={workout} metric={metric} />
    </ResultTile>
    <ResultTile share={3}>
      <Measure
        icon={<SportPicture sport="reps" />}
        value={String(Math.round(workout.reps || 0))}
        unit={translate('REPS')}
      />
    </ResultTile>
  </ResultTiles>
);

/**
 * selectMetric narrows the competition to the three members that the tiles read.
 */
export const DoneBodyweightResults = withUseCompetition(BodyweightResults, selectMetric);
