import { cleanExerciseNameForAudioPath } from '../../core/cleanExerciseNameForAudioPath';
import { playClip } from './playClip';
import { distanceReading, numberReading, paceReading, type SpokenLanguage, timeReading } from './readings';

type SpokenExercise = {
  name: string;
  reps?: number;
  /** Seconds */
  time?: number;
};

/**
 * Speaks to people who don't look at their phone. What is asked for while it speaks is dropped: by the time of its turn it
 * would be out of date. Each operation completes when all is said, and fails when a clip does.
 */
export class VoiceCoach {
  playing = false;

  constructor(
    readonly lang: SpokenLanguage,
    private readonly play: (file: string) => Promise<void> = playClip,
  ) {}

  playWorkoutStarted = () => this.say(['workout_started']);
  playWorkoutPaused = () => this.say(['workout_paused']);
  playWorkoutContinued = () => this.say(['workout_continued']);
  playWorkoutCompleted = () => this.say(['workout_completed']);

  playSummary = (metres: number, seconds: number) =>
    this.say(['summary', ...distanceReading(metres, this.lang), ...timeReading(seconds, this.lang)]);

  playRunningInfo = (metres: number, seconds: number, kmPerHour: number) =>
    this.say([
      ...distanceReading(metres, this.lang),
      ...timeReading(seconds, this.lang),
      ...paceReading(kmPerHour, this.lang),
    ]);

  /** Never fails: the training goes on without it. */
  playExerciseToDo = async ({ name, reps, time }: SpokenExercise) => {
    const count = numberReading(reps || time || 0, this.lang);
    try {
      await this.say([cleanExerciseNameForAudioPath(name), ...count, reps ? 'repetitions' : 'seconds']);
    } catch (error) {
      console.warn('Error playing audio file: ', error);
    }
  };

  private async say(items: string[]) {
    if (this.playing) return;
    this.playing = true;
    try {
      for (const item of items) await this.play(`${this.lang}_qz_${item}.mp3`);
    } finally {
      this.playing = false;
    }
  }
}
