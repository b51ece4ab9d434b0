/*
 * Tests the correction of heights and the removal of repeated positions without a network. A
 * replaced fetch notes what was asked and answers from a queue, one reply for each segment in
 * order. The helper corrected builds segments as long as their replies and returns the heights
 * with the climb, where -1 stands for a failure.
 */
import { optimizeAltitude, trimRun } from './RunningHelper';

/**
 * An undefined reply is an answer without results, and a null elevation is a place whose height is
 * unknown.
 */
type Reply = { elevation?: number | null; accuracy?: number }[] | undefined;

const asked: string[] = [];
let replies: Reply[] = [];

beforeEach(() => {
  asked.length = 0;
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Set again before each test, so a test may put in a fetch of its own without disturbing the
  // next.
  globalThis.fetch = async (_address, request) => {
    asked.push(JSON.parse(String(request?.body)).locations);
    const results = replies.shift();
    return { json: async () => ({ results }) } as Response;
  };
});

const times = (count: number, value: number) => Array<number>(count).fill(value);
/**
 * Each length gives one segment that starts at the same place and moves north by 0.0001 degrees
 * per point: track(2) yields the latitudes 52.5 and 52.5001.
 */
const track = (...lengths: number[]) =>
  lengths.map((length) => Array.from({ length }, (_, i) => ({ latitude: 52.5 + i / 1e4, longitude: 13.41 })));
const known = (heights: (number | null)[]) => heights.map((elevation) => ({ elevation }));

async function corrected(...given: Reply[]) {
  replies = [...given];
  const { tracks, altitudeOptimized } = await optimizeAltitude(track(...given.map((reply) => reply?.length ?? 3)));
  // A point without a corrected height shows up as false, so it can't pass for a number in the
  // comparison.
  return {
    heights: tracks.flat().map((point) => 'altitudeOptimized' in point && point.altitudeOptimized),
    climb: altitudeOptimized,
  };
}

// In each row the climb is the sum of the rises in the expected heights, not in the reply: 100,
// 100, 101, 102, 103, 104 climbs 4, although the reply began at 500.
test.each<[string, Reply, number[], number]>([
  ['a steady rise stays', known([100, 101, 102, 103, 104, 105]), [100, 101, 102, 103, 104, 105], 5],
  ['a peak of one point goes', known([100, 100, 110, ...times(13, 100)]), times(16, 100), 0],
  ['a lasting step stays', known([100, 100, ...times(14, 110)]), [100, 100, ...times(14, 110)], 10],
  [
    'a first value far off follows the second',
    known([500, 100, 101, 102, 103, 104]),
    [100, 100, 101, 102, 103, 104],
    4,
  ],
  ['a first step that comes back', known([100, 105, ...times(5, 100)]), [105, 105, ...times(5, 100)], 0],
  ['a rise at the end to what was before goes', known([...times(12, 100), 90, 100]), [...times(12, 100), 90, 90], 0],
  ['a short track keeps its rise', known([100, 130, 100]), [100, 130, 130], 30],
  ['an unknown start takes what follows', known([0, 120, 121, 122]), [120, 120, 121, 122], 2],
  ['an inexact value', [{ elevation: 100 }, { elevation: 200, accuracy: 40 }, { elevation: 101 }], [100, 100, 101], 1],
  ['below the sea', known([-5, -5]), [0, 0], 0],
  ['a single point', known([77]), [77], 0],
])('%s', async (_what, reply, heights, climb) => {
  expect(await corrected(reply)).toEqual({ heights, climb });
});

test('between two segments nothing is climbed, and each is asked for with all its positions', async () => {
  // Each segment climbs 1, which makes 2; the jump from 101 to 500 lies between them and doesn't
  // count.
  expect((await corrected(known([100, 101]), known([500, 501]))).climb).toBe(2);
  expect(asked[0]).toBe('52.5,13.41|52.5001,13.41');
});

const holes = (count: number) => known([50, ...Array(count).fill(null)]);
// Unknown places are counted over the whole track: 10 and 10 are still filled in, 10 and 11 make
// all of it fail.
test.each<[string, Reply[], number]>([
  ['20 unknown places are filled in', [holes(10), holes(10)], 0],
  ['21 unknown places are too many', [holes(10), holes(11)], -1],
  ['nothing is known of one segment', [known([100, 110]), undefined], -1],
  ['nothing is known at all', [known([null, null])], -1],
])('%s', async (_what, given, climb) => {
  const result = await corrected(...given);
  expect(result.climb).toBe(climb);
  // A failure gives no heights at all: a track that lacks a part of the route must not be stored.
  if (climb < 0) expect(result.heights).toEqual([]);
});

test('a service that never answers fails like one that is away', async () => {
  jest.useFakeTimers();
  // This promise settles through the abort signal alone, so the test ends only if the request
  // carries one and a timer fires it. The fake timers must be in place before the call that starts
  // that timer.
  globalThis.fetch = (_address, request) =>
    new Promise((_resolve, reject) => request?.signal?.addEventListener('abort', () => reject(new Error('aborted'))));
  const result = optimizeAltitude(track(3));
  jest.runAllTimers();
  jest.useRealTimers();
  expect(await result).toEqual({ tracks: [], altitudeOptimized: -1 });
});

test('a fix that was recorded several times is kept once in its segment', () => {
  const [a, b] = track(2)[0];
  // The copies show that positions are compared by content, and the last one in the first segment
  // that repeats needn't be neighbours. The second segment keeps its own, since each is searched
  // by itself.
  const details = trimRun({ tracks: [[a, { ...a }, b, { ...a }], [{ ...a }]] });
  expect(details.tracks).toEqual([[a, b], [a]]);
});
