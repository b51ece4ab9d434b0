import { json, Router } from 'express';
import { elevationAt } from '../drawing/terrain';
import type { Store } from '../store';
import { fitbit } from './fitbit';
import { garmin } from './garmin';
import { links } from './links';
import { map } from './map';
import { media } from './media';
import { polar } from './polar';
import { portal } from './portal';
import { website } from './website';

/** What a picture may have to show; every picture shows all of it. */
const labels = ['Food', 'Fruit', 'Vegetable', 'Salad', 'Drink', 'Water', 'Bicycle', 'Plant', 'Person', 'Footwear'];

/** Stand-ins of the services that the app uses: the same requests, believable answers, no account and no internet. */
export function services(store: Store) {
  const router = Router();
  router.use('/links', links(store));
  router.use('/fitbit', fitbit(store));
  router.use('/garmin', garmin(store));
  router.use('/polar', polar(store));
  router.use('/media', media());
  router.use('/tiles', map());
  router.use('/portal', portal());
  router.use('/website', website());

  router.post('/elevation/v1/bunch/mapzen', json({ limit: '20mb' }), ({ body }, response) => {
    // "52.5,13.4|52.6,13.5" becomes two pairs of numbers. An empty or missing list yields one
    // place without longitude, and a single bad place refuses the whole request, so results always
    // match the places in number and order.
    const places = `${body?.locations ?? ''}`.split('|').map((place) => place.split(',').map(Number));
    const known = places.filter(([latitude, longitude]) => Number.isFinite(latitude) && Number.isFinite(longitude));
    if (known.length < places.length) return response.status(400).json({ error: 'Malformed locations' });
    const results = known.map(([latitude, longitude]) => ({
      elevation: Math.round(elevationAt(latitude, longitude) * 10) / 10,
      location: { lat: latitude, lng: longitude },
    }));
    return response.json({ results, status: 'OK' });
  });

  // The backslash makes the colon a plain character; otherwise the router would read ":annotate"
  // as a parameter.
  router.post('/vision/v1/images\\:annotate', json({ limit: '20mb' }), ({ body }, response) => {
    // Scores fall from 0.97 for the first label to 0.79 for the tenth.
    const labelAnnotations = labels.map((description, i) => ({ description, score: 0.97 - i * 0.02 }));
    response.json({ responses: (body?.requests ?? []).map(() => ({ labelAnnotations })) });
  });
  return router;
}
