const RELOAD_MS = 3000;
/** Players try several times themselves before they give up. What fails sooner has another reason than the network. */
const AT_ONCE_MS = 2000;

/** Films and sounds that weak reception breaks off are loaded again, for as long as somebody waits for them. */
export class Reloading {
  private timer?: ReturnType<typeof setTimeout>;
  private triedAt?: number;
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
    // On a locked Android phone, no timer goes on.
    if (Date.now() - (this.triedAt ?? 0) > AT_ONCE_MS) tryAgain();
    else this.timer = setTimeout(tryAgain, RELOAD_MS);
  }

  end() {
    this.isOver = true;
    clearTimeout(this.timer);
  }
}
