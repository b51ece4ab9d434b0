/** Choices that open further ones, such as the organisation of a challenge. The member chooses from the top. */
type Level<Self> = { entries: Record<string, { ordering?: number; list?: Self }> };
type EntryOf<Choices extends Level<Choices>> = Choices['entries'][string];

/** The levels that are open, with what is chosen on each */
export function openLevels<Choices extends Level<Choices>>(
  level: Choices | undefined,
  chosenValues: string[],
): { level: Choices; entry?: EntryOf<Choices> }[] {
  if (!level) return [];
  const [key, ...deeper] = chosenValues;
  const entry = key === undefined ? undefined : (level.entries[key] as EntryOf<Choices> | undefined);
  return [{ level, entry }, ...openLevels(entry?.list, deeper)];
}

/** A new choice drops all below it. */
export const choose = (chosenValues: string[], level: number, key: string) => [...chosenValues.slice(0, level), key];

/** Those with a place come first. */
export function sortedEntries<Choices extends Level<Choices>>({
  entries,
}: Choices): (EntryOf<Choices> & { key: string })[] {
  const place = ({ ordering }: { ordering?: number }) => ordering || Number.POSITIVE_INFINITY;
  return Object.entries(entries)
    .filter(([, entry]) => entry)
    .map(([key, entry]) => ({ ...(entry as EntryOf<Choices>), key }))
    .sort((one, other) => (place(one) === place(other) ? 0 : place(one) - place(other)));
}
