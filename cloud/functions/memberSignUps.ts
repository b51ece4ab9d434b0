import { HttpsError } from 'firebase-functions/v2/https';
import type { AddUserToCompetitionTeamInput } from '../../common/callables';
import type { TeamCompetitionEntry, TeamCreationRules } from '../../common/records';
import { MAX_TEXTINPUTLENGTH_TEAMNAMES } from '../../common/textLengths';
import { asKey, asText, callable, refuseOthers } from './callable';
import { noteElsewhere } from './elsewhere';
import { database, read } from './firebase';
import { listedTeams } from './listedTeams';
import { hasRoomFor, roomIn } from './roomIn';
import { answersOf, chosenArea } from './signUpForm';
import { enter, nextNumber, type Round, signUp, type Team } from './signUps';
import { planJoining, readProfile } from './teamChanges';
import { refuseStranger } from './teams';

/** So many of the newest teams are looked at before there is a new one. */
const TEAMS_ASKED = 20;

/** Either a name for a team of their own, or the unit whose teams the challenge puts together */
type Wish = Pick<TeamCompetitionEntry, 'teamName' | 'unit' | 'division' | 'subdivision'>;

/** Puts a member into a team of the challenge: the one that they are in, one that has room, or a new one. */
export const addUserToCompetitionTeam = callable<'addUserToCompetitionTeam'>(async (input, uid) => {
  refuseOthers(uid, input.userId);
  await refuseStranger(uid);
  const id = asKey(input.competitionId);
  const [wish, answers] = await Promise.all([wishOf(id, input), answersOf(id, input)]);

  return signUp(id, async (round) => {
    const [user, known] = await Promise.all([readProfile(uid), findTeams(round, uid, wish)]);
    if (!user.name) throw new HttpsError('not-found', 'There is no such member');

    // Nothing is waited for any more, so that no two get the same place. Only what the challenge puts together has a unit.
    const wanted = [...known, ...round.founded].filter(({ unit, teamName }) =>
      unit ? unit === wish.unit : teamName === wish.teamName,
    );
    // The answer to a first try may have got lost.
    const own = wanted.find(({ members }) => members.includes(uid));
    // Whoever leads a team decides who else is in it.
    const open = wanted.findLast((team) => team.unit && !team.captain && hasRoomFor(uid, team));
    const team = own ?? open ?? found(round, wish, uid);

    const place = `competitionRegistrations/${id}/users/${uid}`;
    Object.assign(round.changes, { [place]: answers, ...noteElsewhere(uid, place) });
    if (!own) {
      team.members.push(uid);
      Object.assign(round.changes, planJoining(team.teamId, team.teamName, uid, user, team.captain === uid));
    }
    return { competitionName: round.competition.name, teamName: team.teamName };
  });
});

async function wishOf(id: string, input: AddUserToCompetitionTeamInput): Promise<Wish> {
  const teamName = input.teamName ? asText(input.teamName, MAX_TEXTINPUTLENGTH_TEAMNAMES) : '';
  const chosen = (Array.isArray(input.orgUnit) ? input.orgUnit : []).map(asKey);
  const rules = await read<TeamCreationRules>(`competitionsTeamCreationRules/${id}`);
  if (teamName && rules && !rules.createTeam) {
    throw new HttpsError('permission-denied', 'This challenge puts its teams together itself');
  }
  const unit = teamName ? undefined : chosen.join('/') || 'all';
  return { teamName, unit, ...(await chosenArea(id, rules, chosen)) };
}

/** The member's own teams in the challenge, and the newest of the unit */
async function findTeams({ id, newest, known }: Round, uid: string, { unit }: Wish) {
  const ofUnit = unit ? once(newest, unit, () => newestTeams(id, unit)) : [];
  const teamIds = (await Promise.all([listedTeams(uid), ofUnit])).flat();
  const teams = [...new Set(teamIds)].map((teamId) => once(known, teamId, () => findTeam(id, teamId)));
  return (await Promise.all(teams)).flatMap((team) => team ?? []);
}

/** What many of a round want to know is asked once. */
function once<Answer>(answers: Map<string, Promise<Answer>>, key: string, ask: () => Promise<Answer>) {
  const answer = answers.get(key) ?? ask();
  answers.set(key, answer);
  return answer;
}

async function newestTeams(competitionId: string, unit: string) {
  const alike = database.ref(`competitions/${competitionId}/teams`).orderByChild('unit').equalTo(unit);
  return Object.keys((await alike.limitToLast(TEAMS_ASKED).get()).val() ?? {});
}

async function findTeam(competitionId: string, teamId: string): Promise<Team | undefined> {
  const entry = await read<TeamCompetitionEntry>(`competitions/${competitionId}/teams/${teamId}`);
  if (!entry) return undefined;
  const [name, captain, room] = await Promise.all([
    read<string>(`teams/${teamId}/data/name`),
    read<string>(`teams/${teamId}/data/creator`),
    roomIn(teamId),
  ]);
  // A team that has ended stays in the challenge with what it did.
  return name ? { teamId, teamName: name, unit: entry.unit, captain, ...room } : undefined;
}

function found(round: Round, wish: Wish, uid: string): Team {
  const teamId = asKey(database.ref('teams').push().key);
  const teamName = wish.teamName || `Team ${nextNumber(round)}`;
  enter(round, teamId, { ...wish, teamName, members: 0 });
  const captain = wish.teamName ? uid : null;
  const team = { teamId, teamName, unit: wish.unit, captain, members: [], seats: {}, limit: round.limit };
  round.founded.push(team);
  return team;
}
