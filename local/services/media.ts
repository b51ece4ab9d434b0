/*
 * Serves yoga streams that are put together on request, and the files of the meditations. The
 * routes go from special to general: whatever none of them knows falls through to the static
 * folder.
 */
import { join } from 'node:path';
import express, { Router } from 'express';
import { playlistOf, segmentOf, start, steps } from '../../cloud/hosting/streams';

const PLAYLIST = 'application/vnd.apple.mpegurl';

/** The host of all yoga classes and meditations, which puts the classes together while it answers */
export function media() {
  const router = Router();
  router.get('/yoga/start.mp4', (_request, response) => response.type('mp4').send(start()));
  router.get('/yoga/:language/:step.m4s', ({ params: { language, step } }, response, next) => {
    // Steps and languages outside the known ones are passed on, and end as 404 if no file has that
    // path.
    if (!steps.includes(step) || (language !== 'de' && language !== 'en')) return next();
    return response.type('video/iso.segment').set('cache-control', 'max-age=86400').send(segmentOf(step, language));
  });
  router.get('/{*path}', ({ path }, response, next) => {
    const playlist = playlistOf(decodeURI(path.slice(1)));
    return playlist ? response.type(PLAYLIST).send(playlist) : next();
  });
  router.use(express.static(join('media', 'meditation'), { index: false }));
  return router;
}
