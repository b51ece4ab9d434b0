import {
  isHealthDataAvailableAsync,
  queryStatisticsForQuantity,
  queryWorkoutSamples,
  requestAuthorization,
  WorkoutActivityType,
} from '@kingstinct/react-native-healthkit';
import type { HealthStore } from './health.types';

const STEPS = 'HKQuantityTypeIdentifierStepCount';

/** The library writes "americanFootball", and tells three kinds of dances apart. */
const sportName = (type: WorkoutActivityType) =>
  WorkoutActivityType[type].replace(/^./, (letter) => letter.toUpperCase()).replace(/.*Dance$/, 'Dancing');

export const healthStore: HealthStore = {
  isAvailable: () => isHealthDataAvailableAsync(),
  async requestAccess() {
    await requestAuthorization({ toRead: ['HKWorkoutTypeIdentifier', STEPS] });
  },
  async workouts(startDate, endDate) {
    const samples = await queryWorkoutSamples({ filter: { date: { startDate, endDate } }, limit: 0 });
    return samples.map((sample) => ({
      activityName: sportName(sample.workoutActivityType),
      start: sample.startDate.getTime(),
      end: sample.endDate.getTime(),
      distanceInMetres: sample.totalDistance?.quantity,
    }));
  },
  async steps(startDate, endDate) {
    const sum = await queryStatisticsForQuantity(STEPS, ['cumulativeSum'], {
      filter: { date: { startDate, endDate } },
    });
    return sum.sumQuantity?.quantity ?? 0;
  },
};
