/** What screens show of a part of the state. It is replaced, never changed in place, and its readers hear of each change. */
export class Published<Value extends object> {
  private readonly readers = new Set<() => void>();

  constructor(private value: Value) {}

  get = (): Value => this.value;

  set(change: Partial<Value>) {
    if (haveSameMembers({ ...this.value, ...change }, this.value)) return;
    this.value = { ...this.value, ...change };
    for (const tell of [...this.readers]) tell();
  }

  /** Returns the function that ends the subscription. */
  subscribe = (tell: () => void) => {
    this.readers.add(tell);
    return () => void this.readers.delete(tell);
  };
}

export function haveSameMembers<Value>(one: Value, other: Value): boolean {
  if (Object.is(one, other)) return true;
  if (!isPlain(one) || !isPlain(other)) return false;
  const names = Object.keys(one);
  return names.length === Object.keys(other).length && names.every((name) => Object.is(one[name], other[name]));
}

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
