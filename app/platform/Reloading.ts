const RELOAD_MS = 3000;

/** Films and sounds that weak reception breaks off are loaded again, for as long as somebody waits for them. */
export class Reloading {
  private timer?: ReturnType<typeof setTimeout>;
  isOver = false;

  /** `onError` hears of the first failure only. */
  constructor(private readonly onError: (message: string) => void) {}

  failed(message: string, reload: () => void) {
    if (this.isOver) return;
    if (!this.timer) this.onError(message);
    clearTimeout(this.timer);
    this.timer = setTimeout(reload, RELOAD_MS);
  }

  end() {
    this.isOver = true;
    clearTimeout(this.timer);
  }
}
