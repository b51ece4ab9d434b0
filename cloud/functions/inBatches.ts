/** However long a list is, this neither needs more memory than a function has nor holds up what else goes on there. */
export async function inBatches<Item>(size: number, items: Item[], work: (item: Item) => Promise<unknown>) {
  for (let start = 0; start < items.length; start += size) {
    await Promise.all(items.slice(start, start + size).map(work));
  }
}
