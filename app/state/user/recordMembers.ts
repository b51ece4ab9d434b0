/*
 * Gives the screens the member's record: loading it, beginning and ending a session, and changing
 * scores, totals, settings and name. Changes to the record go through `member`, while
 * `emailVerified`, which lies outside it, is set through `shown`. The variables `loaded` and
 * `hasChangedMail` are shared by the methods and belong to one member, so resetData clears them.
 * When getAndSaveFirebaseUser loads from the backend, withWaiting adjusts the totals by what the
 * upload queue holds.
 */
import type { UserRecord } from '../../../common/records';
import { SERVER_TIME } from '../../backend/FirebaseConnector';
import { isWaiting } from '../../backend/WorkoutQueue';
import { underWhite } from '../../core/contrast';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import type { Services } from '../services';
import type { UserContextValue, UserRecordMembers } from '../UserContextValue';
import { createDefaultUser } from './defaultUser';
import type { MemberRecord } from './MemberRecord';
import type { MemberWorkouts } from './MemberWorkouts';

const EMAIL_VERIFIED = 'HYDRATE::EMAIL_VERIFIED';

/** What the screens have */
export type Shown = { get(): UserContextValue; set(change: Partial<UserContextValue>): void };

export function recordMembers(
  member: MemberRecord,
  workouts: MemberWorkouts,
  { database, functions, stored, hydrated }: Services,
  appStartedAt: number,
  shown: Shown,
): UserRecordMembers {
  let loaded: ReturnType<UserRecordMembers['loadData']> | undefined;

  let hasChangedMail = false;
  // The answer comes after the published value has been built, which `shown.set` needs. The flag
  // is stored as text; when neither `true` nor `false` is there, both flags keep their start
  // value.
  hydrated.get(EMAIL_VERIFIED).then((text) => {
    hasChangedMail = text === 'false';
    if (text === 'true') shown.set({ emailVerified: true });
  }, Logger.logError);

  /** `remote` also stores it in the backend. */
  const changeScore =
    (field: 'fitnessScore' | 'activityScore' | 'lastScoreAdaption') =>
    (value: number, remote = false) =>
      remote ? member.changeForSure({ [field]: value }) : member.change({ [field]: value });

  /** The backend's totals don't have what still waits here, and members see them beside their workouts. */
  async function withWaiting(record: UserRecord): Promise<UserRecord> {
    const known = await workouts.known();
    const waiting = (await workouts.queue()).filter(isWaiting);
    const { workouts: all } = shown.get().state;
    // Each waiting workout counts by its difference: with 500 points in the record, 80 shown for
    // the workout and 50 known from the backend, the result is 500 + 80 - 50 = 530. A new one
    // isn't in `known` and adds its full 80; one that is no longer shown takes its 50 off.
    const more = (total: 'points' | 'reps' | 'km') =>
      waiting.reduce((sum, { key }) => sum + (all[key]?.[total] || 0) - (known[key]?.[total] || 0), record[total] || 0);
    return { ...record, points: more('points'), reps: more('reps'), km: more('km') };
  }

  const members: UserRecordMembers = {
    loadData: () => member.loadFromDevice(),
    loadDataAwaitable() {
      // Keeps the promise, not its result, so a second call during the load joins it instead of
      // starting another.
      loaded ??= members.loadData();
      return loaded;
    },
    resetDataAwaitable() {
      loaded = undefined;
    },
    async getAndSaveFirebaseUser() {
      if (!(await member.loadFromBackend(withWaiting))) throw new Error('The account has no record');
      const { Id, additionalInfo } = member.current;
      for (const [challengeId, answers] of Object.entries(await stored.getAdditionalInfoForAllChallenges(Id))) {
        // Only an explicit `false` in the record takes back an answer kept on the device; a
        // challenge that the record doesn't mention keeps it.
        if (answers?.isAnswered && additionalInfo?.[challengeId] === false)
          await stored.setAdditionalInfoIsAnsweredForChallenge(Id, challengeId, false);
      }
    },
    resetData() {
      member.end();
      workouts.forget();
      loaded = undefined;
      // Replaces `state` as a whole, where other changes merge into it. The workout templates go
      // too, and getWorkoutTemplates loads them again when it is next asked.
      shown.set({ state: { user: createDefaultUser(appStartedAt), workouts: {} }, emailVerified: false });
      hasChangedMail = false;
      // The text isn't stored by member, so the next start would otherwise read it for whoever is
      // signed in then.
      hydrated.remove(EMAIL_VERIFIED);
    },

    getDefaultUser: () => createDefaultUser(appStartedAt),
    getCurrentUser: () => member.current,
    getTeamIds: () => member.teamIds,
    getColor: () => underWhite(shown.get().state.user.settings.color ?? SharedConstants.COLOR[0]),
    getLoginProvider: () => shown.get().state.user.loginProvider ?? '',
    getDistanceFormat: () => shown.get().state.user.settings.distanceFormat,

    // The result of the backend load isn't looked at, so a missing record raises no error here,
    // unlike in getAndSaveFirebaseUser.
    async setUser(uid, user) {
      const beginning = { ...user, Id: uid };
      await member.begin(beginning, { beginning });
      // Another phone may have gone further by now.
      await member.loadFromBackend();
    },
    // The two zeros at the end are what isUnknownYet tests for, and it needs both. They have to
    // stand after the spread, which would otherwise put the start of the app in their place.
    setLocalUser: (uid, loginProvider) =>
      member.begin({
        ...createDefaultUser(appStartedAt),
        Id: uid,
        loginProvider,
        settings: {
          language: 'de-DE',
          distanceFormat: 'kilometer',
          color: SharedConstants.COLOR[0],
          voiceCoachBodyweight: true,
          voiceCoachGPS: true,
        },
        // The synchronisation fetches the account's record before it computes any scores.
        registrationDate: 0,
        lastScoreAdaption: 0,
      }),
    // A total that is missing counts as 0, so the first workout can start it.
    increaseStatistics(points, reps, km) {
      const total = member.current;
      return member.change({
        points: (total.points || 0) + points,
        reps: (total.reps || 0) + reps,
        km: (total.km || 0) + km,
      });
    },
    decreaseStatistics(points, reps, km) {
      const total = member.current;
      // An empty or missing total stays as it is instead of turning negative or into NaN: 0 less 5
      // stays 0, while 12 less 5 gives 7.
      const less = (sum: number, value: number) => (sum ? sum - value : sum);
      return member.change({
        points: less(total.points, points),
        reps: less(total.reps, reps),
        km: less(total.km, km),
      });
    },
    setFitnessScore: changeScore('fitnessScore'),
    setActivityScore: changeScore('activityScore'),
    setLastScoreAdaption: changeScore('lastScoreAdaption'),
    setSettings: (settings) => member.changeForSure({ settings }),
    setRules: (rules) => member.changeForSure({ rules }),
    setPushNotification: (pushNotification) => member.changeForSure({ pushNotification }),
    setUserLoginProvider: (loginProvider) => member.changeForSure({ loginProvider }),
    setUserFeedbackStatus: (feedbackStatus) => member.changeForSure({ feedbackStatus }),
    async updateUserToDatabase(changes) {
      const { uid, current, teamIds } = member;
      const { name = current.name } = changes;
      // Teams hold a copy of the name, so a new one goes to each of them: two teams make four
      // paths, a name and a `lastModified` for each. Without a name in `changes`, or with the same
      // one, no team is touched.
      const inTeams = name === current.name ? [] : teamIds.map((id) => `teams/${id}/members/${uid}`);
      await member.changeInBackend(
        changes,
        Object.fromEntries(
          inTeams.flatMap((path) => [
            [`${path}/name`, name],
            [`${path}/lastModified`, SERVER_TIME],
          ]),
        ),
      );
    },
    // Sets three places that have to agree: the flag in this closure, what the screens see, and
    // the text that is read at the next start.
    setAndStoreEmailVerified(emailVerified = true) {
      hasChangedMail = !emailVerified;
      shown.set({ emailVerified });
      hydrated.set(EMAIL_VERIFIED, `${emailVerified}`);
    },
    hasChangedMail: () => hasChangedMail,

    getCreatedCompetitions: () => database.getCreatedCompetitions(member.uid),
    deleteUser: () => functions.deleteUser(),
  };
  return members;
}
