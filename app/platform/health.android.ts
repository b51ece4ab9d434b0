import {
  aggregateRecord,
  ExerciseType,
  getGrantedPermissions,
  getSdkStatus,
  initialize,
  readRecords,
  requestPermission,
  SdkAvailabilityStatus,
} from 'react-native-health-connect';
import type { HealthStore } from './health.types';

const READ = (['Steps', 'ExerciseSession', 'Distance'] as const).map((recordType) => ({
  accessType: 'read' as const,
  recordType,
}));

/** Names of sports that aren't just the library's in small letters */
const SPORTS: Record<string, string> = {
  OTHER_WORKOUT: 'other',
  FOOTBALL_AMERICAN: 'football.american',
  FOOTBALL_AUSTRALIAN: 'football.australian',
  SOCCER: 'football.soccer',
  HIGH_INTENSITY_INTERVAL_TRAINING: 'hiit',
  ICE_HOCKEY: 'hockey',
  ROLLER_HOCKEY: 'hockey',
  WEIGHTLIFTING: 'strength_training',
  BIKING_STATIONARY: 'biking.stationary',
  ROWING_MACHINE: 'rowing.machine',
  RUNNING_TREADMILL: 'running.treadmill',
  SWIMMING_OPEN_WATER: 'swimming.open_water',
  SWIMMING_POOL: 'swimming.pool',
};

function sportName(type: number) {
  const name = Object.entries(ExerciseType).find(([, number]) => number === type)?.[0] ?? 'OTHER_WORKOUT';
  return SPORTS[name] ?? name.toLowerCase();
}

const between = (from: Date | string, until: Date | string) => ({
  operator: 'between' as const,
  startTime: new Date(from).toISOString(),
  endTime: new Date(until).toISOString(),
});

async function isReady() {
  return (await getSdkStatus()) === SdkAvailabilityStatus.SDK_AVAILABLE && (await initialize());
}

export const healthStore: HealthStore = {
  async isAvailable() {
    if (!(await isReady())) return false;
    const granted = await getGrantedPermissions();
    return READ.every(({ recordType }) => granted.some((given) => given.recordType === recordType));
  },
  async requestAccess() {
    if (!(await isReady())) throw new Error('Health Connect is not installed');
    await requestPermission(READ);
  },
  async workouts(from, until) {
    const { records } = await readRecords('ExerciseSession', { timeRangeFilter: between(from, until) });
    return Promise.all(
      records.map(async ({ exerciseType, startTime, endTime }) => {
        const timeRangeFilter = between(startTime, endTime);
        const { DISTANCE } = await aggregateRecord({ recordType: 'Distance', timeRangeFilter });
        return {
          activityName: sportName(exerciseType),
          start: Date.parse(startTime),
          end: Date.parse(endTime),
          distanceInMetres: DISTANCE.inMeters || undefined,
        };
      }),
    );
  },
  async steps(from, until) {
    const sum = await aggregateRecord({ recordType: 'Steps', timeRangeFilter: between(from, until) });
    return sum.COUNT_TOTAL;
  },
};
