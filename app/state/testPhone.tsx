import type { ReactNode } from 'react';
import type { WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { AuthService } from '../backend/AuthService';
import type { Device } from '../backend/device';
import { CompetitionContext } from './CompetitionContext';
import { createCompetitionState } from './competition/createCompetitionState';
import { SyncStatusContext } from './SyncStatusContext';
import { createServices } from './services';
import { createSyncStatus } from './synchronisation/createSyncStatus';
import { TeamContext } from './TeamContext';
import { createTeamState } from './team/createTeamState';
import { UserContext } from './UserContext';
import { createUserState } from './user/createUserState';

const splits = [{ start: 0, end: 1800 }];
/** Six kilometres in half an hour, with 50 metres of climb */
export const recordedRun = {
  type: WorkoutTypes.RUNNING,
  name: 'FREE_RUN',
  time: { total: 1800, timePerDistance_km: splits, timePerDistance_mile: splits },
  distance: { format: 'meter' as const, total: 6000 },
  gainedAltitude: 50,
  tracks: [[{ latitude: 50, longitude: 8 }]],
};

export type TestPhone = ReturnType<typeof openApp>;

/** The app as it starts on a device. Doing it again is what happens after the system has ended the app. */
export function openApp(device: Device) {
  const clock = { aheadMs: 0 };
  const surroundings = { now: () => Date.now() + clock.aheadMs, isOnline: async () => phone.isOnline };
  const services = createServices(device, surroundings);
  const team = createTeamState(services);
  const user = createUserState(services, team.get);
  const competition = createCompetitionState(services, user.get, team.get);
  const syncStatus = createSyncStatus(services, user.get, team.get, competition.get);
  /** Technique training earns 14 points a minute. Nothing of it is saved yet. */
  const build = (minutes: number, candidate: { createdAt?: number; hash?: string } = {}) =>
    user.get().buildDoneOwnWorkout(
      {
        name: 'INDIVIDUAL_TECHNIQUE_EASY',
        type: WorkoutTypes.TECHNIQUE_EASY,
        time: minutes * 60_000,
        createdAt: surroundings.now(),
        workoutSource: 'PULSARO_MANUELL',
        ...candidate,
      },
      0,
    );

  const phone = {
    isOnline: true,
    clock,
    services,
    get user() {
      return user.get();
    },
    get team() {
      return team.get();
    },
    get competition() {
      return competition.get();
    },
    get syncStatus() {
      return syncStatus.get();
    },
    /** For `render`: screens in it show what is on this phone. */
    wrapper: ({ children }: { children: ReactNode }) => (
      <UserContext value={user}>
        <TeamContext value={team}>
          <CompetitionContext value={competition}>
            <SyncStatusContext value={syncStatus}>{children}</SyncStatusContext>
          </CompetitionContext>
        </TeamContext>
      </UserContext>
    ),
    /** What waits for its upload */
    queue: () => services.queue.loadUnsyncedWorkouts(user.get().getCurrentUser().Id),
    synchronize: () => syncStatus.get().synchronize(),

    async register(name: string) {
      const login = { mail: `${name}@pulsaro.example`, password: 'secret' };
      const { uid } = await new AuthService(device).registerWithMail(login.mail, login.password);
      await services.stored.saveEncryptedUserData(login);
      await user.get().setUser(uid, { ...user.get().getDefaultUser(), name });
    },
    async signIn(name: string) {
      const login = { mail: `${name}@pulsaro.example`, password: 'secret' };
      const { uid } = await new AuthService(device).signInWithMail(login.mail, login.password);
      await services.stored.saveEncryptedUserData(login);
      await user.get().setLocalUser(uid, 'Mail');
      return user.get().syncUser();
    },

    async signOut() {
      syncStatus.get().setLogout();
      await services.stored.clearStorage();
      for (const state of [user, team, competition]) state.get().resetData();
    },

    build,
    async train(...training: Parameters<typeof build>) {
      const built = build(...training);
      await user.get().saveBuiltWorkout(built);
      return built.workoutId;
    },
    delete(workoutId: string) {
      return user.get().deleteWorkout(workoutOf(workoutId));
    },
  };
  const workoutOf = (workoutId: string): WorkoutRecord => ({ ...user.get().state.workouts[workoutId], Id: workoutId });
  return phone;
}
