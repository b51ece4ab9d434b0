/*
 * Draws the duration, the loop mark and the points of a prepared session as small facts, leaving
 * out those for which the session has no value.
 */
import { translate } from '../core/translation';
import type { ShownMindfulnessSession } from './prepMindfulnessExerciseForRender';
import { SessionFact } from './SessionFact';

/**
 * The colour goes to the two facts about points. The time facts are drawn without it.
 */
type Props = { session: ShownMindfulnessSession; color?: string };

/** How long it takes and what it earns */
export const MindfulnessFacts = ({ session, color }: Props) => (
  <>
    {session.durationToRender && (
      <SessionFact icon="time-outline">{translate('X_MINUTES', { count: session.durationToRender })}</SessionFact>
    )}
    {session.audioType === 'loop' && <SessionFact icon="time-outline">{translate('LOOP')}</SessionFact>}
    {session.pointsToRender && (
      <SessionFact icon="bar-chart-outline" color={color}>
        {session.pointsToRender}
      </SessionFact>
    )}
    {session.pointsPerMinuteToRender && (
      <SessionFact icon="bar-chart-outline" color={color}>
        {translate('POINTS_PER_MINUTE', { points: session.pointsPerMinuteToRender })}
      </SessionFact>
    )}
  </>
);
