import type { MapLine } from '../../platform/TrackMap.types';
import type { RunTracks, TrackPoint } from '../../state/model/workouts';

/** Points in a line. Once full it never changes, so that a map draws only what is new. */
const LENGTH = 400;

type Drawn = { color: string; full: MapLine[]; last?: MapLine };
const known = new WeakMap<TrackPoint[], Drawn>();

function linesOf(segment: TrackPoint[], color: string): MapLine[] {
  let drawn = known.get(segment);
  if (drawn?.color !== color) drawn = { color, full: [] };
  known.set(segment, drawn);
  /** Each begins with the last point of the one before. */
  const lineFrom = (start: number) => ({
    color,
    points: segment.slice(start, start + LENGTH + 1).map(({ latitude, longitude }) => ({ latitude, longitude })),
  });
  while (segment.length > (drawn.full.length + 1) * LENGTH) drawn.full.push(lineFrom(drawn.full.length * LENGTH));
  const start = drawn.full.length * LENGTH;
  if (drawn.last?.points.length !== segment.length - start) drawn.last = lineFrom(start);
  return [...drawn.full, drawn.last];
}

/** A track as lines for the map; what hasn't changed since the last time is the same object. */
export const trackLines = (tracks: RunTracks, color: string) =>
  tracks.filter((segment) => segment.length > 1).flatMap((segment) => linesOf(segment, color));
