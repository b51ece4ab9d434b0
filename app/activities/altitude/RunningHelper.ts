import { Logger } from '../../core/Logger';
import { outsideService } from '../../core/outsideService';
import { withTimeLimit } from '../../core/withTimeLimit';
import type { RunTracks, TrackPoint } from '../../state/model/workouts';

type Elevation = { elevation?: number | null; accuracy?: number };

const SERVICE = outsideService(process.env.EXPO_PUBLIC_ELEVATION_SERVICE, 'elevation');
/** A synchronisation waits for the answer. */
const TIME_LIMIT_MS = 20_000;

/** How many points of a track may lack a height */
const MISSING_ELEVATION_LIMIT = 20;
const ELEVATION_ACCURACY_LIMIT = 35;
/** In points */
const SMOOTHING_WINDOW = 11;

/** 0 is what the service says of places that it doesn't know. */
const isMissing = ({ elevation }: Elevation) => !elevation;
const isInexact = ({ accuracy = 0 }: Elevation) => accuracy > ELEVATION_ACCURACY_LIMIT;

/**
 * Asks for the height of the ground below a track, since phones only guess theirs. Every point gets `altitudeOptimized`;
 * the result's `altitudeOptimized` is the climb of the whole track in metres, or -1, without tracks, when any of it
 * could not be found out.
 */
export async function optimizeAltitude(track: RunTracks): Promise<{ tracks: RunTracks; altitudeOptimized: number }> {
  if (!SERVICE) return { tracks: [], altitudeOptimized: -1 };
  try {
    const tracks = track.filter((segment) => segment.length > 0);
    let missing = 0;
    let climb = 0;
    for (const segment of tracks) {
      const found = await askForElevations(segment);
      missing += found.filter(isMissing).length;
      if (missing > MISSING_ELEVATION_LIMIT) throw new Error('too many unknown locations');
      const heights = smoothed(cleaned(found));
      heights.forEach((height, i) => {
        segment[i].altitudeOptimized = height;
        if (i > 0) climb += Math.max(height - heights[i - 1], 0);
      });
    }
    return { tracks, altitudeOptimized: climb };
  } catch (error) {
    Logger.logError(
      `Error in RunningHelper/optimizeAltitude. Error: ${error instanceof Error ? error.message : error}`,
    );
    return { tracks: [], altitudeOptimized: -1 };
  }
}

async function askForElevations(segment: TrackPoint[]): Promise<Elevation[]> {
  const locations = segment.map(({ latitude, longitude }) => `${latitude},${longitude}`).join('|');
  const { results } = await withTimeLimit(TIME_LIMIT_MS, async (signal): Promise<{ results?: Elevation[] }> => {
    const response = await fetch(`${SERVICE}/v1/bunch/mapzen`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ locations }),
      signal,
    });
    return response.json();
  });
  if (!results?.length) throw new Error('no elevations');
  if (results.length > segment.length) throw new Error('more elevations than points');
  return results;
}

/** What is unknown or inexact takes the height of its neighbour. */
function cleaned(found: Elevation[]) {
  const heights: number[] = [];
  for (const [i, entry] of found.entries()) {
    const neighbour = () => (i > 0 ? heights[i - 1] : firstGood(found));
    const height = isMissing(entry) || isInexact(entry) ? neighbour() : (entry.elevation as number);
    heights.push(Math.max(height, 0));
  }
  return heights;
}

function firstGood(found: Elevation[]) {
  const good = found.slice(1).find((entry) => !isMissing(entry) && !isInexact(entry));
  if (!good) throw new Error('no usable elevation');
  return good.elevation as number;
}

/** Takes back every step up or down that the ground soon undoes. */
function smoothed(heights: number[]) {
  const h = [...heights];
  const beforeLast = h.length - 2;
  const steps = Array.from({ length: SMOOTHING_WINDOW }, (_, i) => i + 1);
  /** Whether `other` lies at or beyond `height`, against the direction of the step */
  const isBack = (step: number, other: number, height: number) => (step > 0 ? other <= height : other >= height);

  const first = h[1] - h[0];
  if (first && steps.some((k) => k > 1 && k <= beforeLast && isBack(first, h[k], h[1]))) h[0] = h[1];

  for (let i = 1; i < h.length; i++) {
    const step = h[i] - h[i - 1];
    const isUndone = (j: number) => {
      if (i + j <= beforeLast) return isBack(step, h[i + j], h[i - 1]);
      // Too few points follow near the end, so those before have to tell.
      const earlier = i + j - SMOOTHING_WINDOW - 2;
      return earlier >= 0 && isBack(step, h[i], h[earlier]);
    };
    if (step && steps.some(isUndone)) h[i] = h[i - 1];
  }
  return h;
}

/** Drops the points that a segment has more than once. */
export function trimRun<Details extends { tracks: RunTracks }>(details: Details): Details {
  details.tracks = details.tracks.map((segment) => {
    const known = new Set<string>();
    return segment.filter((point) => {
      const text = JSON.stringify(point);
      return !known.has(text) && known.add(text);
    });
  });
  return details;
}
