type Entries<Entry> = Record<string, Entry>;

/** What is known, with what was fetched over it. Without a difference it is the same object, which nobody needs to store. */
export function merge<Entry>(
  known: Entries<Entry> = {},
  fetched: Entries<Entry> | null | undefined,
  isGone: (entry: Entry, id: string) => boolean = () => false,
): Entries<Entry> {
  const merged = { ...known };
  let isDifferent = false;
  for (const [id, entry] of Object.entries(fetched ?? {})) {
    if (isGone(entry, id)) {
      if (!(id in merged)) continue;
      delete merged[id];
    } else {
      if (isSame(merged[id], entry)) continue;
      merged[id] = entry;
    }
    isDifferent = true;
  }
  return isDifferent ? merged : known;
}

/** For records that come from the same place, which keeps their members in one order. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

export const newest = <Entry>(entries: Entries<Entry> | undefined, moment: (entry: Entry) => number | undefined) =>
  Object.values(entries ?? {}).reduce((latest, entry) => Math.max(latest, moment(entry) ?? 0), 0);
