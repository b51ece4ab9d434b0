import type { UserRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { FirebaseFunctionsService } from '../../backend/FirebaseFunctionsService';
import type { ImportKind, PolarStepsCache } from '../../backend/TrackerStorage';
import { env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { outsideService } from '../../core/outsideService';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { askTracker, JSON_TYPE, missingTokens } from './askTracker';
import { type PolarExercise, polarSteps, polarWorkouts } from './polarExercises';
import { signInAt } from './signIn';
import { ACCOUNT_TRACKER, withoutKnown } from './unknownCandidates';

const SITE = outsideService(process.env.EXPO_PUBLIC_POLAR_SITE, 'polar') || 'https://flow.polar.com';
const SERVICE = outsideService(process.env.EXPO_PUBLIC_POLAR_SERVICE, 'polar') || 'https://www.polaraccesslink.com';

/** As many days as Polar puts into one transaction */
const DAYS_AT_ONCE = 50;

const REFUSALS: Record<number, string | undefined> = {
  204: 'Error userId is not found',
  401: 'Unauthorized',
  409: 'Error, membertag has already been registered to another Pulsaro Account',
};

const stored = new AsyncStorageService();
const functions = new FirebaseFunctionsService();

const headersFor = (accessToken: string) => ({ Accept: JSON_TYPE, Authorization: `Bearer ${accessToken}` });

export async function polarLogin({ Id }: Pick<UserRecord, 'Id'>) {
  const answer = await signInAt(`${SITE}/oauth2/authorization`, {
    client_id: env.polar_client_id,
    response_type: 'code',
    redirect_uri: env.redirect_uri,
  });
  const code = answer.get('code');
  const exchanged = code ? await functions.getPolarAccessToken(code) : undefined;
  const { access_token: accessToken, x_user_id: wearer } = exchanged?.data ?? {};
  if (!accessToken) throw new Error('Error fetching polar access token');

  const headers = headersFor(accessToken);
  const registration = await askTracker(`${SERVICE}/v3/users`, {
    method: 'POST',
    headers: { 'Content-Type': JSON_TYPE, ...headers },
    body: JSON.stringify({ 'member-id': Id }),
  });
  const { status } = registration;
  if (status === 409 && wearer) {
    // They have connected it before, maybe on another phone, or the answer was lost. Else Polar knows somebody else by this id.
    const known = await askTracker(`${SERVICE}/v3/users/${wearer}`, { headers });
    if (known.status === 200) return stored.setPolarTokens(Id, { accessToken, polarUserId: wearer });
  }
  if (status !== 200) throw new Error(REFUSALS[status] ?? `Polar answered ${status}`);
  const { 'polar-user-id': polarUserId } = registration.read<{ 'polar-user-id': string | number }>();
  await stored.setPolarTokens(Id, { accessToken, polarUserId });
}

/** Ends the connection at Polar too. */
export async function polarDeleteMembership(userId: string) {
  const { accessToken, polarUserId } = await tokensOf(userId);
  await askTracker(`${SERVICE}/v3/users/${polarUserId}`, { method: 'DELETE', headers: headersFor(accessToken) });
  await stored.deleteTokens(userId, 'POLAR');
  forget(userId).catch(Logger.logError);
}

async function forget(userId: string) {
  await stored.deleteAutoSyncActive(userId, 'POLAR');
  await stored.deletePolarStepsActivities(userId);
}

/** What the wearer did since the connection was made, the newest first */
export async function getPolarData(userId: string): Promise<WorkoutCandidate[]> {
  const { accessToken } = await tokensOf(userId);
  const answer = await askTracker(`${SERVICE}/v3/exercises`, { headers: headersFor(accessToken) });
  return answer.status === 204 || answer.status === 401 ? [] : polarWorkouts(answer.read<PolarExercise[]>());
}

/** Polar gives out each day once, in transactions: what it gave stays on this device. */
export async function getPolarSteps(userId: string): Promise<WorkoutCandidate[]> {
  const { accessToken, polarUserId } = await tokensOf(userId);
  const headers = headersFor(accessToken);
  const opened = await askTracker(`${SERVICE}/v3/users/${polarUserId}/activity-transactions`, {
    method: 'POST',
    headers,
  });
  if (opened.status === 401) return [];
  const transaction = opened.status === 204 ? undefined : opened.read<{ 'resource-uri'?: string }>()['resource-uri'];
  if (!transaction) return polarSteps(await stored.getPolarStepsActivities(userId));

  const listing = (await askTracker(transaction, { headers })).read<{ 'activity-log'?: string[] }>();
  const addresses = listing['activity-log'] ?? [];
  const days: PolarStepsCache[string][] = [];
  for (const address of addresses) days.push(readDay(await askTracker(address, { headers })));

  const cache = await stored.getPolarStepsActivities(userId);
  for (const day of days) {
    if (!(cache[day.date]?.['active-steps'] >= day['active-steps'])) cache[day.date] = day;
  }
  await stored.setPolarStepsActivities(userId, cache);
  await askTracker(transaction, { method: 'PUT', headers });
  if (addresses.length === DAYS_AT_ONCE) getPolarSteps(userId).catch(Logger.logError);
  return polarSteps(cache);
}

/** A transaction with a day that couldn't be read must not be committed: it would be lost. */
function readDay(answer: Awaited<ReturnType<typeof askTracker>>) {
  const { date, 'active-steps': steps } = answer.read<Partial<PolarStepsCache[string]>>();
  if (!date || typeof steps !== 'number') throw new Error(`Polar gave no day, but ${answer.status}`);
  return { 'active-steps': steps, date };
}

export async function getUnsyncedPolarData(userId: string, kind: ImportKind = 'workouts') {
  const candidates = await (kind === 'steps' ? getPolarSteps(userId) : getPolarData(userId));
  return withoutKnown(userId, candidates, ACCOUNT_TRACKER);
}

async function tokensOf(userId: string) {
  const tokens = await stored.getPolarTokens(userId);
  if (!tokens?.accessToken) throw missingTokens();
  return tokens;
}
