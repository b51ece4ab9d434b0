import { HttpsError } from 'firebase-functions/v2/https';
import type {
  RegistrationOption,
  TeamCompetitionEntry,
  TeamCreationLevel,
  TeamCreationRules,
} from '../../common/records';
import { areasOf } from './countedWorkouts';
import { read } from './firebase';

// What people choose and answer when they sign up for a challenge

type Area = Pick<TeamCompetitionEntry, 'division' | 'subdivision'>;

/** What was answered to the questions that the challenge asks at sign-up. */
export async function answersOf(competitionId: string, input: Record<string, unknown>) {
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

const namesIn = (id: string, area: Area) => Promise.all(areasOf(id, area).map((place) => read(`${place}/name`)));

export async function requireArea(id: string, area: Area): Promise<Area> {
  if (!(await namesIn(id, area)).includes(null)) return area;
  throw new HttpsError('invalid-argument', 'The challenge has no such division');
}

/** The division and subdivision of a member who has chosen these, one after the other */
export async function chosenArea(id: string, rules: TeamCreationRules | null, chosen: string[]): Promise<Area> {
  const [division, subdivision] = chosen;
  const isUnit = rules ? endsAt(rules.type === 'structured' ? rules.list : undefined, chosen) : chosen.length <= 2;
  if (!isUnit) throw new HttpsError('invalid-argument', 'The challenge has no such unit');
  if (!rules) return requireArea(id, { division, subdivision });
  // An organisation may go deeper than the sums that the challenge has, or have none.
  const [ofDivision, ofSubdivision] = await namesIn(id, { division, subdivision });
  if (!ofDivision) return {};
  return ofSubdivision ? { division, subdivision } : { division };
}

/** Whether these choices lead through the challenge's organisation to its end */
function endsAt(level: TeamCreationLevel | undefined, [key, ...deeper]: string[]): boolean {
  if (!level) return key === undefined;
  const [, entry] = Object.entries(level.entries).find(([name]) => name === key) ?? [];
  return !!entry && endsAt(entry.list, deeper);
}
