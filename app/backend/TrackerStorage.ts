import { TRACKER_TYPE, type TrackerType } from '../core/storedNames';
import { DeviceStore } from './DeviceStore';

export type FitbitTokens = { accessToken: string };
export type GarminTokens = { oauthToken: string; oauthTokenSecret: string };
export type PolarTokens = { accessToken: string; polarUserId: string | number };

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
    // Earlier versions kept them in the clear.
    const plain = await this.read<Tokens>(key);
    if (plain) {
      await this.writeEncrypted(key, plain);
      await this.remove(key);
    }
    return plain;
  }

  // Whether each synchronisation imports the workouts, and the steps, of a tracker

  setFitbitAutoSyncActive = (userId: string, isActive: boolean) => this.write(FITBIT + userId, isActive);
  getFitbitAutoSyncActive = (userId: string) => this.isSet(FITBIT + userId);
  deleteFitbitAutoSyncActive = (userId: string) => this.remove(FITBIT + userId);
  setFitbitAutoSyncStepsActive = (userId: string, isActive: boolean) => this.write(FITBIT_STEPS + userId, isActive);
  getFitbitAutoSyncStepsActive = (userId: string) => this.isSet(FITBIT_STEPS + userId);
  deleteFitbitAutoSyncStepsActive = (userId: string) => this.remove(FITBIT_STEPS + userId);

  setGarminAutoSyncActive = (userId: string, isActive: boolean) => this.write(GARMIN + userId, isActive);
  getGarminAutoSyncActive = (userId: string) => this.isSet(GARMIN + userId);
  deleteGarminAutoSyncActive = (userId: string) => this.remove(GARMIN + userId);
  setGarminAutoSyncStepsActive = (userId: string, isActive: boolean) => this.write(GARMIN_STEPS + userId, isActive);
  getGarminAutoSyncStepsActive = (userId: string) => this.isSet(GARMIN_STEPS + userId);
  deleteGarminAutoSyncStepsActive = (userId: string) => this.remove(GARMIN_STEPS + userId);

  setPolarAutoSyncActive = (userId: string, isActive: boolean) => this.write(POLAR + userId, isActive);
  getPolarAutoSyncActive = (userId: string) => this.isSet(POLAR + userId);
  deletePolarAutoSyncActive = (userId: string) => this.remove(POLAR + userId);
  setPolarAutoSyncStepsActive = (userId: string, isActive: boolean) => this.write(POLAR_STEPS + userId, isActive);
  getPolarAutoSyncStepsActive = (userId: string) => this.isSet(POLAR_STEPS + userId);
  deletePolarAutoSyncStepsActive = (userId: string) => this.remove(POLAR_STEPS + userId);

  setAppleHealthAutoSyncActive = (userId: string, isActive: boolean) => this.write(APPLE + userId, isActive);
  getAppleHealthAutoSyncActive = (userId: string) => this.isSet(APPLE + userId);
  setAppleHealthAutoSyncStepsActive = (userId: string, isActive: boolean) => this.write(APPLE_STEPS + userId, isActive);
  getAppleHealthAutoSyncStepsActive = (userId: string) => this.isSet(APPLE_STEPS + userId);

  setGoogleFitAutoSyncActive = (userId: string, isActive: boolean) => this.write(GOOGLE + userId, isActive);
  getGoogleFitAutoSyncActive = (userId: string) => this.isSet(GOOGLE + userId);
  setGoogleFitAutoSyncStepsActive = (userId: string, isActive: boolean) => this.write(GOOGLE_STEPS + userId, isActive);
  getGoogleFitAutoSyncStepsActive = (userId: string) => this.isSet(GOOGLE_STEPS + userId);

  private async isSet(key: string) {
    return (await this.read<boolean>(key)) || false;
  }

  setPolarStepsActivities = (userId: string, steps: PolarStepsCache) => this.write(POLAR_CACHE + userId, steps);
  getPolarStepsActivities = async (userId: string) => (await this.read<PolarStepsCache>(POLAR_CACHE + userId)) ?? {};
  deletePolarStepsActivities = (userId: string) => this.remove(POLAR_CACHE + userId);
}

const tokensKey = (userId: string, trackerType: TrackerType) => `${trackerType}_TOKENS${userId}`;

// The user's id follows. "STEPS" stands where it was first put.
const FITBIT = 'FITBIT_AUTOSYNC_ACTIVE';
const FITBIT_STEPS = 'FITBIT_AUTOSYNC_STEPS_ACTIVE';
const GARMIN = 'GARMIN_AUTOSYNC_ACTIVE';
const GARMIN_STEPS = 'GARMIN_AUTOSYNC_STEPS_ACTIVE';
const POLAR = 'POLAR_AUTOSYNC_ACTIVE';
const POLAR_STEPS = 'POLAR_STEPS_AUTOSYNC_ACTIVE';
const APPLE = 'APPLE_HEALTH_AUTOSYNC_ACTIVE';
const APPLE_STEPS = 'APPLE_HEALTH_STEPS_AUTOSYNC_ACTIVE';
const GOOGLE = 'GOOGLE_FIT_AUTOSYNC_ACTIVE';
const GOOGLE_STEPS = 'GOOGLE_FIT_STEPS_AUTOSYNC_ACTIVE';
const POLAR_CACHE = 'POLAR_ACTIVITIES_STEPS';
