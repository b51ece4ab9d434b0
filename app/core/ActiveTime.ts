/** How often the device keeps the time that isn't saved yet: a dead battery costs no more of it. */
export const KEEP_EACH_SECONDS = 10;
/** Nothing in the app takes so long without a sign: whoever gives none has gone. */
const LONGEST_SILENCE_MS = 15 * 60_000;
/** Players tell their positions a moment late. */
const DELAY_MS = 1000;

/**
 * How long somebody was really at it. Phones sleep, their timers stand still meanwhile, and their clocks are set: time that
 * has passed counts only as far as something was done or played in it.
 */
export class ActiveTime {
  /** When it last grew */
  until: number;
  private lastSign: number;
  private position = 0;

  constructor(
    private readonly now: () => number = Date.now,
    public ms = 0,
  ) {
    this.until = this.lastSign = now();
  }

  /** Somebody is there: they have pressed something, or look at a clock that goes. */
  isThere() {
    const passed = this.sinceLastSign();
    if (passed <= LONGEST_SILENCE_MS) this.add(passed);
  }

  /** A film or a recording has got to this position, in seconds. Whoever goes ahead in it has not heard what lies between. */
  hasPlayed(position: number, isPlaying: boolean) {
    const passed = this.sinceLastSign();
    // An endless sound begins anew.
    const played = 1000 * (position < this.position ? position : position - this.position);
    // iPhones may tell NaN as long as nothing is loaded.
    this.position = position || 0;
    if (isPlaying && played <= passed + DELAY_MS) this.add(played);
  }

  private sinceLastSign() {
    const now = this.now();
    const passed = Math.max(now - this.lastSign, 0);
    this.lastSign = now;
    return passed;
  }

  private add(ms: number) {
    if (ms === 0) return;
    this.ms += ms;
    this.until = this.lastSign;
  }
}
