import { drawScreens } from '../local/phone/Tour';
import { TEST_MS } from '../tools/timeLimits';

test(
  'on an iPhone, every screen can be read and used',
  async () => {
    const { faults, missing } = await drawScreens('ios');
    expect({ faults, missing }).toEqual({ faults: [], missing: [] });
  },
  3 * TEST_MS,
);
