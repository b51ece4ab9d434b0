/*
 * Shows the results of a workout over a distance, or of a day of steps, as up to three tiles. The
 * type decides on the time tile and the picture, while the metric decides whether the last tile
 * may show the distance. RunningResults takes the metric as a plain prop, so it can also be drawn
 * without a competition context.
 */
import type { WorkoutRecord } from '../../../common/records';
import { identifyWorkout, WorkoutTypes } from '../../../common/workoutTypes';
import { colors } from '../../core/colors';
import type { SportIcon } from '../../core/sportIcons';
import { formatNumber, translate } from '../../core/translation';
import { climbIn, distanceIn } from '../../core/units';
import { withUseCompetition } from '../../state/CompetitionContext';
import { countsKilometres, type Metric, selectMetric } from '../metric';
import { PointsMeasure, SportPicture, TimeMeasure } from './measures';
import { Measure, ResultTile, ResultTiles, type ResultTilesProps } from './ResultTiles';
import { StairsIcon } from './StairsIcon';

type Props = ResultTilesProps & { workout: WorkoutRecord; distanceFormat: string; competitionState: Metric };

/**
 * Types that are missing here, steps among them, get the picture for running.
 */
const pictures: Record<number, SportIcon | undefined> = {
  [WorkoutTypes.BIKING]: 'biking',
  [WorkoutTypes.INLINE_SKATING]: 'skating',
  [WorkoutTypes.ROWING]: 'rowing',
  [WorkoutTypes.HIKING]: 'hiking',
};

/** Time, points, and how far or how many steps */
export function RunningResults({ workout, distanceFormat, competitionState: metric, ...bar }: Props) {
  const type = identifyWorkout(workout);
  const sport = pictures[type] ?? 'running';
  const distance = distanceIn(workout.km || 0, distanceFormat);
  // With ?? an optimized gain of 0 counts as a result, and only a missing one gives way to the
  // plain gain: 0 and 120 come to no climb here.
  const climb = climbIn(workout.gainedAltitudeOptimized ?? workout.gainedAltitude ?? 0, distanceFormat);
  // False without a distance, and also when the points tile already counts kilometres. The climb
  // shares the distance's tile and goes with it, and a step count may then take the place.
  const showsDistance = distance !== 0 && !countsKilometres(metric);
  return (
    <ResultTiles {...bar}>
      {type !== WorkoutTypes.STEPS && (
        <ResultTile>
          <TimeMeasure time={workout.time} />
        </ResultTile>
      )}
      <ResultTile isMain>
        <PointsMeasure workout={workout} metric={metric} />
      </ResultTile>
      {showsDistance && (
        <ResultTile>
          <Measure
            icon={<SportPicture sport={sport} />}
            value={formatNumber(distance, 3)}
            unit={distanceFormat === 'miles' ? 'Miles' : 'KM'}
          />
          {climb.value !== 0 && (
            <Measure
              icon={<StairsIcon size={13} color={colors.fontColor} />}
              value={formatNumber(climb.value)}
              unit={climb.unit}
            />
          )}
        </ResultTile>
      )}
      {!showsDistance && !!workout.count && (
        <ResultTile>
          <Measure icon={<SportPicture sport={sport} />} value={String(workout.count)} unit={translate('STEPS')} />
        </ResultTile>
      )}
    </ResultTiles>
  );
}

export const DoneRunningResults = withUseCompetition(RunningResults, selectMetric);
