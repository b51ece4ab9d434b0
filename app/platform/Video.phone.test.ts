/*
 * Rendering to a string runs no effects, so this passes only if the mixing mode is set in the
 * callback that prepares the player, which the mocked hook calls at once.
 */
import { createElement } from 'react';
import { Video } from './Video';

/** Set like a new player */
const mockPlayer = { audioMixingMode: 'doNotMix' };
jest.mock('expo-video', () => ({
  VideoView: () => null,
  useVideoPlayer(_source: string, prepare: (player: typeof mockPlayer) => void) {
    prepare(mockPlayer);
    return mockPlayer;
  },
}));

test('a film plays beside the music that somebody exercises to', () => {
  jest.requireActual('react-dom/server').renderToString(createElement(Video, { source: 'class.m3u8' }));
  expect(mockPlayer.audioMixingMode).toBe('mixWithOthers');
});
