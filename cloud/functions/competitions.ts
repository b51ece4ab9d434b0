import { isDeepStrictEqual } from 'node:util';
import { ServerValue } from 'firebase-admin/database';
import { HttpsError } from 'firebase-functions/v2/https';
import { NO_KM } from '../../common/kmFields';
import type {
  CompetitionData,
  RegistrationOption,
  TeamCompetitionEntry,
  TeamCompetitionSummary,
  TeamCreationLevel,
  TeamCreationRules,
  TeamData,
  TeamMember,
  UserRecord,
} from '../../common/records';
import { MAX_TEXTINPUTLENGTH_TEAMNAMES } from '../../common/textLengths';
import { asKey, asText, callable, refuseOthers } from './callable';
import { countingMembers, recountMembers } from './competitionTotals';
import { areasOf } from './countedWorkouts';
import { noteElsewhere } from './elsewhere';
import { type Changes, database, read } from './firebase';
import { inTurn } from './inTurn';
import { activeMembers, claimCode, refuseStranger } from './teams';

/** Of a challenge that a member made */
const MAX_TEAMS = 15;
/** So many of the newest teams are looked at before there is a new one. */
const TEAMS_ASKED = 20;

export const createCompetitionCallable = callable<'createCompetitionCallable'>(async (input, uid) => {
  refuseOthers(uid, input.userId);
  const { metric, startTime, endTime, maxMembers, primaryColor } = input;
  const isSound =
    ['points', 'km', 'seconds'].includes(metric) &&
    [startTime, endTime].every((time) => Number.isFinite(time) && !Number.isNaN(new Date(time).getTime())) &&
    startTime < endTime &&
    Number.isInteger(maxMembers) &&
    maxMembers > 0;
  if (!isSound) throw new HttpsError('invalid-argument', 'A challenge needs a metric, a period and a team size');
  const name = { default: asText(input.name, 200) };
  const data: CompetitionData = {
    name,
    description: asText(input.description, 5000),
    startTime,
    endTime,
    maxMembers,
    maxTeams: MAX_TEAMS,
    teamCount: 0,
    activities: ['ALL'],
    viewOptions: {
      metric,
      primaryColor: /^#[\da-f]{6}$/i.test(primaryColor) ? primaryColor : '#2252da',
      light: Boolean(input.light),
      shareArea: Boolean(input.shareArea),
      shareCode: Boolean(input.shareCode),
      showDescription: Boolean(input.showDescription),
      showDetails: Boolean(input.showDetails),
      showLinks: Boolean(input.showLinks),
      showDivisions: Boolean(input.showDivisions),
      showPosts: Boolean(input.showPosts),
      showTopRankings: Boolean(input.showTopRankings),
    },
  };
  const made = Object.keys((await read(`users/${uid}/competitions`)) ?? {});
  const earlier = await Promise.all(made.map((own) => read(`competitions/${own}/data`)));
  // The answer to a first try may have got lost.
  if (earlier.some((one) => isDeepStrictEqual(one, data))) return null;
  const id = asKey(database.ref('competitions').push().key);
  const shortIdentifier = await claimCode('competitionShortIdentifiers', id);
  await database.ref().update({
    [`competitions/${id}`]: { data, shortIdentifier },
    [`users/${uid}/competitions/${id}`]: { name, shortIdentifier },
  });
  return null;
});

/** A captain signs their team up. */
export const addTeamToCompetitionCallable = callable<'addTeamToCompetitionCallable'>(async (input, uid) => {
  const id = asKey(input.competitionId);
  await refuseStranger(uid);
  const teamId = await read<string>(`teamShortIdentifiers/${asKey(input.teamShortIdentifier)}`);
  if (!teamId) throw new HttpsError('not-found', 'There is no such team');
  await inTurn(`competitions/${id}`, async () => {
    const [competition, team, entry] = await Promise.all([
      openCompetition(id),
      read<TeamData>(`teams/${teamId}/data`),
      read<TeamCompetitionEntry>(`competitions/${id}/teams/${teamId}`),
    ]);
    if (team?.creator !== uid) throw new HttpsError('permission-denied', 'Only the captain signs a team up');
    if (entry) throw new HttpsError('already-exists', 'The team takes part already');
    const division = input.division ? asKey(input.division) : undefined;
    const subdivision = division && input.subdivision ? asKey(input.subdivision) : undefined;
    const answers = `competitionRegistrations/${id}/teams/${teamId}`;
    return {
      ...(await entering(id, competition, teamId, { teamName: team.name, division, subdivision })),
      [answers]: await answersOf(id, input),
      ...noteElsewhere(uid, answers),
    };
  });
  // Somebody may have joined or left meanwhile.
  await recountMembers(teamId);
  return null;
});

/** Puts a member into a new team, or into one that has room. */
export const addUserToCompetitionTeam = callable<'addUserToCompetitionTeam'>(async (input, uid) => {
  refuseOthers(uid, input.userId);
  await refuseStranger(uid);
  const id = asKey(input.competitionId);
  const chosen = (Array.isArray(input.orgUnit) ? input.orgUnit : []).map(asKey);
  const wantedName = input.teamName ? asText(input.teamName, MAX_TEXTINPUTLENGTH_TEAMNAMES) : '';
  const newId = asKey(database.ref('teams').push().key);
  let answer = { competitionName: { default: '' }, teamName: '' };

  await inTurn(`competitions/${id}`, async () => {
    const [competition, rules, user, answers] = await Promise.all([
      openCompetition(id),
      read<TeamCreationRules>(`competitionsTeamCreationRules/${id}`),
      read<UserRecord>(`users/${uid}/data`),
      answersOf(id, input),
    ]);
    if (!user) throw new HttpsError('not-found', 'There is no such member');
    if (wantedName && rules && !rules.createTeam) {
      throw new HttpsError('permission-denied', 'This challenge puts its teams together itself');
    }
    if (!isUnit(rules, chosen)) throw new HttpsError('invalid-argument', 'The challenge has no such unit');
    const unit = chosen.join('/') || 'all';
    const existing = wantedName
      ? await findFounded(id, wantedName, uid)
      : await findTeam(id, unit, uid, competition.maxMembers);
    const teamId = existing?.teamId ?? newId;
    const place = `competitionRegistrations/${id}/users/${uid}`;
    const changes: Changes = { [place]: answers, ...noteElsewhere(uid, place) };
    let teamName = existing?.teamName ?? wantedName;
    if (!existing) {
      teamName ||= `Team ${(competition.teamCount ?? 0) + 1}`;
      const [division, subdivision] = rules ? [] : chosen;
      Object.assign(
        changes,
        await entering(id, competition, teamId, {
          teamName,
          division,
          subdivision,
          unit: wantedName ? undefined : unit,
        }),
        await founding(teamId, teamName, wantedName ? uid : null),
      );
    }
    if (!existing?.members.includes(uid)) {
      Object.assign(changes, joining(teamId, teamName, uid, user, Boolean(wantedName)));
    }
    answer = { competitionName: competition.name, teamName };
    return changes;
  });
  return answer;
});

async function openCompetition(id: string): Promise<CompetitionData> {
  const competition = await read<CompetitionData>(`competitions/${id}/data`);
  if (!competition) throw new HttpsError('not-found', 'There is no such challenge');
  if (competition.endTime < Date.now()) throw new HttpsError('failed-precondition', 'This challenge is over');
  return competition;
}

function isUnit(rules: TeamCreationRules | null, chosen: string[]) {
  // A division and maybe a subdivision, which a new team's entry looks up
  if (!rules) return chosen.length <= 2;
  return endsAt(rules.type === 'structured' ? rules.list : undefined, chosen);
}

/** Whether these choices lead through the challenge's organisation to its end */
function endsAt(level: TeamCreationLevel | undefined, [key, ...deeper]: string[]): boolean {
  if (!level) return key === undefined;
  const [, entry] = Object.entries(level.entries).find(([name]) => name === key) ?? [];
  return !!entry && endsAt(entry.list, deeper);
}

/** The team that a member has founded for the challenge already: the answer to that may have got lost. */
async function findFounded(competitionId: string, teamName: string, uid: string) {
  const teams = await newestTeams(competitionId, 'teamName', teamName);
  return teams.find(({ captain }) => captain === uid);
}

/** A team of those that are filled up: the member's own, or the newest with room that nobody has taken over. */
async function findTeam(competitionId: string, unit: string, uid: string, maxMembers = Number.POSITIVE_INFINITY) {
  const teams = await newestTeams(competitionId, 'unit', unit);
  return (
    teams.find(({ members }) => members.includes(uid)) ??
    teams.reverse().find(({ members, captain }) => !captain && members.length < maxMembers)
  );
}

async function newestTeams(competitionId: string, by: 'unit' | 'teamName', value: string) {
  const alike = database.ref(`competitions/${competitionId}/teams`).orderByChild(by).equalTo(value);
  const found: Record<string, TeamCompetitionEntry> = (await alike.limitToLast(TEAMS_ASKED).get()).val() ?? {};
  return Promise.all(
    Object.entries(found).map(async ([teamId, { teamName }]) => {
      const [members, captain] = await Promise.all([
        activeMembers(teamId),
        read<string>(`teams/${teamId}/data/creator`),
      ]);
      return { teamId, teamName, members, captain };
    }),
  );
}

/** What a team's sign-up writes; nobody else may enter meanwhile. */
async function entering(
  competitionId: string,
  competition: CompetitionData,
  teamId: string,
  team: Pick<TeamCompetitionEntry, 'teamName' | 'division' | 'subdivision' | 'unit'>,
): Promise<Changes> {
  const { teamCount = 0, maxTeams = Number.POSITIVE_INFINITY, maxMembers = Number.POSITIVE_INFINITY } = competition;
  if (teamCount >= maxTeams) throw new HttpsError('out-of-range', 'The challenge has all the teams it can take');
  const areas = areasOf(competitionId, team);
  const [questionnaire, featured, members, names] = await Promise.all([
    read(`competitions/${competitionId}/additionalInfo/questions`),
    read(`featuredCompetitions/${competitionId}`),
    // Nobody yet in a new team
    activeMembers(teamId),
    Promise.all(areas.map((area) => read(`${area}/name`))),
  ]);
  if (names.includes(null)) throw new HttpsError('invalid-argument', 'The challenge has no such division');
  if (members.length > maxMembers) throw new HttpsError('resource-exhausted', 'The team has too many members');
  const entry: TeamCompetitionEntry = {
    ...team,
    members: members.length,
    totalSeconds: 0,
    totalKm: 0,
    points: 0,
    custom: 0,
    averageSeconds: 0,
    averageKm: 0,
    averagePoints: 0,
    averageCustom: 0,
    ...NO_KM,
    bodyWorkoutTime: 0,
    trackedTime: 0,
  };
  const summary: Omit<TeamCompetitionSummary, 'competitionEnteredAt'> = {
    name: competition.name,
    endTime: competition.endTime,
    additionalInfo: questionnaire !== null,
    specialMetricFactor: competition.specialMetricFactor,
    specialMetricSymbol: competition.specialMetricSymbol,
    specialMetricSymbolShort: competition.specialMetricSymbolShort,
    trainingTabStructure: competition.trainingTabStructure,
    trainingTabStructureTeam: competition.trainingTabStructureTeam,
    customAppDesign: competition.customAppDesign,
    max24hValues: competition.max24hValues,
  };
  return {
    [`competitions/${competitionId}/teams/${teamId}`]: defined(entry),
    [`competitions/${competitionId}/data/teamCount`]: teamCount + 1,
    ...countingMembers(competitionId, team, members.length),
    ...(featured !== null && { [`featuredCompetitions/${competitionId}/teamCount`]: teamCount + 1 }),
    [`teams/${teamId}/competitions/${competitionId}`]: {
      ...defined(summary),
      competitionEnteredAt: ServerValue.TIMESTAMP,
    },
  };
}

/** Without a captain, the first member who asks becomes it. */
async function founding(teamId: string, name: string, captain: string | null): Promise<Changes> {
  const shortIdentifier = await claimCode('teamShortIdentifiers', teamId);
  const leader = captain ? { creator: captain } : { overtakable: true };
  return { [`teams/${teamId}/data`]: { name, shortIdentifier, points: 0, reps: 0, km: 0, ...leader } };
}

function joining(teamId: string, teamName: string, uid: string, user: UserRecord, isCreator: boolean): Changes {
  const { name, picture, messagingToken, pushPreferences } = user;
  const member: Omit<TeamMember, 'lastModified'> = { name, picture, messagingToken, pushPreferences };
  return {
    [`teams/${teamId}/members/${uid}`]: { ...defined(member), lastModified: ServerValue.TIMESTAMP },
    [`users/${uid}/data/teams/${teamId}`]: { name: teamName, isCreator },
  };
}

/** What was answered to the questions that the challenge asks at sign-up. */
async function answersOf(competitionId: string, input: Record<string, unknown>) {
  const options = (await read<RegistrationOption[]>(`competitions/${competitionId}/registration`)) ?? [];
  const answers = Object.values(options)
    .filter(({ parameter }) => !['teamShortIdentifier', 'teamName'].includes(parameter))
    .map(({ parameter, required }) => {
      const answer = input[parameter];
      if (required && !answer) throw new HttpsError('invalid-argument', `An answer is missing: ${parameter}`);
      return [parameter, answer ? `${answer}`.slice(0, 2000) : null];
    });
  return Object.fromEntries(answers);
}

/** The database refuses what is undefined. */
const defined = (record: object) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined));
