/*
 * Finds the records at a watched pattern that differ between two states of the tree, each with its
 * kind and delta. The writes only tell where to look: whether something changed is decided by
 * comparing `before` with `after`.
 */
import { isBranch, type Path, read, type Tree, type Write } from './tree';

type Change = { path: Path; kind: 'created' | 'updated' | 'deleted'; data: Tree; delta: unknown };

const isWildcard = (part: string) => part.startsWith('{');
const keysOf = (tree: Tree) => (isBranch(tree) ? [...tree.keys()] : []);

/** What the writes changed at the places that a function watches, such as `teams/{team}/members/{uid}`. */
export function changesAt(pattern: Path, before: Tree, after: Tree, writes: Write[]): Change[] {
  const places = new Map<string, Path>();
  for (const { path } of writes) {
    const isBeside = pattern.some((part, i) => i < path.length && !isWildcard(part) && part !== path[i]);
    if (isBeside) continue;
    // For `teams/{team}/members/{uid}`, a write to `teams/a/members/u/name` is cut to its first
    // four parts. One to `teams/a` is extended by `members` and by the keys found there before or
    // after, so deleted members count too.
    let found: Path[] = [path.slice(0, pattern.length)];
    for (const part of pattern.slice(path.length)) {
      const below = (place: Path) =>
        isWildcard(part) ? new Set([...keysOf(read(before, place)), ...keysOf(read(after, place))]) : [part];
      found = found.flatMap((place) => [...below(place)].map((key) => [...place, key]));
    }
    for (const place of found) places.set(place.join('/'), place);
  }
  return [...places.values()].flatMap((path) => {
    const [old, fresh] = [read(before, path), read(after, path)];
    // Branches are compared by identity: one counts as unchanged only where both trees share the
    // same object.
    if (old === fresh) return [];
    const kind = old === null ? 'created' : fresh === null ? 'deleted' : 'updated';
    return [{ path, kind, data: old, delta: deltaOf(old, fresh) }];
  });
}

/** The library lays it over the old value: what is gone has to be named. */
function deltaOf(old: Tree, fresh: Tree): unknown {
  if (!isBranch(old) || !isBranch(fresh)) return fresh;
  const keys = new Set([...old.keys(), ...fresh.keys()]);
  const changed = [...keys].filter((key) => old.get(key) !== fresh.get(key));
  // From `{ a: 1, b: 2 }` to `{ a: 1, c: 3 }` this gives `{ b: null, c: 3 }`.
  return Object.fromEntries(changed.map((key) => [key, deltaOf(old.get(key) ?? null, fresh.get(key) ?? null)]));
}
