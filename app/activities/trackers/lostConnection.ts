import { DAY_MS } from '../../../common/DAY_MS';
import { DeviceStore } from '../../backend/DeviceStore';
import { isRecent } from '../../core/isRecent';
import { translate } from '../../core/translation';
import { NavigationService } from '../../navigation/NavigationService';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { SystemAlert } from '../../ui/SystemAlert';
import { isMissingTokens } from './askTracker';

type Tracker = 'FITBIT' | 'POLAR';

/** Who doesn't connect it again isn't asked at every start. */
const PAUSE_MS = 7 * DAY_MS;

class Questions extends DeviceStore {
  private key = (tracker: Tracker) => `ASKED_TO_CONNECT_${tracker}_AGAIN`;
  isDue = async (tracker: Tracker) => !isRecent((await this.read<number>(this.key(tracker))) ?? 0, PAUSE_MS);
  isAsked = (tracker: Tracker) => this.write(this.key(tracker), Date.now());
}
const questions = new Questions();

/** A tracker that no longer accepts the member brings nothing. Only they can change that, so they hear which one it is. */
export async function unlessLost(tracker: Tracker, read: () => Promise<WorkoutCandidate[]>) {
  try {
    return await read();
  } catch (error) {
    if (!isMissingTokens(error)) throw error;
    if (await questions.isDue(tracker)) {
      await questions.isAsked(tracker);
      askToConnect(tracker);
    }
    return [];
  }
}

function askToConnect(trackerType: Tracker) {
  const open = () => NavigationService.navigate('ThirdPartyTrackerImport', { trackerType });
  SystemAlert.alert(translate(trackerType), translate('TRACKER_LOST', { tracker: translate(trackerType) }), [
    { text: translate('ABORT'), style: 'cancel' },
    { text: translate(`${trackerType}_LOGIN`), onPress: open },
  ]);
}
