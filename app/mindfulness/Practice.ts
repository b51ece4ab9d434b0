import { HOUR_MS } from '../../common/HOUR_MS';
import { ActiveTime, KEEP_EACH_SECONDS } from '../core/ActiveTime';
import { Logger } from '../core/Logger';
import type { Network } from '../platform/network.types';
import type { InterruptedPractice } from '../state/interrupted';
import type { BuiltWorkout, WorkoutIdentity } from '../state/model/workouts';

export type PracticeStep =
  | 'details'
  /** Without a connection there is nothing to play. */
  | 'offline'
  /** Streams cost people money on a mobile connection. */
  | 'costly'
  | 'playing'
  | 'saving'
  | 'notSaved'
  | 'saved';

/** What was heard or seen, in whole seconds: nothing that a player skipped, or in which it stood still */
export type Played = {
  /** Since the player was opened */
  playedTime: number;
  /** Each time that it was opened, together */
  activeTime: number;
  /** How long the player has been open in silence */
  pauseTime: number;
};

type Surroundings = {
  /** Tells this class or meditation from others. */
  session: string;
  network: Pick<Network, 'current'>;
  interrupted: Pick<InterruptedPractice, 'find' | 'keep' | 'forget'>;
  workoutId: string;
  /** The workout that was done so far, if it is enough to count */
  build(played: Played, known: WorkoutIdentity): BuiltWorkout | undefined;
  save(built: BuiltWorkout): Promise<void>;
  show(step: PracticeStep): void;
  /** The player has closed. */
  log(isDone: boolean, played: Played): void;
  now?: () => number;
};

/** Whoever comes back later begins anew. */
const LONGEST_BREAK_MS = 3 * HOUR_MS;

const inSeconds = (ms: number) => Math.round(ms / 1000);

/** A class or a meditation, from the start button to the saved workout */
export class Practice {
  built?: BuiltWorkout;
  private step: PracticeStep = 'details';
  private readonly time: ActiveTime;
  private openedAt = 0;
  private earlierMs = 0;
  private keptMs = 0;
  private readonly now: () => number;

  constructor(private readonly surroundings: Surroundings) {
    this.now = surroundings.now ?? Date.now;
    this.time = new ActiveTime(this.now);
  }

  async start() {
    if (this.step !== 'details') return;
    const { isConnected, type } = await this.surroundings.network.current();
    await this.takeUp().catch(Logger.logError);
    if (this.step !== 'details') return;
    if (!isConnected) this.go('offline');
    else if (type === 'wifi') this.play();
    else this.go('costly');
  }

  play = () => {
    this.openedAt = this.now();
    this.earlierMs = this.time.ms;
    this.time.hasPlayed(0, false);
    this.go('playing');
  };

  backToDetails = () => this.go('details');

  /** The member has left it. What counts already waits for the next start of the app. */
  leave() {
    if (this.keptMs > 0 && !this.built) this.surroundings.interrupted.forget().catch(Logger.logError);
  }

  /** The player has got to this position, in seconds. Phones may end the app while it plays, so the device keeps it. */
  hasPlayed = (position: number, isPlaying: boolean) => {
    if (this.step !== 'playing') return;
    this.time.hasPlayed(position, isPlaying);
    const { ms: activeMs, until } = this.time;
    if (activeMs - this.keptMs < KEEP_EACH_SECONDS * 1000) return;
    this.keptMs = activeMs;
    this.build();
    const { session, interrupted } = this.surroundings;
    interrupted.keep({ session, activeMs, until, built: this.built }).catch(Logger.logError);
  };

  /** The player has closed. */
  finish = async () => {
    if (this.step !== 'playing') return;
    this.build();
    this.surroundings.log(this.built !== undefined, this.played);
    if (this.built) await this.save();
    else this.go('details');
  };

  /** Praises the member only once the workout is saved. */
  save = async () => {
    if (!this.built) return;
    this.go('saving');
    try {
      await this.surroundings.save(this.built);
    } catch (error) {
      Logger.logError(error);
      return this.go('notSaved');
    }
    await this.surroundings.interrupted.forget().catch(Logger.logError);
    this.go('saved');
  };

  /** Whoever comes back to a class in which the phone has ended the app goes on with it. */
  private async takeUp() {
    if (this.time.ms > 0) return;
    const kept = await this.surroundings.interrupted.find();
    if (kept?.session !== this.surroundings.session || kept.built) return;
    if (this.now() - kept.until > LONGEST_BREAK_MS) return;
    this.time.ms = this.keptMs = kept.activeMs;
  }

  private get played(): Played {
    const playedTime = inSeconds(this.time.ms - this.earlierMs);
    const pauseTime = Math.max(inSeconds(this.now() - this.openedAt) - playedTime, 0);
    return { playedTime, activeTime: inSeconds(this.time.ms), pauseTime };
  }

  /** It stays one workout, and belongs to the day on which something was last heard. */
  private build() {
    const { workoutId, build } = this.surroundings;
    this.built = build(this.played, { workoutId, createdAt: this.time.until });
  }

  private go(step: PracticeStep) {
    this.step = step;
    this.surroundings.show(step);
  }
}
