import type { System } from '../local/phone/App';
import type { Phone } from '../local/phone/Phone';
import { startPhone } from '../local/phone/startPhone';
import { drawScreens } from '../local/phone/Tour';
import { LONG_TEST_MS } from '../tools/timeLimits';

/** A phone of somebody who is signed in, for all tests of a file */
export function setPhone(system: System) {
  let phone: Phone;
  beforeAll(async () => {
    phone = await startPhone(system);
    await phone.signIn();
  }, LONG_TEST_MS);
  afterAll(() => phone?.stop());
  return () => phone;
}

export const testEveryScreen = (system: System) =>
  test(
    'every screen can be read and used',
    async () => {
      const { faults, missing } = await drawScreens(system);
      expect({ faults, missing }).toEqual({ faults: [], missing: [] });
    },
    LONG_TEST_MS,
  );
