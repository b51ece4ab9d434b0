import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import { register } from './people';
import type { Stage } from './stage';

/** Anna, the captain of a team, and Ben, who is in it too. `more` is what else the database holds, made with their uids. */
export async function gatherCrew(stage: Stage, more?: (uids: { anna: string; ben: string }) => object) {
  const join = async (name: string) => {
    const page = await stage.openPhone();
    await register(page, `${name}@mail.example`, 'secret1');
    return { page, uid: (await getAuth().getUserByEmail(`${name}@mail.example`)).uid };
  };
  const [anna, ben] = await Promise.all(['anna', 'ben'].map(join));
  const uids = { anna: anna.uid, ben: ben.uid };
  const member = (name: string) => ({ name, lastModified: Date.now() });
  await getDatabase()
    .ref()
    .update({
      'teams/crew/data': { name: 'Crew', creator: anna.uid, shortIdentifier: 'CREW00', points: 0, km: 0, reps: 0 },
      [`teams/crew/members/${anna.uid}`]: member('anna'),
      [`teams/crew/members/${ben.uid}`]: member('ben'),
      [`users/${anna.uid}/data/teams/crew`]: { name: 'Crew', isCreator: true },
      [`users/${ben.uid}/data/teams/crew`]: { name: 'Crew' },
      ...more?.(uids),
    });
  await Promise.all([anna.page.reload(), ben.page.reload()]);
  return { anna: anna.page, ben: ben.page, uids };
}
