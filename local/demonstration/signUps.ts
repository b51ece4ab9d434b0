import { getDatabase } from 'firebase-admin/database';
import type { CallableInput, CallableName } from '../../common/callables';
import { DAY_MS } from '../../common/DAY_MS';
import type { CompetitionData } from '../../common/records';
import { type Challenge, challenges, ownChallenge, RUNNING_CHALLENGE } from './challenges';
import { teams } from './teams';

const update = (changes: Record<string, unknown>) => getDatabase().ref().update(changes);
const read = async <Value>(path: string): Promise<Value | null> => (await getDatabase().ref(path).get()).val();

/** What the app asks of a function, for the member who would ask it */
async function call<Name extends CallableName>(name: Name, uid: string, data: CallableInput<Name>) {
  const functions = await import('../../cloud/functions/index');
  const callable = functions[name] as unknown as { run(request: object): Promise<unknown> };
  return callable.run({ data, auth: { uid, token: {} } });
}

/** Before anybody has done anything, so that all of it counts. */
export async function openChallenges(now: number) {
  for (const challenge of challenges) await open(challenge, now);
  const { uid, from, until, ...own } = ownChallenge;
  const [startTime, endTime] = [now + from * DAY_MS, now + until * DAY_MS];
  await call('createCompetitionCallable', uid, { ...own, userId: uid, startTime, endTime });
  const [id = ''] = Object.keys((await read(`users/${uid}/competitions`)) ?? {});
  await enter(id, { startTime, endTime }, {});
}

async function open({ id, code, from, until, data, featuredInGerman, towns = {}, more }: Challenge, now: number) {
  const [startTime, endTime] = [now + from * DAY_MS, now + until * DAY_MS];
  await update({
    [`competitions/${id}`]: {
      ...more?.(now),
      data: { ...data, startTime, endTime: now + DAY_MS, teamCount: 0 },
      shortIdentifier: code,
    },
    [`competitionShortIdentifiers/${code}`]: id,
    // What an interrupted start has left
    [`competitionUsers/${id}`]: null,
    [`competitionContributors/${id}`]: null,
    [`competitionsAdditionalInfoUserAnswers/${id}`]: null,
    ...(featuredInGerman && {
      [`featuredCompetitions/${id}`]: {
        name: data.name,
        description: { default: data.description, de: featuredInGerman },
        teamCount: 0,
      },
    }),
  });
  if (from < 0) await enter(id, { startTime, endTime }, towns);
  await update({ [`competitions/${id}/data/endTime`]: endTime });
}

/** Teams sign up as always. After that, it is dated to the start of the challenge, which may be over. */
async function enter(
  competitionId: string,
  { startTime, endTime }: Pick<CompetitionData, 'startTime' | 'endTime'>,
  towns: Record<string, string | undefined>,
) {
  for (const { id, captain, name: teamName, code: teamShortIdentifier } of teams) {
    if (!captain) continue;
    const entry = { competitionId, teamShortIdentifier, teamName, division: towns[id] };
    await call('addTeamToCompetitionCallable', captain, entry);
    const summary = `teams/${id}/competitions/${competitionId}`;
    await update({ [`${summary}/endTime`]: endTime, [`${summary}/competitionEnteredAt`]: startTime });
  }
}

export async function answerQuestions() {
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
