import { healthStore } from './health';

const mockAllowed: string[] = [];

jest.mock('@kingstinct/react-native-healthkit', () => {
  const WorkoutActivityType = {
    13: 'cycling',
    14: 'dance',
    15: 'danceInspiredTraining',
    77: 'cardioDance',
    78: 'socialDance',
  };
  const [startDate, endDate] = [new Date(0), new Date(60_000)];
  /** The phone answers nothing that its member wasn't asked for. */
  const only = <Answer>(type: string, answer: Answer) => {
    if (!mockAllowed.includes(type)) throw new Error('Authorization not determined');
    return answer;
  };
  const workouts = Object.keys(WorkoutActivityType).map((type) => ({
    workoutActivityType: Number(type),
    startDate,
    endDate,
  }));
  return {
    WorkoutActivityType,
    requestAuthorization: async ({ toRead }: { toRead: string[] }) => mockAllowed.push(...toRead) > 0,
    queryWorkoutSamples: async () => only('HKWorkoutTypeIdentifier', workouts),
    queryStatisticsForQuantity: async (type: string) => only(type, { sumQuantity: { quantity: 9000 } }),
  };
});

test('Apple Health is asked for workouts and steps, and for nothing else', async () => {
  await healthStore.requestAccess();
  expect(await healthStore.workouts(new Date(0), new Date())).not.toEqual([]);
  expect(await healthStore.steps(new Date(0), new Date())).toBe(9000);
  expect(mockAllowed).toHaveLength(2);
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
