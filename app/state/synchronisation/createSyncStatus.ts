import { isWaiting } from '../../backend/WorkoutQueue';
import { Logger } from '../../core/Logger';
import { translate } from '../../core/translation';
import type { CompetitionContextValue } from '../CompetitionContextValue';
import { Published } from '../Published';
import { SYNC_STATUS_STATES, type SyncStatus, type SyncStatusContextValue } from '../SyncStatusContextValue';
import type { Services } from '../services';
import type { TeamContextValue } from '../TeamContextValue';
import type { UserContextValue } from '../UserContextValue';
import { NOBODY } from '../user/defaultUser';

const { LOADING, SUCCESS, ERROR, INVISIBLE, ERROR_SYNC } = SYNC_STATUS_STATES;
const SHOWN_MS = { [SUCCESS]: 1500, [ERROR]: 3000 };
/** How soon a run that failed is repeated at first, and how often it is looked whether the network is back */
const REPEAT_MS = 4000;
const LONGEST_PAUSE_MS = 5 * 60_000;
/** The home opens this soon after a sign-in. */
const SIGN_IN_MS = 10_000;

type SyncedUser = Awaited<ReturnType<UserContextValue['syncUser']>>;
type Run = {
  isLoggedOut: boolean;
  /** Nobody has asked for it: that it fails once more is no news. */
  isQuiet: boolean;
  hasReloadedChallenges?: boolean;
  /** What is already known of the member */
  user?: SyncedUser;
};
type Request = { isInitial?: boolean; isQuiet?: boolean; user?: SyncedUser };

/** One synchronisation of everything at a time, and what the members see of it. */
export function createSyncStatus(
  { isOnline, queue, stored, now }: Services,
  getUser: () => UserContextValue,
  getTeam: () => TeamContextValue,
  getCompetition: () => CompetitionContextValue,
) {
  /** The run in progress. After a logout the next member's can begin, while the one before still comes to its end. */
  let current: Run | undefined;
  let repetition: ReturnType<typeof setInterval> | undefined;
  /** Before a repetition */
  let pause = REPEAT_MS;
  let hiding: ReturnType<typeof setTimeout> | undefined;
  /** When everything was fetched for who signed in */
  let signedInAt = 0;

  const setProgress = (progress: number) => published.set({ progress });
  const setLoading = (loading: boolean) => published.set({ loading });
  function setStatus(status: SyncStatus, force = false) {
    if (!force && published.get().status === ERROR_SYNC) return;
    clearTimeout(hiding);
    published.set({ status });
  }

  function flash(status: typeof SUCCESS | typeof ERROR) {
    setStatus(status);
    hiding = setTimeout(() => {
      setStatus(INVISIBLE);
      setProgress(0);
    }, SHOWN_MS[status]);
  }

  function stopRepeating() {
    clearInterval(repetition);
    repetition = undefined;
  }

  /**
   * The failure may pass by itself. What keeps failing is tried ever more rarely, for each try costs battery; only the
   * return of a missing network counts at once.
   */
  function fail(run: Run) {
    if (!run.isQuiet) flash(ERROR);
    stopRepeating();
    // Only the member can sign in again.
    if (published.get().status === ERROR_SYNC) return;
    pause = run.isQuiet ? Math.min(2 * pause, LONGEST_PAUSE_MS) : REPEAT_MS;
    let dueAt = now() + pause;
    const own = setInterval(async () => {
      if (!(await isOnline())) {
        pause = REPEAT_MS;
        dueAt = 0;
      } else if (now() >= dueAt && repetition === own) await synchronize({ isQuiet: true });
    }, REPEAT_MS);
    repetition = own;
  }

  /** What the device holds. Answers with the ids of teams that it doesn't. */
  async function loadFromDevice() {
    const user = getUser();
    user.resetDataAwaitable();
    const member = await user.loadDataAwaitable();
    if (!member && getUser().state.user.Id !== NOBODY) throw new Error('The member has signed out in another window');
    const [missing] = await Promise.all([getTeam().loadData(user.getTeamIds()), member && user.loadWorkoutData()]);
    return missing;
  }

  /** Who has just signed in sees their teams before the workouts of years are there. */
  async function showTeams(missing: string[], run: Run) {
    await getTeam().syncTeams(missing, missing);
    if (!run.isLoggedOut) setLoading(false);
  }

  /** Each step may take long, and a logout ends the work after it. */
  async function work(run: Run) {
    const scores = run.user ?? (await getUser().syncUser());
    if (run.isLoggedOut) return;
    if (!scores) throw new Error('The account has no record');
    setProgress(0.5);
    await getUser().setFitnessScore(scores.fitnessScore);
    await getUser().setActivityScore(scores.activityScore);
    await getUser().setLastScoreAdaption(scores.now);
    setProgress(0.7);
    if (run.isLoggedOut) return;
    await syncTeams(run);
    if (!scores.isComplete) throw new Error('Some files or trackers have to wait for the next synchronisation');
  }

  async function syncTeams(run: Run): Promise<void> {
    const teamIds = getUser().getTeamIds();
    // Removed by the captain, or left on another phone
    const former = Object.keys(getTeam().state.teams).filter((id) => !teamIds.includes(id));
    for (const id of former) await getTeam().leaveTeam(id);

    const missing = await getTeam().loadData(teamIds);
    if (!missing.length) reloadChallenges(run);
    try {
      await getTeam().syncTeams(teamIds, missing);
    } catch (error) {
      if (!(await getUser().forgetEndedTeams())) throw error;
      return await syncTeams(run);
    } finally {
      if (missing.length) reloadChallenges(run);
    }
    setProgress(1);
  }

  function reloadChallenges(run: Run) {
    run.hasReloadedChallenges = true;
    getCompetition().reloadChallenges().catch(Logger.logError);
  }

  async function syncEverything(run: Run, isInitial: boolean) {
    const connection = isOnline();
    const missing = await loadFromDevice();
    if (run.isLoggedOut) return;
    if (isInitial && !missing.length) {
      setLoading(false);
      run.hasReloadedChallenges = now() - signedInAt < SIGN_IN_MS;
      if (run.hasReloadedChallenges) return;
    }
    const isConnected = await connection;
    if (run.isLoggedOut) return;
    if (!isConnected) return fail(run);

    stopRepeating();
    if (!run.isQuiet) setStatus(LOADING);
    setProgress(0.15);
    if (isInitial && missing.length) await showTeams(missing, run).catch(Logger.logError);
    if (run.isLoggedOut) return;
    try {
      await work(run);
      if (run.isLoggedOut) return;
      if (run.user) signedInAt = now();
      flash(SUCCESS);
    } catch (error) {
      if (run.isLoggedOut) return;
      Logger.logError(error);
      fail(run);
    }
    const stillMissing = await getTeam().loadData(getUser().getTeamIds());
    published.set({ errorMessage: stillMissing.length ? translate('ERROR_WITH_ONE_TEAM') : '' });
  }

  /** Tells what the backend still lacks. What was saved during the run had no part in it: another one takes it along. */
  async function lookForMore() {
    const { Id } = getUser().state.user;
    const waiting = (await queue.loadUnsyncedWorkouts(Id)).filter(isWaiting);
    const isSomethingLeft = waiting.length > 0 || (await queue.loadUnsyncedDetails(Id)).length > 0;
    if (isSomethingLeft && published.get().status === SUCCESS) return published.get().synchronize();
    const unsent = waiting.filter(({ syncType }) => syncType !== 'DELETE').map(({ workout }) => workout);
    if (unsent.length || published.get().unsent.length) published.set({ unsent });
  }

  async function endLogout() {
    // Unless someone has signed in since: what is stored is theirs.
    if (getUser().state.user.Id === NOBODY || !(await stored.loadUser())) await stored.clearStorage();
  }

  async function synchronize({ isInitial = false, isQuiet = false, user }: Request) {
    if (current) {
      if (current.isQuiet && !isQuiet) {
        current.isQuiet = false;
        setStatus(LOADING);
      }
      // A workout that the app was closed in is being sent. Nobody waits for that to see their teams.
      if (isInitial && !(await getTeam().loadData(getUser().getTeamIds())).length) setLoading(false);
      return;
    }
    const run: Run = { isLoggedOut: false, isQuiet, user };
    current = run;
    if (!isQuiet) published.set({ errorMessage: '' });
    try {
      await syncEverything(run, isInitial);
    } catch (error) {
      Logger.logError(error);
      if (!run.isLoggedOut) fail(run);
    } finally {
      if (current === run) current = undefined;
      if (!current) setLoading(false);
      // The challenge tab waits for this, also when there was no network or something before it failed.
      if (!run.isLoggedOut && !run.hasReloadedChallenges) reloadChallenges(run);
      await (run.isLoggedOut ? endLogout() : lookForMore()).catch(Logger.logError);
    }
  }

  const published: Published<SyncStatusContextValue> = new Published<SyncStatusContextValue>({
    SYNC_STATUS_STATES,
    status: INVISIBLE,
    progress: 0,
    loading: true,
    unsent: [],
    errorMessage: '',
    setStatus,
    setProgress,
    setLoading,
    synchronize: (isInitial = false) => synchronize({ isInitial }),
    async synchronizeSignIn() {
      const user = await getUser().syncUser();
      if (user) await synchronize({ user });
      return user;
    },
    sendWaiting: () => getUser().syncUnsyncedWorkouts().finally(endLogout),
    setLogout() {
      stopRepeating();
      signedInAt = 0;
      published.set({ unsent: [] });
      // Forced, to replace the request to sign in again: whoever comes next does that.
      setStatus(INVISIBLE, true);
      if (!current) return;
      current.isLoggedOut = true;
      current = undefined;
    },
  });
  return published;
}
