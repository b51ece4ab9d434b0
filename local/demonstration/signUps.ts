import { getDatabase } from 'firebase-admin/database';
import type { CallableInput, CallableName } from '../../common/callables';
import { DAY_MS } from '../../common/DAY_MS';
import type { CompetitionMetric, DivisionValues, TeamCompetitionEntry } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import {
  type Challenge,
  challenges,
  type DivisionKey,
  divisions,
  posts,
  questionnaire,
  RUNNING_CHALLENGE,
  registration,
  rivals,
} from './challenges';
import { type Done, doneBy, sum } from './history';
import { people } from './people';
import { teams } from './teams';

const towns: Record<string, DivisionKey> = { 'early-birds': 'riverside', 'lunch-runners': 'harbour' };

type Changes = Record<string, unknown>;
type Totals = Omit<TeamCompetitionEntry, 'teamName' | 'division'>;

/** What the app asks of a function, for the member who would ask it */
async function call<Name extends CallableName>(name: Name, uid: string, data: CallableInput<Name>) {
  const functions = await import('../../cloud/functions/index');
  const callable = functions[name] as unknown as { run(request: object): Promise<unknown> };
  return callable.run({ data, auth: { uid, token: {} } });
}

export async function signUpForChallenges(history: Done[], now: number) {
  for (const challenge of challenges) await signUp(challenge, history, now);
  for (const uid of ['anna', 'ben', 'clara']) {
    await call('saveAdditionalInfoUserAnswer', uid, {
      challengeId: RUNNING_CHALLENGE,
      userAnswers: {
        final: { answerId: 'yes', answerText: 'Yes, of course' },
        lunch: { answerId: 'soup', answerText: 'Lentil soup' },
      },
    });
  }
}

/** Teams sign up as always; only then does the challenge get its period, which may be over. */
async function signUp(challenge: Challenge, history: Done[], now: number) {
  const { id, code, data } = challenge;
  const isRunning = id === RUNNING_CHALLENGE;
  const place = `competitions/${id}`;
  const [startTime, endTime] = [now + challenge.from * DAY_MS, now + challenge.until * DAY_MS];
  const update = (changes: Changes) => getDatabase().ref().update(changes);

  await update({
    [place]: {
      data: { ...data, startTime, endTime: now + DAY_MS, teamCount: 0 },
      shortIdentifier: code,
      ...(isRunning && { registration, additionalInfo: questionnaire, posts: posts(now) }),
    },
    [`competitionShortIdentifiers/${code}`]: id,
    [`competitionsAdditionalInfoUserAnswers/${id}`]: null,
    ...(isRunning && { [`featuredCompetitions/${id}`]: { name: data.name, description: data.description } }),
  });
  const entrants = teams.filter(({ captain }) => captain);
  for (const { captain = '', name: teamName, code: teamShortIdentifier, id: teamId } of entrants) {
    const division = isRunning ? towns[teamId] : undefined;
    await call('addTeamToCompetitionCallable', captain, { competitionId: id, teamShortIdentifier, teamName, division });
  }

  const changes: Changes = {};
  const results: { division?: DivisionKey; totals: Totals }[] = [];
  for (const team of entrants) {
    const totals = totalsOf(doneBy(team, history, startTime, Math.min(endTime, now)), team.members.length);
    results.push({ division: towns[team.id], totals });
    for (const [key, value] of Object.entries(totals)) changes[`${place}/teams/${team.id}/${key}`] = value;
    const summary = `teams/${team.id}/competitions/${id}`;
    Object.assign(changes, { [`${summary}/endTime`]: endTime, [`${summary}/competitionEnteredAt`]: startTime });
  }
  const [best] = results.map(({ totals }) => totals).sort((a, b) => b.totalKm - a.totalKm);
  rivals.forEach(([teamName, division, strength], i) => {
    const totals = scale(best, strength);
    results.push({ division, totals });
    const entry: TeamCompetitionEntry = { teamName, ...(isRunning && { division }), ...totals };
    changes[`${place}/teams/rival-${i}`] = entry;
  });
  for (const { uid } of people) {
    const own = history.filter(
      (workout) => workout.uid === uid && workout.createdAt >= startTime && workout.createdAt <= endTime,
    );
    const { totalSeconds: seconds, totalKm: km, points, custom } = totalsOf(own, 1);
    changes[`competitionUsers/${id}/${uid}`] = { seconds, km, points, custom };
  }
  await update({
    ...changes,
    ...challengeTotals(
      place,
      results.map(({ totals }) => totals),
    ),
    ...(isRunning && divisionTotals(place, results, now)),
    // Of the one gallery without a name
    ...(isRunning && { [`${place}/data/viewOptions/galleryDetails`]: { showDate: true, showUsername: true } }),
    [`${place}/data/endTime`]: endTime,
    [`${place}/data/teamCount`]: results.length,
    ...(isRunning && { [`featuredCompetitions/${id}/teamCount`]: results.length }),
  });
}

function totalsOf(workouts: Done[], memberCount: number): Totals {
  const seconds = Math.round(sum(workouts, ({ time }) => new Date(time).getTime() / 1000));
  const km = sum(workouts, (workout) => workout.km);
  const points = Math.round(sum(workouts, (workout) => workout.points));
  const kmOf = (type: number) => sum(workouts, (workout) => (workout.type === type ? workout.km : 0));
  const bodyWorkouts = workouts.filter(({ type }) => type === WorkoutTypes.BODYWEIGHT);
  const bodyWorkoutTime = Math.round(sum(bodyWorkouts, ({ time }) => new Date(time).getTime() / 1000));
  return {
    totalSeconds: seconds,
    totalKm: km,
    points,
    custom: 0,
    averageSeconds: seconds / memberCount,
    averageKm: km / memberCount,
    averagePoints: points / memberCount,
    averageCustom: 0,
    runningKm: kmOf(WorkoutTypes.RUNNING),
    bikingKm: kmOf(WorkoutTypes.BIKING),
    swimmingKm: kmOf(WorkoutTypes.SWIMMING),
    rowingKm: kmOf(WorkoutTypes.ROWING),
    skatingKm: kmOf(WorkoutTypes.INLINE_SKATING),
    hikingKm: kmOf(WorkoutTypes.HIKING),
    bodyWorkoutTime,
    trackedTime: seconds - bodyWorkoutTime,
  };
}

const scale = (totals: Totals, factor: number) =>
  Object.fromEntries(
    Object.entries(totals).map(([key, value]) => [key, Math.round(Number(value) * factor)]),
  ) as unknown as Totals;

const all = (totals: Totals[], key: keyof Totals) => totals.reduce((sum, each) => sum + Number(each[key]), 0);
const mean = (totals: Totals[], key: keyof Totals) => all(totals, key) / totals.length;

const challengeTotals = (place: string, totals: Totals[]): Changes => ({
  [`${place}/data/totalSeconds`]: all(totals, 'totalSeconds'),
  [`${place}/data/totalKm`]: all(totals, 'totalKm'),
  [`${place}/data/totalPoints`]: all(totals, 'points'),
  [`${place}/data/averageSeconds`]: mean(totals, 'averageSeconds'),
  [`${place}/data/averageKm`]: mean(totals, 'averageKm'),
  [`${place}/data/averagePoints`]: mean(totals, 'averagePoints'),
});

function divisionTotals(place: string, results: { division?: DivisionKey; totals: Totals }[], now: number) {
  const changes: Changes = {};
  for (const [key, name] of Object.entries(divisions)) {
    const totals = results.filter(({ division }) => division === key).map((result) => result.totals);
    const values: DivisionValues & Partial<Record<CompetitionMetric, number>> = {
      seconds: all(totals, 'totalSeconds'),
      km: all(totals, 'totalKm'),
      points: all(totals, 'points'),
      averageSeconds: mean(totals, 'averageSeconds'),
      averageKm: mean(totals, 'averageKm'),
      averagePoints: mean(totals, 'averagePoints'),
    };
    const thisWeek = Object.fromEntries(Object.entries(values).map(([unit, value]) => [unit, Math.round(value / 4)]));
    changes[`${place}/divisions/list/${key}`] = { name, ...values, weekly: { [isoWeek(new Date(now))]: thisWeek } };
  }
  return changes;
}

/** The week of the year that holds its Thursday */
function isoWeek(date: Date) {
  const thursday = new Date(date.getFullYear(), date.getMonth(), date.getDate() + 4 - (date.getDay() || 7));
  const yearStart = new Date(thursday.getFullYear(), 0, 1);
  return Math.ceil(((thursday.getTime() - yearStart.getTime()) / DAY_MS + 1) / 7);
}
