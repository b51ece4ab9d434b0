import { drawScreens } from '../local/phone/Tour';

test('on Android, every screen can be read and used', async () => {
  const { faults, missing } = await drawScreens('android');
  expect({ faults, missing }).toEqual({ faults: [], missing: [] });
});
