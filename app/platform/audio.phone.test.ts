import { createTrack } from './audio';

const mockPlayer = {
  currentTime: 0,
  isPlaying: false,
  tell: (_status: object) => {},
  addListener(_event: string, listener: (status: object) => void) {
    mockPlayer.tell = listener;
    return { remove() {} };
  },
  play: () => void Object.assign(mockPlayer, { isPlaying: true }),
  replace: () => void Object.assign(mockPlayer, { currentTime: 0 }),
  seekTo: async (currentTime: number) => void Object.assign(mockPlayer, { currentTime }),
};
jest.mock('expo-audio', () => ({ setAudioModeAsync: async () => {}, createAudioPlayer: () => mockPlayer }));

test('a recording that weak reception broke off goes on from where it was', () => {
  jest.useFakeTimers();
  const errors: string[] = [];
  createTrack('calm.m3u8', {}, { onError: (message) => errors.push(message) }).play();
  mockPlayer.tell({ isLoaded: true, currentTime: 130 });
  for (const error of ['Timeout', 'Host unknown']) {
    mockPlayer.isPlaying = false;
    mockPlayer.tell({ isLoaded: false, error });
    jest.advanceTimersByTime(10_000);
  }
  mockPlayer.tell({ isLoaded: true, currentTime: 0 });
  expect(mockPlayer).toMatchObject({ currentTime: 130, isPlaying: true });
  expect(errors).toEqual(['Timeout']);
});
