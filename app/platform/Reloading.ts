const RELOAD_MS = 3000;
/** Players try several times themselves before they give up. What fails sooner has another reason than the network. */
const AT_ONCE_MS = 2000;
/** What fails later has played in between. */
const LONGEST_TRY_MS = 2 * 60_000;

/** Whoever fell asleep over a meditation isn't woken by it when the network is back in the middle of the night. */
const LONGEST_OUTAGE_MS = 15 * 60_000;

/** Films and sounds that weak reception breaks off are loaded again, for as long as somebody waits for them. */
export class Reloading {
  private timer?: ReturnType<typeof setTimeout>;
  private triedAt?: number;
  private brokeOffAt = 0;
  isOver = false;

  /** `onError` hears of the first failure only. */
  constructor(private readonly onError: (message: string) => void) {}

  failed(message: string, reload: () => void) {
    if (this.isOver) return;
    if (this.triedAt === undefined) this.onError(message);
    clearTimeout(this.timer);
    const tryAgain = () => {
      if (this.isOver) return;
      this.triedAt = Date.now();
      reload();
    };
    const now = Date.now();
    const sinceLastTry = now - (this.triedAt ?? 0);
    if (sinceLastTry > LONGEST_TRY_MS) this.brokeOffAt = now;
    // On a locked Android phone, no timer goes on.
    if (sinceLastTry > AT_ONCE_MS && now - this.brokeOffAt < LONGEST_OUTAGE_MS) tryAgain();
    else this.timer = setTimeout(tryAgain, RELOAD_MS);
  }

  end() {
    this.isOver = true;
    clearTimeout(this.timer);
  }
}
