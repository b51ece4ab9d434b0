import { defineSecret, defineString } from 'firebase-functions/params';
import { HttpsError } from 'firebase-functions/v2/https';
import { asKey, callable } from './callable';
import { database } from './firebase';
import { authorize, type Consumer } from './oauth';

const garminUrl = defineString('GARMIN_URL', { default: 'https://connectapi.garmin.com' });
const polarUrl = defineString('POLAR_URL', { default: 'https://polarremote.com' });
/** JSON: for each edition, by its name, {"key", "secret"}. */
const garminKeys = defineSecret('GARMIN_KEYS');
/** "<client id>:<client secret>" */
const polarClient = defineSecret('POLAR_CLIENT');

export const getGarminRequestToken = callable<'getGarminRequestToken'>(
  ({ name }) => askGarmin('request_token', name, {}, ''),
  { secrets: [garminKeys] },
);

/** Remembers whose the token is: Garmin sends workouts under it. */
export const getGarminUserAccessToken = callable<'getGarminUserAccessToken'>(
  async ({ oauthToken, oauthVerifier, requestTokenSecret, name }, uid) => {
    const answer = await askGarmin(
      'access_token',
      name,
      { oauth_token: `${oauthToken}`, oauth_verifier: `${oauthVerifier}` },
      `${requestTokenSecret}`,
    );
    const token = asKey(new URLSearchParams(answer).get('oauth_token'));
    await database.ref(`garmin/tokenMapping/${token}`).set(uid);
    return answer;
  },
  { secrets: [garminKeys] },
);

async function askGarmin(operation: string, edition: string, more: Record<string, string>, tokenSecret: string) {
  const keys: Record<string, Consumer | undefined> = JSON.parse(garminKeys.value() || '{}');
  const consumer = keys[edition];
  if (!consumer) throw new HttpsError('failed-precondition', 'This edition has no access to Garmin');
  const url = `${garminUrl.value()}/oauth-service/oauth/${operation}`;
  const authorization = authorize(url, consumer, more, tokenSecret);
  const response = await fetch(url, { method: 'POST', headers: { authorization } });
  if (!response.ok) throw new HttpsError('unavailable', 'Garmin refused the connection');
  return response.text();
}

export const getPolarAccessToken = callable<'getPolarAccessToken'>(
  async ({ code }) => {
    const response = await fetch(`${polarUrl.value()}/v2/oauth2/token`, {
      method: 'POST',
      headers: { authorization: `Basic ${Buffer.from(polarClient.value()).toString('base64')}` },
      body: new URLSearchParams({ grant_type: 'authorization_code', code: `${code}` }),
    });
    if (!response.ok) throw new HttpsError('unavailable', 'Polar refused the connection');
    const { access_token } = (await response.json()) as { access_token: string };
    return { access_token };
  },
  { secrets: [polarClient] },
);
