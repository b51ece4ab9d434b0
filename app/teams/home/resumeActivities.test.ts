import type { ScreenNavigation } from '../../navigation/routes';
import { resumeRun } from './resumeActivities';

const mockPhone = { stored: {} as Record<string, string>, isLocating: true };

jest.mock('../../backend/device', () => ({
  thisDevice: {
    storage: {
      get: async (name: string) => mockPhone.stored[name] ?? null,
      set: async (name: string, text: string) => void Object.assign(mockPhone.stored, { [name]: text }),
    },
  },
}));
jest.mock('../../platform/location', () => ({
  location: { stop: async () => void Object.assign(mockPhone, { isLocating: false }) },
}));
jest.mock('../../navigation/NavigationService', () => ({ NavigationService: { whenLeft: async () => {} } }));

test.each([
  ['goes on with a run that was started', { RUNNING_IS_ACTIVE: '"HIKING"', RUNNING_STATE: '{}' }, ['HIKING'], true],
  ['ends a search for the location with which nobody has started one', {}, [], false],
])('the app %s when it opens', async (_what, stored, opened, isLocating) => {
  Object.assign(mockPhone, { stored, isLocating: true });
  const sports: string[] = [];
  const navigate = (_route: string, { sport }: { sport: string }) => void sports.push(sport);
  await resumeRun({ navigate } as unknown as ScreenNavigation, 'anna');
  expect([sports, mockPhone.isLocating]).toEqual([opened, isLocating]);
});
