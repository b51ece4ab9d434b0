/*
 * Keeps links in the store under a random id and hands out addresses that end in it. The app can
 * read a link's contents back by its address, while a browser that opens the address is sent on to
 * the fallback stored in the link's data.
 */
import { randomBytes } from 'node:crypto';
import { json, Router } from 'express';
import type { Store } from '../store';
import { fromJson } from '../tree';

type Link = { channel: string; feature: string; data: Record<string, string> };

/** Stands in for the service that makes short links: the same requests, the same answers. */
export function links(store: Store) {
  const router = Router();
  // Takes a whole address or a bare id, as only the part after the last slash counts.
  const find = (address: unknown) => {
    const id = String(address).split('/').pop() ?? '';
    const link = store.read('links', id);
    return link ? (JSON.parse(JSON.stringify(link)) as Link) : undefined;
  };

  router.post('/v1/url', json(), ({ body, protocol, headers, baseUrl }, response) => {
    const { channel, feature, data } = body;
    const id = randomBytes(6).toString('hex');
    store.commit([{ path: ['links', id], value: fromJson({ channel, feature, data }) }]);
    response.json({ url: `${protocol}://${headers.host}${baseUrl}/${id}` });
  });

  router.get('/v1/url', ({ query }, response) => {
    const link = find(query.url);
    if (link) response.json(link);
    else response.status(404).json({ error: { code: 404, message: 'There is no such link.' } });
  });

  /** Whoever has no app gets to the browser app. */
  router.get('/:id', ({ params }, response) => {
    const address = find(params.id)?.data.$fallback_url ?? '/';
    // An unknown link, or a fallback that isn't a web address, leads to the start page.
    response.redirect(/^https?:/.test(address) ? address : '/');
  });
  return router;
}
