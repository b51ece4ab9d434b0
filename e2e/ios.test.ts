import { drawScreens } from '../local/phone/Tour';
import { LONG_TEST_MS } from '../tools/timeLimits';

test(
  'on an iPhone, every screen can be read and used',
  async () => {
    const { faults, missing } = await drawScreens('ios');
    expect({ faults, missing }).toEqual({ faults: [], missing: [] });
  },
  LONG_TEST_MS,
);
