/*
 * Plays Garmin's three-step sign-in and then delivers the wearer's days by itself. A signed
 * request gets a request token, the page at `/oauthConfirm` leads to `/chosen`, which notes the
 * wearer and a verifier on that token, and a second signed request trades both for an access
 * token. Once the backend has written that token into `garmin/tokenMapping`, `sendGarminDays`
 * finds the wearer by it and writes activities and daily steps under the member's id. The store
 * carries the state between these steps, so they work only in this order.
 */
import { type Request, Router } from 'express';
import { sign } from '../../cloud/functions/oauth';
import type { GarminActivity, GarminDay } from '../../common/records';
import type { Database } from '../database';
import type { Store } from '../store';
import type { Tree, Write } from '../tree';
import { changesAt } from '../triggers';
import { type Sport, trackedDays, type Wearer } from './days';
import { isOurApp, signInPage } from './signInPage';
import { tokens } from './tokens';

const names: Record<Sport, string> = {
  run: 'RUNNING',
  ride: 'ROAD_BIKING',
  swim: 'LAP_SWIMMING',
  hike: 'HIKING',
  yoga: 'YOGA',
  strength: 'STRENGTH_TRAINING',
};
const DAYS = 28;

/**
 * Begins with the secret alone. Verifier and wearer are added when someone is chosen, and the
 * whole entry goes when it is traded for an access token.
 */
type RequestToken = { secret: string; verifier?: string; wearer?: string };

/** Garmin's sign-in by OAuth 1.0a. Its data aren't asked for: it sends them, see `sendGarminDays`. */
export function garmin(store: Store) {
  const router = Router();
  const requested = tokens(store, 'garmin-requests');
  const granted = tokens(store, 'garmin');

  router.post('/oauth-service/oauth/:kind', (request, response) => {
    // The signature is taken out because it can't be part of what it signs; the other parameters
    // go into the calculation.
    const { oauth_signature, ...parameters } = readAuthorization(request.headers.authorization);
    const token = requested.find<RequestToken>(parameters.oauth_token);
    const { protocol, headers, originalUrl } = request;
    const address = `${protocol}://${headers.host}${originalUrl}`;
    // The first request has no token yet and is signed with an empty token secret. The second must
    // use the secret handed out with the request token, which ties the two together.
    if (oauth_signature !== sign(address, parameters, 'local', token?.secret ?? '')) {
      return response.status(401).send('Invalid signature');
    }
    const secret = `secret-${parameters.oauth_nonce}`;
    if (request.params.kind === 'request_token') {
      const oauth_token = requested.create({ secret });
      return response.send(`${new URLSearchParams({ oauth_token, oauth_token_secret: secret })}`);
    }
    // The check for a missing verifier comes first: without it, a token that nobody has confirmed
    // would match a request that leaves out the verifier, as both are undefined.
    if (!token?.verifier || token.verifier !== parameters.oauth_verifier)
      return response.status(401).send('Not allowed');
    // A request token works once. A second try finds no entry and is refused.
    requested.set(parameters.oauth_token, null);
    const oauth_token = granted.create({ wearer: token.wearer });
    return response.send(`${new URLSearchParams({ oauth_token, oauth_token_secret: secret })}`);
  });

  router.get('/oauthConfirm', (request, response) => {
    const oauth_token = `${request.query.oauth_token}`;
    const token = requested.find<RequestToken>(oauth_token);
    const address = returnAddress(request);
    if (!token || !address) return response.status(400).send('This sign-in is not known');
    const { baseUrl } = request;
    // Choosing leads to `/chosen` below and not straight to the app, because the wearer has to be
    // stored before the app returns with the verifier. A refusal travels as an empty wearer.
    const choose = (wearer: string | null) =>
      `${baseUrl}/chosen?${new URLSearchParams({ oauth_token, wearer: wearer ?? '', address })}`;
    return response.send(signInPage('Garmin Connect', choose));
  });
  router.get('/chosen', (request, response) => {
    const { oauth_token, wearer, address } = request.query;
    const token = requested.find<RequestToken>(oauth_token);
    // The address went through the browser as a parameter, so it is checked again before the
    // redirect.
    if (!token || !isOurApp(`${address}`, request)) return response.status(400).send('This sign-in is not known');
    // After a refusal the app gets the text "null" as verifier while the token keeps none, so an
    // attempt to trade it ends in 401.
    const verifier = wearer ? `verifier-${Date.now()}` : 'null';
    if (wearer) requested.set(`${oauth_token}`, { ...token, wearer, verifier });
    return response.redirect(
      `${address}?${new URLSearchParams({ oauth_token: `${oauth_token}`, oauth_verifier: verifier })}`,
    );
  });
  return router;
}

/** Where Garmin is told to return to; else to the browser app, or the app on the phone that asks. */
function returnAddress(request: Request) {
  // A callback in the request wins over the usual address, but either one has to pass `isOurApp`;
  // null makes the caller answer 400.
  const { oauth_callback } = request.query;
  const isPhone = /\b(Android|iPhone|iPad)\b/.test(request.headers['user-agent'] ?? '');
  const scheme = process.env.EDITION === 'halvero' ? 'halvero' : 'pulsaro';
  const usual = isPhone ? `${scheme}://open` : `${request.protocol}://${request.headers.host}/`;
  const address = oauth_callback ? `${oauth_callback}` : usual;
  return isOurApp(address, request) ? address : null;
}

/**
 * Reads pairs such as `oauth_token="a%2Fb"` into { oauth_token: 'a/b' }. Without a header the
 * result is empty, so the signature is undefined and the request is refused.
 */
const readAuthorization = (authorization = ''): Record<string, string> =>
  Object.fromEntries(
    [...authorization.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value]) => [name, decodeURIComponent(value)]),
  );

/** Garmin sends a member's days as soon as we know whose they are, and the backend keeps them. */
export function sendGarminDays(store: Store, database: Database, before: Tree, after: Tree, writes: Write[]) {
  for (const { path, kind, delta: uid } of changesAt(['garmin', 'tokenMapping', '{token}'], before, after, writes)) {
    // Only a new mapping counts, not a changed or removed one. `path[2]` is the token itself, and
    // a token that this service never gave out is passed over.
    const grant = kind === 'created' && tokens(store, 'garmin').find(path[2]);
    if (!grant) continue;
    const { activities, dailies } = daysOf(grant.wearer);
    database.write('admin', [
      { path: ['garmin', 'activities', `${uid}`], json: activities },
      { path: ['garmin', 'dailiesV2', `${uid}`], json: dailies },
    ]);
  }
}

/**
 * Activities are keyed by their start in milliseconds and days by their date, so sending the same
 * days again replaces entries instead of doubling them. Units change on the way: 45 minutes become
 * 2700 seconds, 9.5 km become 9500 metres.
 */
function daysOf(wearer: Wearer) {
  const days = trackedDays(wearer, DAYS);
  const activities: Record<string, GarminActivity> = {};
  const dailies: Record<string, GarminDay> = {};
  for (const { date, steps, activities: done } of days) {
    dailies[date] = { calendarDate: date, steps };
    for (const { sport, start, minutes, km, climb } of done) {
      activities[`${start.getTime()}`] = {
        activityType: names[sport],
        durationInSeconds: minutes * 60,
        startTimeInSeconds: start.getTime() / 1000,
        ...(km && { distanceInMeters: km * 1000 }),
        ...(climb && { totalElevationGainInMeters: climb }),
      };
    }
  }
  return { activities, dailies };
}
