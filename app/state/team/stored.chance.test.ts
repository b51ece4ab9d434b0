import type { TeamWorkout } from '../../../common/records';
import { dice, seedsOr } from '../../../local/dice';
import { memoryFiles, memoryStorage } from '../../../local/testing';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { merge, newest } from '../merge';

type Workouts = Record<string, TeamWorkout>;

const seeds = seedsOr(1, 2, 6);

test.each(seeds)(
  'whatever happens in two windows, and whenever the app ends, nothing of a team is lost (%i)',
  async (seed) => {
    const { roll } = dice(seed);
    const pick = (count: number) => Math.floor(roll() * count);
    const storage = memoryStorage();
    const backend: Workouts = {};
    let time = 1;

    const open = async () => {
      let stepsLeft = Number.POSITIVE_INFINITY;
      const unlessEnded = <Given extends unknown[]>(work: (...given: Given) => Promise<void>) => {
        return (...given: Given) => (stepsLeft-- > 0 ? work(...given) : Promise.reject(new Error('The app has ended')));
      };
      const ending = { ...storage, set: unlessEnded(storage.set), remove: unlessEnded(storage.remove) };
      const stored = new AsyncStorageService({ storage: ending, secureStore: memoryStorage(), files: memoryFiles() });
      let workouts = (await stored.loadTeam('t'))?.workouts ?? {};
      return {
        async synchronize(steps = Number.POSITIVE_INFINITY) {
          const since = newest(workouts, ({ timestamp }) => timestamp);
          const news = Object.entries(backend).filter(([, { timestamp }]) => timestamp >= since);
          workouts = merge(workouts, JSON.parse(JSON.stringify(Object.fromEntries(news))), ({ deleted }) => !!deleted);
          stepsLeft = steps;
          await stored.saveTeam('t', { members: {}, workouts }).catch(() => {});
          return workouts;
        },
      };
    };

    const windows = [await open(), await open()];
    for (let step = 0; step < 150; step++) {
      const window = pick(2);
      for (let i = roll() < 0.03 ? 500 : pick(4); i > 0; i--) {
        const id = `w${pick(1000)}`;
        const name = 'x'.repeat(pick(6000));
        backend[id] = { name, timestamp: time++, ...(roll() < 0.2 && { deleted: true }) } as TeamWorkout;
      }
      if (roll() < 0.8) await windows[window].synchronize();
      else {
        // The app ends somewhere in the middle of it.
        await windows[window].synchronize(pick(5));
        windows[window] = await open();
      }
      const present = Object.entries(backend).filter(([, { deleted }]) => !deleted);
      const restarted = await open();
      expect(await restarted.synchronize(0)).toEqual(Object.fromEntries(present));
    }
  },
);
