import { keepRunsApart } from '../../activities/gps/keepRunsApart';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { Logger } from '../../core/Logger';
import { goHomeWithWorkout } from '../../navigation/goHomeWithWorkout';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenNavigation } from '../../navigation/routes';
import { location } from '../../platform/location';
import { InterruptedPractice, InterruptedTraining } from '../../state/interrupted';
import { saveWorkout, type WorkoutOwner } from '../../state/saveWorkout';

/** A run that the app was closed in goes on. Completes when its screen is left. */
export async function resumeRun(navigation: ScreenNavigation, userId: string) {
  const stored = new AsyncStorageService();
  await keepRunsApart(stored, location, userId);
  const sport = await stored.getRunningActive();
  if (!sport || !(await stored.getRunningState())) {
    await stored.setRunningActive('');
    // The phone may still look for where a run could start, though the app was closed since.
    return location.stop();
  }
  Logger.logEvent('startet_tracking_from_background');
  const isLeft = NavigationService.whenLeft('Running');
  navigation.navigate('Running', { sport: String(sport) });
  await isLeft;
}

/** The app may have ended just after saving a workout, or another window of the browser has it too. */
async function findSaved(owner: WorkoutOwner, workoutId?: string) {
  await owner.loadWorkoutData();
  return owner.workoutData(0).find(({ Id }) => Id === workoutId);
}

/** A bodyweight workout that the app was closed in goes on, too. */
export async function resumeTraining(navigation: ScreenNavigation, owner: WorkoutOwner, userId: string) {
  const interrupted = new InterruptedTraining(userId);
  const progress = await interrupted.find();
  if (!progress) return;
  const { workout, movementSnack, workoutId } = progress;
  if (await findSaved(owner, workoutId)) return interrupted.forget();
  // The run before may still get a picture.
  await NavigationService.whenFree();
  const isLeft = NavigationService.whenLeft('Training');
  navigation.navigate('Training', { workout, movementSnack, progress });
  await isLeft;
}

type Home = Parameters<typeof goHomeWithWorkout>[0] & { userState: WorkoutOwner };

/** A class or a meditation that the app was closed in is saved, if what was heard of it is enough to count. */
export async function savePractice(home: Home, userId: string) {
  const interrupted = new InterruptedPractice(userId);
  const { built } = (await interrupted.find()) ?? {};
  if (!built) return;
  const saved = await findSaved(home.userState, built.workoutId);
  const isMore = built.newWorkout.points > (saved?.points ?? 0);
  if (isMore) await saveWorkout(home.userState, built);
  await interrupted.forget();
  if (isMore) await goHomeWithWorkout(home, built.newWorkout);
}
