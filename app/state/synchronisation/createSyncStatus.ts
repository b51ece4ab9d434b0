import { isConnectionFailure } from '../../backend/noConnection';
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
const REPEAT_MS = 4000;
/** The home opens this soon after a sign-in. */
const SIGN_IN_MS = 10_000;

type SyncedUser = Awaited<ReturnType<UserContextValue['syncUser']>>;
/** `user`: what is already known of the member */
type Run = { isLoggedOut: boolean; hasReloadedChallenges?: boolean; user?: SyncedUser };

/** One synchronisation of everything at a time, and what the members see of it. */
export function createSyncStatus(
  { isOnline, stored, now, database }: Services,
  getUser: () => UserContextValue,
  getTeam: () => TeamContextValue,
  getCompetition: () => CompetitionContextValue,
) {
  /** After a logout the next member's can begin, while the one before still comes to its end. */
  let current: Run | undefined;
  let repetition: ReturnType<typeof setInterval> | undefined;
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

  /** The return of the network is all that is missing, or that of the backend. */
  function repeatOnceOnline() {
    stopRepeating();
    const own = setInterval(async () => {
      const isBack = (await isOnline()) && (await database.isReachable());
      if (isBack && repetition === own) await published.get().synchronize();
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

  async function syncTeams(run: Run) {
    const teamIds = getUser().getTeamIds();
    // Removed by the captain, or left on another phone
    const former = Object.keys(getTeam().state.teams).filter((id) => !teamIds.includes(id));
    for (const id of former) await getTeam().leaveTeam(id);

    const missing = await getTeam().loadData(teamIds);
    if (!missing.length) reloadChallenges(run);
    try {
      await getTeam().syncTeams(teamIds, missing);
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
    if (!isConnected) {
      repeatOnceOnline();
      return flash(ERROR);
    }

    stopRepeating();
    setStatus(LOADING);
    setProgress(0.15);
    try {
      await work(run);
      if (run.isLoggedOut) return;
      if (run.user) signedInAt = now();
      flash(SUCCESS);
    } catch (error) {
      if (run.isLoggedOut) return;
      Logger.logError(error);
      flash(ERROR);
      const isCutOff = isConnectionFailure(error) || !(await isOnline());
      if (isCutOff && !run.isLoggedOut) repeatOnceOnline();
    }
    const stillMissing = await getTeam().loadData(getUser().getTeamIds());
    if (stillMissing.length) published.set({ errorMessage: translate('ERROR_WITH_ONE_TEAM') });
  }

  const waiting = async () =>
    (await stored.loadUnsyncedWorkouts(getUser().state.user.Id)).filter(({ upload }) => upload !== 'stored');

  /** Tells what only this device knows. What was saved during the run had no part in it: another one takes it along. */
  async function lookForMore() {
    const entries = await waiting();
    published.set({ isWaiting: entries.length > 0 });
    if (published.get().status === SUCCESS && entries.some(({ upload }) => !upload)) published.get().synchronize();
  }

  async function endLogout() {
    // Unless someone has signed in since: what is stored is theirs.
    if (getUser().state.user.Id === NOBODY) await stored.clearStorage();
  }

  async function synchronize(isInitial: boolean, user?: SyncedUser) {
    if (current) return;
    const run: Run = { isLoggedOut: false, user };
    current = run;
    published.set({ errorMessage: '' });
    try {
      await syncEverything(run, isInitial);
      if (run.isLoggedOut) await endLogout();
    } catch (error) {
      Logger.logError(error);
      if (!run.isLoggedOut) flash(ERROR);
    } finally {
      if (current === run) current = undefined;
      if (!current) setLoading(false);
      // Their tab waits for it, also when there was no network or something before it failed.
      if (!run.isLoggedOut && !run.hasReloadedChallenges) reloadChallenges(run);
      if (!run.isLoggedOut) lookForMore().catch(Logger.logError);
    }
  }

  const published: Published<SyncStatusContextValue> = new Published<SyncStatusContextValue>({
    SYNC_STATUS_STATES,
    status: INVISIBLE,
    progress: 0,
    loading: true,
    isWaiting: false,
    errorMessage: '',
    setStatus,
    setProgress,
    setLoading,
    synchronize: (initial = false) => synchronize(initial),
    async synchronizeSignIn() {
      const user = await getUser().syncUser();
      if (user) await synchronize(false, user);
      return user;
    },
    setLogout() {
      stopRepeating();
      signedInAt = 0;
      if (!current) return;
      current.isLoggedOut = true;
      current = undefined;
      setStatus(INVISIBLE);
    },
  });
  return published;
}
