/*
 * Plays Fitbit's implicit sign-in and the two lists that are read with the token it gives. The
 * sign-in page leads back to the app with a token in the address, and the store keeps which wearer
 * it belongs to. Each list looks up that wearer from the bearer token, answers 401 if there is
 * none, and turns the days of `trackedDays` into Fitbit's fields. Revoking a token removes its
 * wearer, after which both lists refuse it.
 */
import { json, type Request, Router } from 'express';
import type { Store } from '../store';
import { type Sport, trackedDays } from './days';
import { answer, isOurApp, signInPage } from './signInPage';
import { bearer, tokens } from './tokens';

/** Fitbit translates sports into the request's language, which the app always sets to German. */
const names: Record<Sport, string> = {
  run: 'Laufen',
  ride: 'Radfahren',
  swim: 'Schwimmen',
  hike: 'Wandern',
  yoga: 'Yoga',
  strength: 'Krafttraining',
};
const YEAR_SECONDS = 31_536_000;
const MOST_DAYS = 60;

/** Fitbit's sign-in page and web interface, as far as the app uses them */
export function fitbit(store: Store) {
  const router = Router();
  const grants = tokens(store, 'fitbit');
  const wearerOf = ({ headers }: Request) => grants.find(bearer(headers.authorization))?.wearer;
  const refusal = { success: false, errors: [{ errorType: 'invalid_token', message: 'Access token invalid' }] };

  router.get('/oauth2/authorize', (request, response) => {
    const address = `${request.query.redirect_uri}`;
    if (!isOurApp(address, request)) return response.status(400).send('This is not an address of the app');
    // Both answers go behind "#", which browsers keep to themselves, so the token reaches the app
    // without being sent to a server.
    const answerFor = (wearer: string | null) => {
      if (!wearer) return `${address}#${answer(request, { error: 'access_denied' })}`;
      const access_token = grants.create({ wearer });
      const fields = {
        access_token,
        user_id: wearer,
        scope: 'activity',
        token_type: 'Bearer',
        expires_in: `${YEAR_SECONDS}`,
      };
      return `${address}#${answer(request, fields)}`;
    };
    return response.send(signInPage('Fitbit', answerFor));
  });

  // The body is read as JSON whatever its content type, since a request that sends plain text
  // would otherwise arrive without a token.
  router.delete('/oauth2/revoke', json({ type: () => true }), ({ body }, response) => {
    grants.set(`${body?.token}`, null);
    response.json({});
  });

  router.get('/1/user/-/activities/list.json', (request, response) => {
    const wearer = wearerOf(request);
    if (!wearer) return response.status(401).json(refusal);
    const { afterDate = '', limit = 20 } = request.query;
    // The days come newest first, so the limit drops the oldest activities. `afterDate` itself is
    // left out, and without one every day passes. A distance or climb of 0 adds no field at all.
    const activities = trackedDays(wearer, MOST_DAYS)
      .filter(({ date }) => date > `${afterDate}`)
      .flatMap((day) => day.activities)
      .slice(0, Number(limit))
      .map(({ sport, start, minutes, km, climb }) => ({
        logId: start.getTime(),
        activityName: names[sport],
        startTime: start.toISOString(),
        duration: minutes * 60_000,
        ...(km && { distance: km, distanceUnit: 'Kilometer' }),
        ...(climb && { elevationGain: climb }),
      }));
    return response.json({ activities, pagination: { limit: Number(limit), next: '', offset: 0, sort: 'desc' } });
  });

  router.get('/1/user/-/activities/steps/date/:from/:until', (request, response) => {
    const wearer = wearerOf(request);
    if (!wearer) return response.status(401).json(refusal);
    const { from, until } = request.params;
    // Both ends count. The path ends in ".json", which the router leaves on `until` and which has
    // to go before the comparison. The answer is turned round to begin with the oldest day.
    const days = trackedDays(wearer, MOST_DAYS).filter(
      ({ date }) => date >= from && date <= until.replace('.json', ''),
    );
    return response.json({
      'activities-steps': days.reverse().map(({ date, steps }) => ({ dateTime: date, value: `${steps}` })),
    });
  });
  return router;
}
