import { translate } from '../../core/translation';
import { renderRemainingDays } from '../../state/model/competitionMetrics';

/** A challenge without an end counts as one that is over. */
export const hasEnded = ({ endTime }: { endTime?: number }, now = Date.now()) => !endTime || endTime < now;

/** What a row says about the time of its challenge */
export const timeLine = ({ endTime = 0 }: { endTime?: number }, now = Date.now()) =>
  endTime > now ? renderRemainingDays(endTime, now) : translate('CHALLENGE_COMPLETED');
