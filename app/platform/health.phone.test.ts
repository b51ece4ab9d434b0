import { healthStore } from './health';

jest.mock('@kingstinct/react-native-healthkit', () => {
  const WorkoutActivityType = {
    13: 'cycling',
    14: 'dance',
    15: 'danceInspiredTraining',
    77: 'cardioDance',
    78: 'socialDance',
  };
  const [startDate, endDate] = [new Date(0), new Date(60_000)];
  return {
    WorkoutActivityType,
    queryWorkoutSamples: async () =>
      Object.keys(WorkoutActivityType).map((type) => ({ workoutActivityType: Number(type), startDate, endDate })),
  };
});

test('all dances of Apple Health are dancing, and what only takes after it is not', async () => {
  const workouts = await healthStore.workouts(new Date(0), new Date());
  expect(workouts.map(({ activityName }) => activityName)).toEqual([
    'Cycling',
    'Dancing',
    'DanceInspiredTraining',
    'Dancing',
    'Dancing',
  ]);
});
