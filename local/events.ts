import { randomUUID } from 'node:crypto';
import type { Store } from './store';
import { isBranch, type Write } from './tree';

/** How long a function that failed rests before each further try */
const PAUSES_MS = [500, 1000, 2000, 4000, 8000, 16_000];

type Event = { id: string };
type Listener = { hear: (event: Event) => unknown; retries: boolean };

/** Functions hear of everything that happened: it is kept until they have ended, also if the backend ends before. */
export class Events {
  private readonly running = new Map<string, Promise<void>>();
  private readonly resting = new Map<string, NodeJS.Timeout>();

  constructor(
    private readonly store: Store,
    private readonly find: (name: string) => Listener | undefined,
  ) {}

  /** To be stored together with what caused it */
  keep(name: string, event: object): Write {
    const id = randomUUID();
    return { path: ['events', id], value: JSON.stringify({ name, event: { ...event, id } }) };
  }

  /** Tells the functions what they haven't heard yet. */
  deliver() {
    const kept = this.store.read('events');
    if (!isBranch(kept)) return;
    for (const [id, text] of kept) {
      if (!this.running.has(id) && !this.resting.has(id)) this.start(id, `${text}`);
    }
  }

  /** Settles when no function is at work. */
  async settled() {
    while (this.running.size) await Promise.all(this.running.values());
  }

  /** What failed is tried again after the next start. */
  async stop() {
    await this.settled();
    for (const timer of this.resting.values()) clearTimeout(timer);
  }

  private start(id: string, text: string, tries = 0) {
    const work = this.tell(text, tries).then((isHeard) => {
      this.running.delete(id);
      if (isHeard) return this.store.commit([{ path: ['events', id], value: null }]);
      const again = () => {
        this.resting.delete(id);
        this.start(id, text, tries + 1);
      };
      this.resting.set(id, setTimeout(again, PAUSES_MS[tries]));
    });
    this.running.set(id, work);
  }

  private async tell(text: string, tries: number) {
    const { name, event } = JSON.parse(text);
    const listener = this.find(name);
    try {
      await listener?.hear(event);
      return true;
    } catch (error) {
      // As in the cloud: whoever caused the event learns nothing of it.
      console.error(error);
      return !listener?.retries || tries === PAUSES_MS.length;
    }
  }
}
