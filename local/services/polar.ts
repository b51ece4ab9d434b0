/*
 * Plays Polar's sign-in by code and the parts of its interface that need a registered wearer. The
 * sign-in page gives a code, the code is traded for a token, and the token must register its
 * wearer before exercises or steps are given out. Steps are taken in transactions: opening one
 * names the newest finished day, reading lists the days up to it, and only the final PUT moves
 * `seenUntil` forward. A transaction is never stored itself, as its id is simply that date.
 */
import { json, type Request, Router, urlencoded } from 'express';
import type { Store } from '../store';
import { type Sport, trackedDays, type Wearer, wearers } from './days';
import { answer, isOurApp, signInPage } from './signInPage';
import { bearer, tokens } from './tokens';

/** A wearer whom the app has registered; `seenUntil` is the last day that it has taken. */
type Registration = { memberId: string; seenUntil?: string };

const names: Record<Sport, string> = {
  run: 'RUNNING',
  ride: 'ROAD_BIKING',
  swim: 'POOL_SWIMMING',
  hike: 'HIKING',
  yoga: 'YOGA',
  strength: 'STRENGTH_TRAINING',
};
const DAYS = 28;

/** Polar's sign-in page and AccessLink, as far as the app uses them */
export function polar(store: Store) {
  const router = Router();
  // Codes and grants are found by random keys that lead to a wearer; registrations are kept under
  // the wearer's own name, so there is one for each wearer, whatever token is used.
  const codes = tokens(store, 'polar-codes');
  const grants = tokens(store, 'polar');
  const registrations = tokens(store, 'polar-registrations');
  const wearerOf = ({ headers }: Request) => grants.find(bearer(headers.authorization))?.wearer;
  const registrationOf = (wearer: Wearer) => registrations.find<Registration>(wearer);
  const addressOf = ({ protocol, headers, baseUrl }: Request) => `${protocol}://${headers.host}${baseUrl}`;

  router.get('/oauth2/authorization', (request, response) => {
    const address = `${request.query.redirect_uri}`;
    if (!isOurApp(address, request)) return response.status(400).send('This is not an address of the app');
    const answerFor = (wearer: string | null) =>
      `${address}?${answer(request, wearer ? { code: codes.create({ wearer }) } : { error: 'access_denied' })}`;
    return response.send(signInPage('Polar Flow', answerFor));
  });

  router.post('/v2/oauth2/token', urlencoded(), ({ body, headers }, response) => {
    const grant = codes.find(body?.code);
    if (!headers.authorization?.startsWith('Basic ')) return response.status(401).json({ error: 'invalid_client' });
    if (!grant || body.grant_type !== 'authorization_code')
      return response.status(400).json({ error: 'invalid_grant' });
    // A code works once; the next request with it gets `invalid_grant`.
    codes.set(body.code, null);
    const access_token = grants.create({ wearer: grant.wearer });
    return response.json({ access_token, token_type: 'bearer', expires_in: 315_359_999, x_user_id: grant.wearer });
  });

  router.post('/v3/users', json(), (request, response) => {
    const wearer = wearerOf(request);
    if (!wearer) return response.status(401).end();
    const memberId = `${request.body?.['member-id']}`;
    // A member id may belong to one wearer only, and a wearer to one member id, so both are
    // checked before anything is written.
    const isTaken = (Object.keys(wearers) as Wearer[]).some((other) => registrationOf(other)?.memberId === memberId);
    if (isTaken || registrationOf(wearer))
      return response.status(409).json({ error: { message: 'Already registered' } });
    registrations.set(wearer, { memberId });
    return response.json({
      'polar-user-id': wearer,
      'member-id': memberId,
      'registration-date': new Date().toISOString(),
    });
  });

  router.get('/v3/users/:user', (request, response) => {
    const wearer = wearerOf(request);
    // Without a valid token the wearer is undefined, which equals no user in a path, so this
    // covers that case too.
    if (wearer !== request.params.user) return response.status(401).end();
    const registration = registrationOf(wearer);
    if (!registration) return response.status(204).end();
    return response.json({ 'polar-user-id': wearer, 'member-id': registration.memberId });
  });

  router.delete('/v3/users/:user', (request, response) => {
    const wearer = wearerOf(request);
    if (wearer !== request.params.user) return response.status(401).end();
    // This forgets `seenUntil` as well: after a new registration all 28 days are offered again.
    // The token stays valid.
    registrations.set(wearer, null);
    return response.status(204).end();
  });

  router.get('/v3/exercises', (request, response) => {
    const wearer = wearerOf(request);
    if (!wearer || !registrationOf(wearer)) return response.status(401).end();
    const exercises = trackedDays(wearer, DAYS).flatMap((day) => day.activities);
    return response.json(
      exercises.map(({ sport, start, minutes, km }) => ({
        id: `${start.getTime()}`,
        start_time: start.toISOString(),
        duration: `PT${Math.floor(minutes / 60)}H${minutes % 60}M0S`,
        detailed_sport_info: names[sport],
        ...(km && { distance: Math.round(km * 1000) }),
      })),
    );
  });

  // Steps come in transactions: what was committed is not offered again.

  const unseen = (wearer: Wearer) =>
    trackedDays(wearer, DAYS).filter(({ date }) => date > (registrationOf(wearer)?.seenUntil ?? ''));
  const transactions = '/v3/users/:user/activity-transactions';

  // Has to stand before the transaction routes, which take the user from the path without asking
  // again whether the token belongs to it.
  router.use(transactions, (request: Request<{ user: string }>, response, next) => {
    const wearer = wearerOf(request);
    if (wearer && wearer === request.params.user && registrationOf(wearer)) next();
    else response.status(401).end();
  });
  router.post(transactions, (request, response) => {
    const wearer = request.params.user as Wearer;
    // Today goes on, and is only taken once it is over.
    const [newest] = unseen(wearer).slice(1);
    if (!newest) return response.status(204).end();
    // Later requests carry this date in their path and need nothing else to know which days are
    // meant.
    const uri = `${addressOf(request)}/v3/users/${wearer}/activity-transactions/${newest.date}`;
    return response.status(201).json({ 'transaction-id': newest.date, 'resource-uri': uri });
  });
  router.get(`${transactions}/:until`, (request, response) => {
    const { user, until } = request.params;
    // Worked out afresh, so a day that ends after the transaction was opened isn't slipped in.
    const days = unseen(user as Wearer).filter(({ date }) => date <= until);
    const uri = `${addressOf(request)}/v3/users/${user}/activity-transactions/${until}/activities`;
    response.json({ 'activity-log': days.map(({ date }) => `${uri}/${date}`) });
  });
  router.get(`${transactions}/:until/activities/:date`, ({ params }, response) => {
    // Days already committed are no longer among the unseen ones and give 404, so they must be
    // read before the PUT.
    const day = unseen(params.user as Wearer).find(({ date }) => date === params.date);
    if (!day) return response.status(404).end();
    return response.json({ id: day.date, date: day.date, 'active-steps': day.steps });
  });
  router.put(`${transactions}/:until`, ({ params }, response) => {
    // The old registration is spread first, because `set` gets the whole entry and the member id
    // would be missing from it otherwise.
    registrations.set(params.user, { ...registrationOf(params.user as Wearer), seenUntil: params.until });
    response.end();
  });
  return router;
}
