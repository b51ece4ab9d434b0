/*
 * Runs Practice and Listening together on a simulated phone, to check how much time counts when
 * playback stops, pauses or is broken off. The meditate helper builds a practice with stores in
 * memory, and its open method starts it and connects a player. Tests let time pass on the phone,
 * close the player and compare what was saved with what was kept for later.
 */
import { Platform } from 'react-native';
import { WorkoutTypes } from '../../common/workoutTypes';
import { createTrack } from '../platform/audio';
import { phone } from '../platform/testPlayer';
import type { PracticeProgress } from '../state/interrupted';
import { type BuiltWorkout, buildYogaWorkout } from '../state/model/workouts';
import { Listening } from './Listening';
import { Practice } from './Practice';

// Replaces the audio library by the test player, so that the real createTrack drives the fake
// phone. Jest hoists this call above the imports.
jest.mock('expo-audio', () => jest.requireActual('../platform/testPlayer'));

const MINUTE = 60;
/**
 * In seconds, as are the other spans given to phone.pass.
 */
const NIGHT = 8 * 60 * MINUTE;

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  // The phone is shared by the whole module, so its network and players are reset before each
  // test.
  Object.assign(phone, { isOnline: true, players: [] });
});

/** A phone on which somebody meditates. From one minute on it counts. */
function meditate({ isLoop = false, kept = {} as { practice?: PracticeProgress } } = {}) {
  // The kept object plays the device's storage. Handing the same one to a second call acts as an
  // app that was restarted.
  const saved: BuiltWorkout[] = [];
  const practice = new Practice({
    session: 'Calm',
    workoutId: 'w',
    network: { current: async () => ({ isConnected: true, type: 'wifi' }) },
    interrupted: {
      find: async () => kept.practice ?? null,
      keep: async (practice) => void Object.assign(kept, { practice }),
      forget: async () => void Object.assign(kept, { practice: undefined }),
    },
    build({ activeTime: completeTime }, { workoutId = '', createdAt }) {
      const input = { type: WorkoutTypes.MINDFULNESS, workout: { points: 10 }, completeTime };
      const moment = { now: Date.now(), createdAt, workoutId, scoreAdaption: 1 };
      // Less than a minute gives no workout, so nothing can be saved yet.
      return completeTime < MINUTE ? undefined : buildYogaWorkout(input, moment);
    },
    save: async (built) => void saved.push(built),
    show() {},
    log() {},
  });
  const open = async () => {
    // The practice has to be running before the player reports its first positions.
    await practice.start();
    const listening = new Listening(
      { title: 'Calm', source: 'calm.m3u8', isLoop, hasBackgrounds: false },
      {
        createTrack,
        stored: { getBGAudio: async () => 0, saveBGAudio: async () => {} },
        show() {},
        hasPlayed: practice.hasPlayed,
        leave() {},
        report: practice.finish,
      },
    );
    await listening.open();
    // Advancing by 0 lets pending promises settle before the player is read.
    await jest.advanceTimersByTimeAsync(0);
    const close = async () => {
      listening.close();
      // Longer than the 400 ms of closing, so finish is called before end() would cancel its
      // timer.
      await jest.advanceTimersByTimeAsync(1000);
      listening.end();
    };
    return { player: phone.players[0], listening, close };
  };
  return { open, saved, kept };
}

/**
 * The workout's time is a date whose milliseconds since 0 are the duration: 650,000 gives 10.8 and
 * rounds to 11.
 */
const minutesOf = ({ newWorkout }: BuiltWorkout) => Math.round(new Date(newWorkout.time).getTime() / 60_000);

type Player = (typeof phone.players)[number];

test.each<[what: string, os: typeof Platform.OS, isLoop: boolean, happens: (player: Player) => unknown]>([
  [
    'a recording ends on an Android phone',
    'android',
    false,
    (player) => Object.assign(player, { duration: 10 * MINUTE }),
  ],
  ['an Android phone loses its network', 'android', false, () => Object.assign(phone, { isOnline: false })],
  ['the earbuds of an Android phone pause it', 'android', true, (player) => player.pressButton()],
  ['the earbuds of an iPhone run out', 'ios', true, (player) => player.loseEarbuds()],
])('who sleeps on after %s has meditated until then, on that evening', async (_what, os, isLoop, happens) => {
  jest.replaceProperty(Platform, 'OS', os);
  const { open, saved, kept } = meditate({ isLoop });
  const { player, close } = await open();
  phone.pass(10 * MINUTE, true);
  happens(player);
  phone.pass(NIGHT, true);
  // Should the phone have ended the app meanwhile, this counts.
  expect(kept.practice?.built && minutesOf(kept.practice.built)).toBe(10);
  await close();
  expect(saved.map(minutesOf)).toEqual([10]);
  // The workout is dated to when the listening stopped, not to the morning. One digit of closeness
  // allows 0.05 minutes, which is 3 seconds.
  expect(saved[0].newWorkout.createdAt / 60_000).toBeCloseTo(10, 1);
  expect(kept.practice).toBeUndefined();
});

test('a meditation that is broken off and begun again is one, without the pauses in between', async () => {
  const { open, saved, kept } = meditate();
  const first = await open();
  phone.pass(50);
  await first.close();
  // 50 seconds are below the minute, so nothing is saved and the kept practice holds no workout.
  expect([saved, kept.practice?.built]).toEqual([[], undefined]);
  phone.pass(10 * MINUTE);
  const second = await open();
  // Whoever goes ahead has not heard what lies before it.
  await second.player.seekTo(400);
  phone.pass(5 * MINUTE);
  second.listening.togglePausePlay();
  phone.pass(5 * MINUTE);
  second.listening.togglePausePlay();
  await jest.advanceTimersByTimeAsync(0);
  phone.pass(5 * MINUTE);
  const { workoutId } = kept.practice?.built ?? {};
  await second.close();
  // 50 + 300 + 300 seconds make 650. The jump to 400, the pause and the ten minutes between the
  // two sittings add nothing.
  expect(saved).toMatchObject([{ workoutId, newWorkout: { time: new Date(650_000) } }]);
});

// Minutes later, 40 and 35 seconds add up to 75 and are saved as one minute. By the next morning
// the 35 stand alone and are too short.
test.each([
  ['goes on with it minutes later', 10 * MINUTE, [1]],
  ['begins anew the next morning', NIGHT, []],
])('who was too short in a class when the phone ended the app %s', async (_what, later, minutes) => {
  const { open, kept } = meditate();
  await open();
  phone.pass(40);
  // The old app's player is gone, so players[0] will be the one of the new app.
  phone.players = [];
  jest.setSystemTime(later * 1000);
  const next = meditate({ kept });
  const { close } = await next.open();
  phone.pass(35);
  await close();
  expect(next.saved.map(minutesOf)).toEqual(minutes);
});
