/*
 * Checks the media host against the app's own records of yoga classes and meditations. It starts a
 * server on a free port, asks for the playlist of each stream, compares the sum of its parts with
 * the recorded duration and then fetches a few of those parts. Faults are gathered and compared at
 * the end, so one run names every stream that is wrong.
 */
import { once } from 'node:events';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import express from 'express';
import { RECORDS, type Session } from '../../app/content/mindfulness/mindfulnessSessions';
import { yogaSessions } from '../../app/content/yoga/yogaSessions';
import { media } from './media';

const meditations: Session[] = Object.values(RECORDS).flat();
/**
 * Loops are left out, so their playlists aren't checked here.
 */
const recorded = meditations.filter(({ audioType }) => audioType !== 'loop');
const inLanguage = (duration: Session['duration'], language: 'en' | 'de') =>
  typeof duration === 'object' ? duration[language] : duration;

/** Every stream with the seconds that its record promises */
const streams = new Map<string, number | undefined>([
  ...Object.values(yogaSessions)
    .flat()
    .flatMap(({ videoPath, duration }) => Object.values(videoPath).map((path) => [path, duration] as const)),
  ...recorded.flatMap(({ videoPath, duration }) => [
    [videoPath.default, inLanguage(duration, 'en')] as const,
    ...(videoPath.de ? [[videoPath.de, inLanguage(duration, 'de')] as const] : []),
  ]),
  ...recorded.flatMap(({ videoPath_short, duration_short }) =>
    videoPath_short ? [[videoPath_short.default, duration_short] as const] : [],
  ),
]);

let server: Server;
beforeAll(async () => {
  server = express().use('/media', media()).listen(0);
  // The port is known only once the server listens, and `ask` needs it.
  await once(server, 'listening');
});
afterAll(() => server.close());

/** Addresses in a playlist are meant from where it lies. */
const ask = (path: string | URL, headers?: Record<string, string>) =>
  fetch(new URL(path, `http://localhost:${(server.address() as AddressInfo).port}/media/`), { headers });

test('each class and each recording can be played, and is as long as its record says', async () => {
  const faults: string[] = [];
  // A record without a duration counts as 0 seconds, so a playlist of any real length is then
  // reported.
  for (const [path, seconds = 0] of streams) {
    const response = await ask(path);
    const playlist = await response.text();
    const lengths = [...playlist.matchAll(/#EXTINF:([\d.]+)/g)].map(([, length]) => Number(length));
    const total = lengths.reduce((sum, length) => sum + length, 0);
    if (Math.abs(total - seconds) > 0.5) faults.push(`${path} takes ${total} s, not ${seconds}`);
    // Finds the addresses in `URI="…"` attributes and the lines that are neither empty nor begin
    // with "#".
    const parts = playlist.match(/(?<=URI=")[^"]+|^[^#\s].*$/gm) ?? [];
    // The first two and the last stand for the rest; the Set drops repeats in short playlists.
    // Asking for 100 bytes avoids loading whole segments.
    for (const part of new Set([...parts.slice(0, 2), ...parts.slice(-1)])) {
      const { ok, status } = await ask(new URL(part, response.url), { range: 'bytes=0-99' });
      if (!ok) faults.push(`${path}: ${part} answers ${status}`);
    }
  }
  expect(faults).toEqual([]);
});

test('what was never recorded is not there', async () => {
  expect((await ask('001-beginners/01-basics/hls-fr/01-basics640.m3u8')).status).toBe(404);
  // Plain objects inherit `constructor`, so a lookup by name alone could find something for it.
  expect((await ask('yoga/de/constructor.m4s')).status).toBe(404);
});
