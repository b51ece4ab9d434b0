import { inBatches } from './inBatches';

test('everybody in a long list has their turn, and never too many at once', async () => {
  const people = Array.from({ length: 1201 }, (_, i) => i);
  const done: number[] = [];
  let most = 0;
  let busy = 0;
  await inBatches(500, people, async (one) => {
    most = Math.max(most, ++busy);
    await new Promise(setImmediate);
    busy--;
    done.push(one);
  });
  expect(most).toBe(500);
  expect(done).toEqual(people);
});
