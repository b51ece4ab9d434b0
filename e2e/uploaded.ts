import { getDatabase } from 'firebase-admin/database';
import type { UserRecord, WorkoutRecord } from '../common/records';

type Users = Record<string, { data: UserRecord; workouts?: Record<string, WorkoutRecord> }>;

/** What members did, as soon as any of it has arrived: phones show it before. */
export async function uploadedWorkouts(): Promise<WorkoutRecord[]> {
  const users: Users = (await getDatabase().ref('users').get()).val() ?? {};
  const workouts = Object.values(users).flatMap((user) => Object.values(user.workouts ?? {}));
  if (workouts.length) return workouts;
  await new Promise((resolve) => setTimeout(resolve, 100));
  return uploadedWorkouts();
}
