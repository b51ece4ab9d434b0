import type { TrackerType } from '../../common/records';
import { TRACKER_TYPE } from '../core/storedNames';
import { DeviceStore } from './DeviceStore';

/** What trackers have of the member */
export type ImportKind = 'workouts' | 'steps';

type FitbitTokens = { accessToken: string };
type GarminTokens = { oauthToken: string; oauthTokenSecret: string };
type PolarTokens = { accessToken: string; polarUserId: string | number };

/** By day: the most steps that Polar has told of it. */
export type PolarStepsCache = Record<string, { 'active-steps': number; date: string }>;

/** What the device keeps of trackers: who may read them, and which are imported without being asked. */
export class TrackerStorage extends DeviceStore {
  setFitbitTokens = (userId: string, tokens: FitbitTokens) => this.setTokens(userId, TRACKER_TYPE.FITBIT, tokens);
  getFitbitTokens = (userId: string) => this.getTokens<FitbitTokens>(userId, TRACKER_TYPE.FITBIT);
  setGarminTokens = (userId: string, tokens: GarminTokens) => this.setTokens(userId, TRACKER_TYPE.GARMIN, tokens);
  getGarminTokens = (userId: string) => this.getTokens<GarminTokens>(userId, TRACKER_TYPE.GARMIN);
  setPolarTokens = (userId: string, tokens: PolarTokens) => this.setTokens(userId, TRACKER_TYPE.POLAR, tokens);
  getPolarTokens = (userId: string) => this.getTokens<PolarTokens>(userId, TRACKER_TYPE.POLAR);

  async hasTokens(userId: string, trackerType: TrackerType) {
    return (await this.getTokens(userId, trackerType)) !== null;
  }

  async deleteTokens(userId: string, trackerType: TrackerType) {
    await this.remove(tokensKey(userId, trackerType));
    await this.removeEncrypted(tokensKey(userId, trackerType));
  }

  private setTokens(userId: string, trackerType: TrackerType, tokens: object) {
    return this.writeEncrypted(tokensKey(userId, trackerType), tokens);
  }

  private async getTokens<Tokens>(userId: string, trackerType: TrackerType): Promise<Tokens | null> {
    const key = tokensKey(userId, trackerType);
    const tokens = await this.readEncrypted<Tokens>(key);
    if (tokens) return tokens;
    // Tokens that lie in the clear move into the encrypted store.
    const plain = await this.read<Tokens>(key);
    if (plain) {
      await this.writeEncrypted(key, plain);
      await this.remove(key);
    }
    return plain;
  }

  /** Whether each synchronisation imports the workouts, or the steps, of a tracker */
  getAutoSyncActive = async (userId: string, trackerType: TrackerType, kind: ImportKind) =>
    (await this.read<boolean>(autoSyncKey(userId, trackerType, kind))) || false;

  setAutoSyncActive = (userId: string, trackerType: TrackerType, kind: ImportKind, isActive: boolean) =>
    this.write(autoSyncKey(userId, trackerType, kind), isActive);

  async deleteAutoSyncActive(userId: string, trackerType: TrackerType) {
    await this.remove(autoSyncKey(userId, trackerType, 'workouts'));
    await this.remove(autoSyncKey(userId, trackerType, 'steps'));
  }

  setPolarStepsActivities = (userId: string, steps: PolarStepsCache) => this.write(POLAR_CACHE + userId, steps);
  getPolarStepsActivities = async (userId: string) => (await this.read<PolarStepsCache>(POLAR_CACHE + userId)) ?? {};
  deletePolarStepsActivities = (userId: string) => this.remove(POLAR_CACHE + userId);
}

const tokensKey = (userId: string, trackerType: TrackerType) => `${trackerType}_TOKENS${userId}`;

/** "STEPS" stands before or after "AUTOSYNC". */
function autoSyncKey(userId: string, trackerType: TrackerType, kind: ImportKind) {
  const stepsKey = ['FITBIT', 'GARMIN'].includes(trackerType) ? 'AUTOSYNC_STEPS' : 'STEPS_AUTOSYNC';
  return `${trackerType}_${kind === 'steps' ? stepsKey : 'AUTOSYNC'}_ACTIVE${userId}`;
}

const POLAR_CACHE = 'POLAR_ACTIVITIES_STEPS';
