import type { ScreenNavigation } from '../../navigation/routes';
import type { WorkoutOwner } from '../../state/saveWorkout';
import { resumeRun, resumeTraining } from './resumeActivities';

const mockPhone = { stored: {} as Record<string, string>, isLocating: true };

jest.mock('../../backend/device', () => ({
  thisDevice: {
    storage: {
      get: async (name: string) => mockPhone.stored[name] ?? null,
      set: async (name: string, text: string) => void Object.assign(mockPhone.stored, { [name]: text }),
      remove: async (name: string) => void delete mockPhone.stored[name],
    },
  },
}));
jest.mock('../../platform/location', () => ({
  location: { stop: async () => void Object.assign(mockPhone, { isLocating: false }) },
}));
const mockScreens: string[] = [];
jest.mock('../../navigation/NavigationService', () => ({
  NavigationService: { whenLeft: async () => {}, whenFree: async () => void mockScreens.push('Teams') },
}));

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

test.each([
  ['goes on as soon as its member is home', 'another', ['Teams', 'Training']],
  ['is over when another window has saved it', 'squats', []],
])('when the app opens, a guided workout %s', async (_what, Id, opened) => {
  mockPhone.stored = { GUIDED_WORKOUTanna: JSON.stringify({ workoutId: 'squats' }) };
  const owner = { loadWorkoutData: async () => {}, workoutData: () => [{ Id }] } as unknown as WorkoutOwner;
  mockScreens.splice(0);
  const navigate = (route: string) => void mockScreens.push(route);
  await resumeTraining({ navigate } as unknown as ScreenNavigation, owner, 'anna');
  expect([mockScreens, Object.keys(mockPhone.stored).length > 0]).toEqual([opened, opened.length > 0]);
});
