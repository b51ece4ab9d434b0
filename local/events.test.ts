/*
 * Checks that stored events outlive a restart: one store is closed while its functions still hang,
 * and a second one on the same folder must deliver both events again, retrying only where that is
 * allowed.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Events } from './events';
import { Store } from './store';

test('a function hears of what happened until it is done with it, also after the next start', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const folder = mkdtempSync(join(tmpdir(), 'pulsaro-'));
  const cutOff = new Store(folder);
  const never = new Events(cutOff, () => ({ hear: () => new Promise(() => {}), retries: true }));
  cutOff.commit([never.keep('count', { workout: 'run' }), never.keep('notify', { workout: 'run' })]);
  never.deliver();
  cutOff.close();

  const store = new Store(folder);
  const heard: string[] = [];
  const hear = (name: string) => async () => {
    heard.push(name);
    // The first two calls fail, in whichever order they come: `notify` is dropped after its one
    // try, while `count` comes back and succeeds as the third.
    if (heard.length < 3) throw new Error('not yet');
  };
  const events = new Events(store, (name) => ({ hear: hear(name), retries: name === 'count' }));
  events.deliver();
  while (store.read('events')) await new Promise((resolve) => setTimeout(resolve, 50));
  expect(heard.sort()).toEqual(['count', 'count', 'notify']);
  store.close();
});
