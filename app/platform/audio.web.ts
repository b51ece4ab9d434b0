import type { CreateTrack } from './audio.types';
import { isToggled, loadInto, pause, play } from './mediaElement';

export const createTrack: CreateTrack = (source, { volume = 1, repeat = false } = {}, listener = {}) => {
  const element = new Audio();
  const fail = (message: string) => listener.onError?.(message);
  element.volume = volume;
  element.loop = repeat;
  element.onloadedmetadata = () => listener.onLoad?.(element.duration);
  element.ontimeupdate = () => listener.onProgress?.(element.currentTime);
  element.onended = () => listener.onEnd?.();
  element.onpause = element.onplay = () => {
    if (isToggled(element)) listener.onToggled?.();
  };
  const unload = loadInto(element, source, fail);

  return {
    play: () => play(element, fail),
    pause: () => pause(element),
    seek: (seconds) => {
      element.currentTime = seconds;
    },
    setVolume: (value) => {
      element.volume = value;
    },
    remove() {
      pause(element);
      unload();
    },
  };
};
