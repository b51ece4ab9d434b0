import { isSame } from '../core/isSame';

type Entries<Entry> = Record<string, Entry>;

/** What is known, with what was fetched over it. Without a difference it is the same object, which nobody needs to store. */
export function merge<Entry>(
  known: Entries<Entry> = {},
  fetched: Entries<Entry> | null | undefined,
  isGone: (entry: Entry, id: string) => boolean = () => false,
): Entries<Entry> {
  let merged = known;
  const change = () => {
    if (merged === known) merged = { ...known };
    return merged;
  };
  for (const [id, entry] of Object.entries(fetched ?? {})) {
    if (!isGone(entry, id)) {
      if (!isSame(merged[id], entry)) change()[id] = entry;
    } else if (id in merged) {
      delete change()[id];
    }
  }
  return merged;
}

export const newest = <Entry>(entries: Entries<Entry> | undefined, moment: (entry: Entry) => number | undefined) =>
  Object.values(entries ?? {}).reduce((latest, entry) => Math.max(latest, moment(entry) ?? 0), 0);
