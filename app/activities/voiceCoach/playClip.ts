import { createTrack } from '../../platform/audio';
import { clips } from './clips';

/** How much longer than its length a clip may take: a phone call stops it without an end. */
const PATIENCE_MS = 3000;

/** Completes when it has been heard; fails when it can't be loaded. */
export function playClip(file: string) {
  return new Promise<void>((resolve, reject) => {
    const clip = clips[file];
    if (clip === undefined) throw new Error(`There is no clip ${file}`);
    let isLoaded = false;
    let timer = setTimeout(() => end(), PATIENCE_MS);
    const end = (failure?: string) => {
      clearTimeout(timer);
      track.remove();
      if (isLoaded) resolve();
      else reject(new Error(`${file} could not be loaded: ${failure ?? 'it took too long'}`));
    };
    const track = createTrack(
      clip,
      {},
      {
        onLoad: (seconds) => {
          isLoaded = true;
          clearTimeout(timer);
          timer = setTimeout(end, seconds * 1000 + PATIENCE_MS);
        },
        onEnd: end,
        onError: end,
      },
    );
    track.play();
  });
}
