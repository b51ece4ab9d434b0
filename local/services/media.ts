import { join } from 'node:path';
import express, { Router } from 'express';

const PART_SECONDS = 12;
const PARTS = 15;

/** Every class, meditation and exercise is the same three calm minutes: one short part, again and again. */
export function media() {
  const router = Router();
  router.get('/{*path}', ({ path, baseUrl }, response, next) => {
    if (!path.endsWith('.m3u8')) return next();
    const part = [`#EXTINF:${PART_SECONDS},`, `${baseUrl}/part.m4s`, '#EXT-X-DISCONTINUITY'];
    const head = ['#EXTM3U', '#EXT-X-VERSION:7', `#EXT-X-TARGETDURATION:${PART_SECONDS}`, '#EXT-X-PLAYLIST-TYPE:VOD'];
    const parts = Array.from({ length: PARTS }, () => part).flat();
    const list = [...head, `#EXT-X-MAP:URI="${baseUrl}/start.mp4"`, ...parts.slice(0, -1), '#EXT-X-ENDLIST', ''];
    return response.type('application/vnd.apple.mpegurl').send(list.join('\n'));
  });
  router.use(express.static(join('local', 'services', 'stream'), { index: false }));
  return router;
}
