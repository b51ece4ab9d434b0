import { Map as ImmutableMap } from 'immutable';
import { compareKeys, isBranch, read, type Tree, toPath } from './tree';

/** Which children a client wants to see, in the words of its protocol. */
export type Query = {
  /** What orders them: `.key`, `.value` or a path below each child. Without it the keys do. */
  i?: string;
  /** Start: value, key, whether it is included */
  sp?: unknown;
  sn?: string;
  sin?: boolean;
  /** End */
  ep?: unknown;
  en?: string;
  ein?: boolean;
  /** At most so many, from the left or the right end */
  l?: number;
  vf?: 'l' | 'r';
};
type Entry = { key: string; order: unknown; value: Tree };
type Place = Omit<Entry, 'value'>;

const LOWEST_KEY = '[MIN_NAME]';
const HIGHEST_KEY = '[MAX_NAME]';

function rank(value: unknown) {
  if (value === null || value === undefined) return 0;
  if (typeof value === 'boolean') return value ? 2 : 1;
  return { number: 3, string: 4 }[typeof value as string] ?? 5;
}

function compare(a: Place, b: Place) {
  const difference = rank(a.order) - rank(b.order);
  if (difference) return difference;
  if (typeof a.order === 'number' && a.order !== b.order) return a.order - (b.order as number);
  if (typeof a.order === 'string' && a.order !== b.order) return a.order < (b.order as string) ? -1 : 1;
  if (a.key === b.key) return 0;
  if (a.key === LOWEST_KEY || b.key === HIGHEST_KEY) return -1;
  if (b.key === LOWEST_KEY || a.key === HIGHEST_KEY) return 1;
  return compareKeys(a.key, b.key);
}

/** The children of one place that a query lets through, kept up to date change by change. */
export class Window {
  private shown = new Map<string, Entry>();
  private readonly orderOf: (value: Tree) => unknown;
  private readonly start?: Place;
  private readonly end?: Place;
  /** Positive when `a` is farther from where the query begins to count. */
  private readonly farther: (a: Place, b: Place) => number;

  constructor(
    private readonly query: Query,
    place: Tree,
  ) {
    const { i, vf } = query;
    const byKey = !i || i === '.key';
    const below = toPath(i ?? '');
    this.orderOf = byKey ? () => null : i === '.value' ? (value) => value : (value) => read(value, below);
    const edge = (value: unknown, key: string | undefined, other: string): Place =>
      i === '.key' ? { order: null, key: String(value) } : { order: value, key: key ?? other };
    if ('sp' in query) this.start = edge(query.sp, query.sn, LOWEST_KEY);
    if ('ep' in query) this.end = edge(query.ep, query.en, HIGHEST_KEY);
    this.farther = vf === 'r' ? (a, b) => compare(b, a) : compare;
    this.select(place);
  }

  get value(): Tree {
    const children = [...this.shown.values()].map(({ key, value }): [string, Tree] => [key, value]);
    return children.length ? ImmutableMap(children) : null;
  }

  /**
   * What the client has to change in its copy. `touched` are the keys that were written: only a child that leaves a
   * full window costs a look at all the others.
   */
  update(place: Tree, touched?: Iterable<string>): Record<string, Tree> {
    let before: Map<string, Entry | undefined> | undefined = touched && this.replace(place, touched);
    if (!before) {
      before = this.shown;
      this.select(place);
      for (const key of this.shown.keys()) if (!before.has(key)) before.set(key, undefined);
    }
    const changes: Record<string, Tree> = {};
    for (const [key, old] of before) {
      const value = this.shown.get(key)?.value ?? null;
      if (value !== (old?.value ?? null)) changes[key] = value;
    }
    return changes;
  }

  private select(place: Tree) {
    const all = isBranch(place) ? [...place].flatMap(([key, value]) => this.entry(key, value) ?? []) : [];
    const { l } = this.query;
    const chosen = l && all.length > l ? all.sort(this.farther).slice(0, l) : all;
    this.shown = new Map(chosen.map((entry) => [entry.key, entry]));
  }

  /** Answers what stood there before, or nothing when only a new selection can tell what is shown now. */
  private replace(place: Tree, touched: Iterable<string>) {
    const { l = Number.POSITIVE_INFINITY } = this.query;
    const before = new Map<string, Entry | undefined>();
    const put = (key: string, entry?: Entry) => {
      if (!before.has(key)) before.set(key, this.shown.get(key));
      if (entry) this.shown.set(key, entry);
      else this.shown.delete(key);
    };
    for (const key of touched) {
      const wasFull = this.shown.size >= l;
      const wasShown = this.shown.has(key);
      const entry = this.entry(key, read(place, [key]));
      put(key);
      if (wasFull && wasShown && (!entry || this.isFarthest(entry))) {
        for (const [key, old] of before) put(key, old);
        return undefined;
      }
      if (!entry || (wasFull && !wasShown && this.isFarthest(entry))) continue;
      put(key, entry);
      if (this.shown.size > l) put(this.farthest().key);
    }
    return before;
  }

  private isFarthest = (entry: Entry) => !this.shown.size || this.farther(entry, this.farthest()) > 0;
  private farthest = () => [...this.shown.values()].reduce((a, b) => (this.farther(a, b) > 0 ? a : b));

  private entry(key: string, value: Tree): Entry | undefined {
    const { sin = true, ein = true } = this.query;
    const entry = { key, order: this.orderOf(value), value };
    const afterStart = this.start ? compare(entry, this.start) : 1;
    const beforeEnd = this.end ? compare(this.end, entry) : 1;
    const isInside =
      value !== null && (sin ? afterStart >= 0 : afterStart > 0) && (ein ? beforeEnd >= 0 : beforeEnd > 0);
    return isInside ? entry : undefined;
  }
}
