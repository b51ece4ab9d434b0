import { subDays } from 'date-fns/subDays';
import { createUserWithEmailAndPassword } from 'firebase/auth';
import { get, orderByChild, query, ref, startAt } from 'firebase/database';
import { httpsCallable } from 'firebase/functions';
import { startTestBackend } from '../testing';
import { dateOf } from './days';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

const RETURN = 'pulsaro://open';
/**
 * Redirects aren't followed, because the tests read the address they lead to, which may belong to
 * the app and not to a web server. A full address in `path` replaces the backend's own.
 */
const ask = (path: string, options?: RequestInit) =>
  fetch(new URL(path, backend.address), { redirect: 'manual', ...options });
const json = async (path: string, options?: RequestInit) => (await ask(path, options)).json();
/** Follows the button of a sign-in page. */
async function choose(path: string, label: string) {
  const page = await (await ask(path)).text();
  // Looks for the link whose text begins with the label. If there is none, `address` is undefined
  // and the next line throws, which fails the test.
  const [, address] = new RegExp(`href="([^"]+)">${label}`).exec(page) ?? [];
  // In the page's HTML an "&" is written as "&amp;", which a browser would turn back by itself.
  return address.replaceAll('&amp;', '&');
}
const dayAgo = (days: number) => dateOf(subDays(new Date(), days));

/**
 * Signs up a new account on a phone of its own and returns what the tests need: its id, its
 * database and a way to call functions under its name.
 */
async function member(name: string) {
  const { connection } = backend.newPhone();
  const { user } = await createUserWithEmailAndPassword(connection.auth, `${name}@pulsaro.example`, 'secret');
  const call = async <Answer>(name: string, input: object) =>
    (await httpsCallable<object, Answer>(connection.functions, name)(input)).data;
  return { uid: user.uid, database: connection.database, call };
}

test('Fitbit: from its sign-in page to the days, until the access is taken back', async () => {
  const asked = new URLSearchParams({ redirect_uri: RETURN, response_type: 'token', state: 'mine' });
  const signIn = `/fitbit/oauth2/authorize?${asked}`;
  expect(await choose(signIn, 'Don’t allow')).toBe(`${RETURN}#error=access_denied&state=mine`);
  const answer = new URL(await choose(signIn, 'Morgan'));
  // The token comes in the fragment, whose leading "#" has to go before it can be read as
  // parameters.
  const token = new URLSearchParams(answer.hash.slice(1)).get('access_token');
  const headers = { authorization: `Bearer ${token}` };

  const list = `/fitbit/1/user/-/activities/list.json?offset=0&sort=desc&limit=50&afterDate=${dayAgo(14)}`;
  const { activities } = await json(list, { headers });
  // Some days have no activity, so the test asks only for a few within the 14 days after
  // `afterDate`.
  expect(activities.length).toBeGreaterThan(2);
  for (const { duration, activityName } of activities) {
    expect(duration).toBeGreaterThanOrEqual(20 * 60_000);
    expect(activityName).toMatch(/Laufen|Yoga|Krafttraining/);
  }
  // Both ends count, so 15 days ago until yesterday makes 15 entries, the oldest first. Today is
  // left out because its steps may still have fewer than four digits.
  const steps = await json(`/fitbit/1/user/-/activities/steps/date/${dayAgo(15)}/${dayAgo(1)}.json`, { headers });
  expect(steps['activities-steps']).toHaveLength(15);
  expect(steps['activities-steps'][0]).toEqual({ dateTime: dayAgo(15), value: expect.stringMatching(/^\d{4,5}$/) });

  // fetch labels a text body as plain text, so this also shows that revoking doesn't depend on the
  // content type.
  await ask('/fitbit/oauth2/revoke', { method: 'DELETE', body: JSON.stringify({ token }) });
  expect((await ask(list, { headers })).status).toBe(401);
  expect((await ask('/fitbit/oauth2/authorize?redirect_uri=https://elsewhere.example')).status).toBe(400);
});

test('Garmin: connected through our functions, it sends the member’s days', async () => {
  const { uid, database, call } = await member('ann');
  const name = 'Pulsaro';
  const requested = new URLSearchParams(await call<string>('getGarminRequestToken', { name }));
  const confirm = `/garmin/oauthConfirm?oauth_token=${requested.get('oauth_token')}&oauth_callback=${RETURN}`;
  // `choose` gives the address of `/chosen`; asking for it stores the wearer and answers with the
  // redirect that holds token and verifier.
  const chosen = await ask(await choose(confirm, 'Robin'));
  const { searchParams } = new URL(chosen.headers.get('location') ?? '');
  const granted = await call<string>('getGarminUserAccessToken', {
    oauthToken: searchParams.get('oauth_token'),
    oauthVerifier: searchParams.get('oauth_verifier'),
    requestTokenSecret: requested.get('oauth_token_secret'),
    name,
  });
  const token = new URLSearchParams(granted).get('oauth_token');
  // This entry is what sets off the delivery of the days that are read next.
  expect((await get(ref(database, `garmin/tokenMapping/${token}`))).val()).toBe(uid);
  const days = query(ref(database, `garmin/dailiesV2/${uid}`), orderByChild('calendarDate'), startAt(dayAgo(13)));
  // From 13 days ago until today, both included, makes 14 of the 28 days that were sent.
  expect((await get(days)).size).toBe(14);
  expect((await get(ref(database, `garmin/activities/${uid}`))).size).toBeGreaterThan(5);
});

test('Polar: registered once, with exercises, and steps that are given out once', async () => {
  const { call } = await member('bea');
  const signIn = `/polar/oauth2/authorization?${new URLSearchParams({ redirect_uri: RETURN, response_type: 'code' })}`;
  const code = new URL(await choose(signIn, 'Robin')).searchParams.get('code');
  const { access_token } = await call<{ access_token: string }>('getPolarAccessToken', { code });
  const headers = { authorization: `Bearer ${access_token}`, 'content-type': 'application/json' };
  const register = () => ask('/polar/v3/users', { method: 'POST', headers, body: '{"member-id":"bea"}' });
  const { 'polar-user-id': user } = (await (await register()).json()) as Record<string, string>;
  // The same wearer can't be registered twice, not even with the same member id.
  expect((await register()).status).toBe(409);

  const exercises = await json('/polar/v3/exercises', { headers });
  expect(exercises[0]).toMatchObject({ duration: expect.stringMatching(/^PT\d+H\d+M0S$/) });
  const open = () => ask(`/polar/v3/users/${user}/activity-transactions`, { method: 'POST', headers });
  const { 'resource-uri': transaction } = (await (await open()).json()) as Record<string, string>;
  const { 'activity-log': days } = await json(transaction, { headers });
  // 28 days are tracked, and today isn't offered yet.
  expect(days).toHaveLength(27);
  expect(await json(days[0], { headers })).toMatchObject({ 'active-steps': expect.any(Number) });
  await ask(transaction, { method: 'PUT', headers });
  // After the commit only today is unseen, so there is nothing to open a transaction for.
  expect((await open()).status).toBe(204);
});

test('heights fit together, and every place of the world has one', async () => {
  // Neighbouring places lie 0.0001 degrees of latitude apart, about 11 m, so heights that differ
  // by 3 m or more would mean a jump in the terrain.
  const locations = Array.from({ length: 500 }, (_, i) => `${52.5 + i / 10_000},13.4`).join('|');
  const body = JSON.stringify({ locations });
  const headers = { 'content-type': 'application/json' };
  const { results } = await json('/elevation/v1/bunch/mapzen', { method: 'POST', headers, body });
  const heights: number[] = results.map(({ elevation }: { elevation: number }) => elevation);
  expect(heights).toHaveLength(500);
  expect(Math.min(...heights)).toBeGreaterThan(0);
  // `slice(1)` shifts the list by one, so `heights[i]` is the place before `height`.
  const steps = heights.slice(1).map((height, i) => Math.abs(height - heights[i]));
  expect(Math.max(...steps)).toBeLessThan(3);
});

test('maps are pictures', async () => {
  const tile = Buffer.from(await (await ask('/tiles/14/8802/5373.png')).arrayBuffer());
  // Bytes 1 to 3 of every PNG file spell its name.
  expect(tile.subarray(1, 4).toString()).toBe('PNG');
  expect((await ask('/tiles/2/9/9.png')).status).toBe(404);
});
