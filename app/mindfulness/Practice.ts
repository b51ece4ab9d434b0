import { Logger } from '../core/Logger';
import type { Network } from '../platform/network.types';
import type { BuiltWorkout } from '../state/model/workouts';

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

type Surroundings = {
  network: Pick<Network, 'current'>;
  save(built: BuiltWorkout): Promise<void>;
  show(step: PracticeStep): void;
  now?: () => number;
};

/** A class or a meditation, from the start button to the saved workout */
export class Practice {
  built?: BuiltWorkout;
  private step: PracticeStep = 'details';
  private openedAt = 0;
  /** How long the player has been open without its pauses, each opening in whole seconds */
  private seconds = 0;
  private readonly now: () => number;

  constructor(private readonly surroundings: Surroundings) {
    this.now = surroundings.now ?? Date.now;
  }

  async start() {
    if (this.step !== 'details') return;
    const { isConnected, type } = await this.surroundings.network.current();
    if (this.step !== 'details') return;
    if (!isConnected) this.go('offline');
    else if (type === 'wifi') this.play();
    else this.go('costly');
  }

  play = () => {
    this.openedAt = this.now();
    this.go('playing');
  };

  backToDetails = () => this.go('details');

  /** The player has closed. `judge` makes a workout of the seconds spent so far, if they count. */
  async finish(judge: (seconds: number) => BuiltWorkout | undefined, pauseTime = 0) {
    if (this.step !== 'playing') return;
    this.seconds += Math.round((this.now() - this.openedAt) / 1000) - pauseTime;
    const built = judge(this.seconds);
    if (!built) return this.go('details');
    this.built = built;
    await this.save();
  }

  /** It is praised only once nobody can take it away any more. */
  save = async () => {
    if (!this.built) return;
    this.go('saving');
    try {
      await this.surroundings.save(this.built);
    } catch (error) {
      Logger.logError(error);
      return this.go('notSaved');
    }
    this.go('saved');
  };

  private go(step: PracticeStep) {
    this.step = step;
    this.surroundings.show(step);
  }
}
