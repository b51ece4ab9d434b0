import { DAY_MS } from '../../../common/DAY_MS';
import { translate } from '../../core/translation';

/** A challenge without an end counts as one that is over. */
export const hasEnded = ({ endTime }: { endTime?: number }, now = Date.now()) => !endTime || endTime < now;

const daysLeft = (endTime: number, now = Date.now()) => Math.round((endTime - now) / DAY_MS);

/** What a row says about the time of its challenge */
export const timeLine = ({ endTime = 0 }: { endTime?: number }, now = Date.now()) =>
  endTime > now
    ? translate('CHALLENGE_OVERVIEW_DAYS_LEFT', { number: daysLeft(endTime, now) })
    : translate('CHALLENGE_COMPLETED');
