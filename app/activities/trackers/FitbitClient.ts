import { format } from 'date-fns/format';
import { subDays } from 'date-fns/subDays';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import type { ImportKind } from '../../backend/TrackerStorage';
import { env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { outsideService } from '../../core/outsideService';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { askTracker, missingTokens } from './askTracker';
import { type FitbitActivity, type FitbitDay, fitbitSteps, fitbitWorkouts } from './fitbitActivities';
import { signInAt } from './signIn';
import { ACCOUNT_TRACKER, withoutKnown } from './unknownCandidates';

const SITE = outsideService(process.env.EXPO_PUBLIC_FITBIT_SITE, 'fitbit') || 'https://www.fitbit.com';
const SERVICE = outsideService(process.env.EXPO_PUBLIC_FITBIT_SERVICE, 'fitbit') || 'https://api.fitbit.com';
const YEAR_SECONDS = 365 * 24 * 60 * 60;

const stored = new AsyncStorageService();
const daysAgo = (days: number) => format(subDays(new Date(), days), 'yyyy-MM-dd');

export async function fitbitLogin(userId: string) {
  const answer = await signInAt(`${SITE}/oauth2/authorize`, {
    client_id: env.fitbit_client_id,
    response_type: 'token',
    scope: 'activity',
    redirect_uri: env.redirect_uri,
    expires_in: `${YEAR_SECONDS}`,
  });
  const accessToken = answer.get('access_token');
  if (!accessToken) throw new Error('Fitbit gave no access');
  await stored.setFitbitTokens(userId, { accessToken });
}

export async function fitbitLogout(userId: string) {
  const tokens = await stored.getFitbitTokens(userId);
  if (!tokens) throw missingTokens();
  const body = JSON.stringify({ client_id: env.fitbit_client_id, token: tokens.accessToken });
  await askTracker(`${SITE}/oauth2/revoke`, { method: 'DELETE', body });
  await stored.deleteTokens(userId, 'FITBIT');
  stored.deleteAutoSyncActive(userId, 'FITBIT').catch(Logger.logError);
}

/** What the wearer did in the last two weeks, the newest first */
export async function getFitbitData(userId: string): Promise<WorkoutCandidate[]> {
  const { activities } = await ask<{ activities?: FitbitActivity[] }>(
    userId,
    `list.json?offset=0&sort=desc&limit=50&afterDate=${daysAgo(14)}`,
  );
  // Fitbit's answer to an old token has no activities.
  if (!activities) throw missingTokens();
  return fitbitWorkouts(activities);
}

export async function getFitbitSteps(userId: string): Promise<WorkoutCandidate[]> {
  const answer = await ask<{ 'activities-steps'?: FitbitDay[] }>(
    userId,
    `steps/date/${daysAgo(15)}/${daysAgo(0)}.json`,
  );
  return fitbitSteps(answer['activities-steps'] ?? []);
}

export async function getUnsyncedFitbitData(userId: string, kind: ImportKind = 'workouts') {
  const candidates = await (kind === 'steps' ? getFitbitSteps(userId) : getFitbitData(userId));
  return withoutKnown(userId, candidates, ACCOUNT_TRACKER);
}

async function ask<Answer>(userId: string, what: string) {
  const tokens = await stored.getFitbitTokens(userId);
  if (!tokens?.accessToken) throw missingTokens();
  const headers = { 'Accept-Locale': 'de_DE', Authorization: `Bearer ${tokens.accessToken}` };
  const { status, read } = await askTracker(`${SERVICE}/1/user/-/activities/${what}`, { headers });
  // Busy or out of order: a new sign-in wouldn't help.
  if (status === 429 || status >= 500) throw new Error(`Fitbit answered ${status}`);
  return read<Answer>();
}
