import type { AsyncStorageService } from '../backend/AsyncStorageService';
import { meditationBackgrounds } from '../content/mindfulness/meditationBackgrounds';
import { Logger } from '../core/Logger';
import { besideApp } from '../core/outsideService';
import type { CreateTrack, Track } from '../platform/audio.types';

/** Sounds to mix in. The device keeps the number of the last one. */
export const BG_AUDIO = {
  NO_AUDIO: 0,
  RAIN: 1,
  WAVES: 2,
  FIRE: 3,
  FOREST: 4,
  RAINFOREST: 5,
  PIANO: 6,
  BINAURAL: 7,
} as const;

const backgrounds: Record<number, string | number | undefined> = {
  [BG_AUDIO.RAIN]: meditationBackgrounds.rainLoop,
  [BG_AUDIO.WAVES]: meditationBackgrounds.waves,
  [BG_AUDIO.FIRE]: meditationBackgrounds.fire,
  [BG_AUDIO.FOREST]: meditationBackgrounds.forest,
  [BG_AUDIO.RAINFOREST]: meditationBackgrounds.rainforest,
  [BG_AUDIO.PIANO]: '201-meditation/005-music/short/OnAPianoCloud/OnAPianoCloud.m3u8',
  [BG_AUDIO.BINAURAL]: '201-meditation/004-binaural-beats/This-Moment_long/This-Moment_long.m3u8',
};

const BACKGROUND_VOLUME = 0.2;
/** A background that has hardly begun ends with its recording. */
const FADES_AFTER = 30;
const FADE_MS = 9600;
const FADE_STEP_MS = 100;
export const CLOSING_MS = 400;

/** Streams lie on the media host, nature in the app. In a browser that has an address too, from the root on. */
const addressOf = (source: string | number) =>
  typeof source === 'string' && !source.startsWith('/') ? besideApp(`media/${source}`) : source;

export type ListeningState = {
  /** Seconds; 1 until the recording tells its length */
  duration: number;
  currentTime: number;
  paused: boolean;
  bgAudio: number;
};

type Options = { title: string; source: string | number; isLoop: boolean; hasBackgrounds: boolean };
type Surroundings = {
  createTrack: CreateTrack;
  stored: Pick<AsyncStorageService, 'getBGAudio' | 'saveBGAudio'>;
  show(state: ListeningState): void;
  /** Hears of each position of the recording, in seconds. */
  hasPlayed(position: number, isPlaying: boolean): void;
  /** Called when the player begins to leave the screen. */
  leave(): void;
  /** Called when the player has left. */
  report(): void;
  now?: () => number;
};

/** A recording or an endless sound, with another sound behind it if one likes */
export class Listening {
  state: ListeningState = { duration: 1, currentTime: 0, paused: false, bgAudio: BG_AUDIO.NO_AUDIO };
  private main?: Track;
  private background?: Track;
  private volume = BACKGROUND_VOLUME;
  private fade?: ReturnType<typeof setInterval>;
  private fadesSince?: number;
  private closing = new Set<ReturnType<typeof setTimeout>>();
  private isOver = false;
  private readonly now: () => number;

  constructor(
    private readonly options: Options,
    private readonly surroundings: Surroundings,
  ) {
    this.now = surroundings.now ?? Date.now;
  }

  async open() {
    const { createTrack, stored } = this.surroundings;
    this.main = createTrack(
      addressOf(this.options.source),
      { repeat: this.options.isLoop, title: this.options.title },
      {
        onLoad: (duration) => this.change({ duration }),
        onProgress: (currentTime) => {
          this.surroundings.hasPlayed(currentTime, !this.state.paused);
          this.change({ currentTime });
        },
        onEnd: () => this.mainEnded(),
        onToggled: () => this.togglePausePlay(),
        onError: (message) => Logger.logEvent('Error_in_AudioOverlay_', { message }),
      },
    );
    this.main.play();
    if (!this.options.hasBackgrounds) return;
    const choice = await stored.getBGAudio().catch(() => BG_AUDIO.NO_AUDIO);
    if (choice && !this.isOver) this.changeBgAudio(choice);
  }

  /** Everything is silent from now on, and nothing more is reported. */
  end() {
    this.isOver = true;
    clearInterval(this.fade);
    for (const timer of this.closing) clearTimeout(timer);
    this.main?.remove();
    this.background?.remove();
  }

  changeBgAudio = (bgAudio: number) => {
    this.background?.remove();
    const source = backgrounds[bgAudio];
    this.background =
      source === undefined
        ? undefined
        : this.surroundings.createTrack(
            addressOf(source),
            { repeat: true, volume: this.volume },
            // On a locked Android phone, no interval goes on.
            { onProgress: () => this.fadeOn() },
          );
    if (!this.state.paused) this.background?.play();
    this.change({ bgAudio });
    this.surroundings.stored.saveBGAudio(bgAudio).catch(Logger.logError);
  };

  togglePausePlay = () => {
    const paused = !this.state.paused;
    for (const track of [this.main, this.background]) {
      if (paused) track?.pause();
      else track?.play();
    }
    this.change({ paused });
  };

  close = () => {
    const { leave, report } = this.surroundings;
    leave();
    this.closing.add(setTimeout(report, CLOSING_MS));
  };

  private mainEnded() {
    if (this.options.isLoop) return;
    // Else the next "Continue", here or on the locked display, would begin it anew.
    this.main?.remove();
    this.main = undefined;
    if (!this.background || this.state.currentTime <= FADES_AFTER) return this.close();
    this.fadesSince = this.now();
    this.fade = setInterval(() => this.fadeOn(), FADE_STEP_MS);
  }

  private fadeOn() {
    if (this.fadesSince === undefined) return;
    const left = 1 - (this.now() - this.fadesSince) / FADE_MS;
    this.volume = BACKGROUND_VOLUME * Math.max(left, 0);
    this.background?.setVolume(this.volume);
    if (left > 0) return;
    this.fadesSince = undefined;
    clearInterval(this.fade);
    this.background?.pause();
    this.close();
  }

  private change(changes: Partial<ListeningState>) {
    if (this.isOver) return;
    this.state = { ...this.state, ...changes };
    this.surroundings.show(this.state);
  }
}
