/*
 * Runs the real Firebase client against the test backend, to hold its queries, listeners and
 * transactions to what the client expects. The tests share one backend, whose data and accounts
 * stay from one test to the next, so each test signs in under a name of its own. Where a listener
 * is tested, a `get` on the same connection follows the writes: its answer comes after the events
 * sent before it.
 */
import { createUserWithEmailAndPassword, signInWithEmailAndPassword } from 'firebase/auth';
import {
  endBefore,
  equalTo,
  get,
  limitToFirst,
  limitToLast,
  onValue,
  orderByChild,
  orderByKey,
  type QueryConstraint,
  query,
  ref,
  runTransaction,
  set,
  startAfter,
  startAt,
  update,
} from 'firebase/database';
import { startTestBackend } from './testing';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  // One value of each kind that can order children. The database doesn't store empty objects, so
  // `none` ends up without a `createdAt`.
  const entries = { none: {}, no: false, yes: true, two: 2, ten: 10, text: '10', more: { a: 1 } };
  // Each post also holds its key. Otherwise `none` would be empty as a whole and wouldn't exist.
  const posts = Object.entries(entries).map(([key, createdAt]) => [key, { key, createdAt }]);
  await backend.seed({
    'competitions/c/posts': Object.fromEntries(posts),
  });
});
afterAll(() => backend.stop());

async function signedIn(name: string) {
  const { connection } = backend.newPhone();
  await createUserWithEmailAndPassword(connection.auth, `${name}@pulsaro.example`, 'secret');
  return connection.database;
}

test('children come in the order of the hosted database', async () => {
  const database = await signedIn('ann');
  const keys = async (path: string, ...constraints: QueryConstraint[]) => {
    const found: (string | null)[] = [];
    // `push` returns a length, and a callback's true value can end `forEach` early, hence the
    // `void`.
    (await get(query(ref(database, path), ...constraints))).forEach((child) => void found.push(child.key));
    return found;
  };
  const posts = (...constraints: QueryConstraint[]) =>
    keys('competitions/c/posts', orderByChild('createdAt'), ...constraints);
  // Nothing comes first, then false, true, numbers, texts and objects. So the text '10' comes
  // after the number 10.
  expect(await posts()).toEqual(['none', 'no', 'yes', 'two', 'ten', 'text', 'more']);
  expect(await posts(startAt(2))).toEqual(['two', 'ten', 'text', 'more']);
  expect(await posts(startAfter(2), limitToFirst(1))).toEqual(['ten']);
  // The range runs across kinds: it begins at true and ends before the text '10', which leaves out
  // `text` itself.
  expect(await posts(startAt(true), endBefore('10'))).toEqual(['yes', 'two', 'ten']);
  // '!' sorts before digits, so this skips the numbers but no text. Objects come after texts and
  // are included.
  expect(await posts(startAt('!'))).toEqual(['text', 'more']);
  expect(await posts(equalTo(null))).toEqual(['none']);
  expect(await posts(limitToLast(2))).toEqual(['text', 'more']);
  // Ordering by a child without an index has to fail, not to answer unsorted.
  await expect(keys('competitions/c/posts', orderByChild('headline'))).rejects.toThrow(/Index not defined/);
});

test('keys that are numbers come first, by their value', async () => {
  const database = await signedIn('bea');
  // In the order of keys, these are -1, 9, 10, B, a, with the values 5, 2, 1, 4, 3.
  await backend.seed({ versions: { 10: 1, 9: 2, a: 3, B: 4, '-1': 5 } });
  const first = async (count: number) =>
    Object.values((await get(query(ref(database, 'versions'), orderByKey(), limitToFirst(count)))).val());
  // The query picks -1 and 9, but JavaScript lists keys like '9' before others such as '-1', hence
  // 2 before 5.
  expect(await first(2)).toEqual([2, 5]);
  // Sorted, because only the choice matters here: the missing 3 belongs to `a`, which comes after
  // `B`.
  expect((await first(4)).sort()).toEqual([1, 2, 4, 5]);
});

test('who looks at the last three sees what enters, changes and leaves', async () => {
  const reader = await signedIn('cora');
  await backend.seed({
    'competitions/d/posts': Object.fromEntries([1, 2, 3, 4].map((t) => [`p${t}`, { createdAt: t }])),
  });
  const seen: string[] = [];
  const last = query(ref(reader, 'competitions/d/posts'), orderByChild('createdAt'), limitToLast(3));
  onValue(last, (snapshot) => {
    const entries: string[] = [];
    snapshot.forEach((child) => void entries.push(`${child.key}:${child.val().createdAt}`));
    seen.push(entries.join(' '));
  });
  // Waits for the first state, so that `p2 p3 p4` is seen before anything changes.
  await get(last);
  await backend.seed({ 'competitions/d/posts/p5': { createdAt: 5 } });
  // `p1` was outside the last three and stays there, so the listener must not be called: five
  // states would be one too many.
  await backend.seed({ 'competitions/d/posts/p1/createdAt': 0 });
  // When `p4` goes, `p2` has to move up from outside, though nobody wrote to it.
  await backend.seed({ 'competitions/d/posts/p4': null });
  // Both changes are one write and must arrive as one state, in which `p3` has moved behind `p5`.
  await backend.seed({ 'competitions/d/posts/p3/createdAt': 9, 'competitions/d/posts/p2/createdAt': 1 });
  await get(ref(reader, 'versions'));
  expect(seen).toEqual(['p2:2 p3:3 p4:4', 'p3:3 p4:4 p5:5', 'p2:2 p3:3 p5:5', 'p2:1 p5:5 p3:9']);
});

test('two phones that count at once lose nothing, and a listener never sees half an update', async () => {
  const [phone, tablet] = [await signedIn('dina'), backend.newPhone().connection];
  const { user } = await signInWithEmailAndPassword(tablet.auth, 'dina@pulsaro.example', 'secret');
  const record = `users/${user.uid}/data`;
  await set(ref(phone, record), { Id: user.uid, name: 'Dina' });
  const counter = (database: typeof phone) => ref(database, `${record}/points`);
  // The client may first call this with null, before it knows the stored count, and calls it again
  // when the server holds another value.
  const add = (database: typeof phone) => runTransaction(counter(database), (count: number | null) => (count ?? 0) + 1);
  // Ten additions from each device overlap. If one overwrote another, the count would stay below
  // 20.
  await Promise.all(Array.from({ length: 20 }, (_, i) => add(i % 2 ? phone : tablet.database)));
  expect((await get(counter(phone))).val()).toBe(20);

  const pairs: unknown[] = [];
  onValue(ref(tablet.database, `${record}/settings`), (snapshot) => pairs.push(snapshot.val()));
  // Makes sure that the listener is in place before the first write, or it could miss `{ a: 1, b:
  // 1 }`.
  await get(ref(tablet.database, 'versions'));
  await set(ref(phone, `${record}/settings`), { a: 1, b: 1 });
  await update(ref(phone, `${record}/settings`), { a: 2, b: 2 });
  // What the tablet is answered now comes after what it was told.
  await get(ref(tablet.database, 'versions'));
  // The state before the first write is null and is filtered out. A mixture such as `{ a: 2, b: 1
  // }` would show up here as a further entry.
  expect(pairs.filter(Boolean)).toEqual([
    { a: 1, b: 1 },
    { a: 2, b: 2 },
  ]);
});
