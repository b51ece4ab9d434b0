/*
 * Tests Listening with fake tracks, a fake store and a fake clock. The listen helper opens a
 * player and returns the living tracks, what was stored, the positions heard and the times of the
 * reports. Tests then act as the phone by calling a track's listener, and as the user by calling
 * the player's methods.
 */
import type { CreateTrack, TrackListener } from '../platform/audio.types';
import { BG_AUDIO, Listening } from './Listening';

// The clock starts at 0, so Date.now() reads as the milliseconds passed in the test.
beforeEach(() => jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

type FakeTrack = { source: string | number; volume: number; isPlaying: boolean; listener: TrackListener };

/** A player on a phone that kept a choice, with the sounds that are heard */
async function listen({ stored = 0, isLoop = false, hasBackgrounds = true } = {}) {
  // Holds the tracks not yet removed, in order of creation: the recording comes first, a
  // background second.
  const tracks: FakeTrack[] = [];
  const createTrack: CreateTrack = (source, { volume = 1 } = {}, listener = {}) => {
    const track: FakeTrack = { source, volume, isPlaying: false, listener };
    tracks.push(track);
    return {
      play: () => void Object.assign(track, { isPlaying: true }),
      pause: () => void Object.assign(track, { isPlaying: false }),
      seek() {},
      setVolume: (volume) => void Object.assign(track, { volume }),
      remove: () => void tracks.splice(tracks.indexOf(track), 1),
    };
  };
  // Stands for the device's storage. It is changed in place, so a test sees what the player saved.
  const kept = { choice: stored };
  const played: [position: number, isPlaying: boolean][] = [];
  const reports: number[] = [];
  const listening = new Listening(
    { title: 'Calm', source: 'calm.m3u8', isLoop, hasBackgrounds },
    {
      createTrack,
      stored: {
        getBGAudio: async () => kept.choice,
        saveBGAudio: async (choice) => void Object.assign(kept, { choice }),
      },
      show() {},
      hasPlayed: (...heard) => void played.push(heard),
      leave() {},
      report: () => void reports.push(Date.now()),
    },
  );
  // Waits until the stored choice is read, so a background already exists when listen returns.
  await listening.open();
  // The position has to come first, because the player decides by it whether to fade. Afterwards
  // the recording is removed and tracks[0] is the background.
  const end = (at: number) => {
    tracks[0].listener.onProgress?.(at);
    tracks[0].listener.onEnd?.();
  };
  return { listening, tracks, kept, played, reports, end };
}

test('the background of last time plays again, quieter than the voice, and a pause holds both', async () => {
  const { listening, tracks, kept } = await listen({ stored: BG_AUDIO.FIRE });
  expect(tracks).toMatchObject([
    { isPlaying: true, volume: 1 },
    { isPlaying: true, volume: 0.2 },
  ]);
  listening.togglePausePlay();
  // Choosing a background during a pause creates its track without starting it.
  listening.changeBgAudio(BG_AUDIO.PIANO);
  expect(tracks).toMatchObject([{ isPlaying: false }, { isPlaying: false }]);
  // On the locked display
  tracks[0].listener.onToggled?.();
  expect(tracks).toMatchObject([{ isPlaying: true }, { isPlaying: true }]);
  expect(kept.choice).toBe(BG_AUDIO.PIANO);
  listening.changeBgAudio(BG_AUDIO.NO_AUDIO);
  expect(tracks).toHaveLength(1);
});

test('who looks for a place in a recording that is paused has not heard what lies before it', async () => {
  const { listening, tracks, played } = await listen();
  const [{ listener }] = tracks;
  listener.onProgress?.(10);
  listening.togglePausePlay();
  listener.onProgress?.(590);
  expect(played).toEqual([
    [10, true],
    [590, false],
  ]);
});

// The last column is in milliseconds: 400 for closing alone, and 9600 of fading plus 400 for the
// third row. The 25 seconds lie under the limit of 30, so that background does not fade.
test.each([
  ['at once without a background', BG_AUDIO.NO_AUDIO, 300, 400],
  ['at once when it was short', BG_AUDIO.RAIN, 25, 400],
  ['once the background has faded', BG_AUDIO.RAIN, 300, 10_000],
])('a recording that ends closes the player %s', async (_when, stored, position, after) => {
  const { reports, end } = await listen({ stored });
  end(position);
  // Stopping one millisecond short pins the report to the exact time.
  jest.advanceTimersByTime(after - 1);
  expect(reports).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(reports).toEqual([after]);
});

test('an endless sound goes on, and who leaves while the background fades is reported once', async () => {
  const loop = await listen({ isLoop: true, hasBackgrounds: false });
  loop.end(60);
  jest.advanceTimersByTime(60_000);
  expect(loop.reports).toEqual([]);

  const fading = await listen({ stored: BG_AUDIO.WAVES });
  fading.end(300);
  // The fade is still running when the user closes. The report comes 400 ms later, and end() then
  // stops the interval, which would otherwise close the player a second time.
  jest.advanceTimersByTime(1000);
  fading.listening.close();
  jest.advanceTimersByTime(400);
  fading.listening.end();
  jest.advanceTimersByTime(60_000);
  expect(fading.reports).toHaveLength(1);
  expect(fading.tracks).toEqual([]);
});

test('a recording that is over never begins anew, whatever is pressed while the background fades', async () => {
  const { listening, tracks, reports, end } = await listen({ stored: BG_AUDIO.RAIN });
  // Taken before the end, since the background moves up to the first place once the recording is
  // removed.
  const [, rain] = tracks;
  end(300);
  listening.togglePausePlay();
  listening.togglePausePlay();
  expect(tracks).toEqual([rain]);
  expect(rain.isPlaying).toBe(true);
  jest.advanceTimersByTime(60_000);
  expect(reports).toHaveLength(1);
});

test('on a locked phone, where no timer goes on, the background falls silent after the recording', async () => {
  const { tracks, end } = await listen({ stored: BG_AUDIO.RAIN });
  const [, rain] = tracks;
  end(300);
  // Moves the clock without running timers, so progress alone drives the fade. After 5000 of 9600
  // ms about 48% is left, and 0.2 times that is roughly 0.1.
  jest.setSystemTime(5000);
  rain.listener.onProgress?.(305);
  expect(rain).toMatchObject({ isPlaying: true, volume: expect.closeTo(0.1, 1) });
  jest.setSystemTime(10_000);
  rain.listener.onProgress?.(310);
  expect(rain.isPlaying).toBe(false);
});
