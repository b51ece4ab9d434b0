import { HttpsError } from 'firebase-functions/v2/https';
import type { CallableAnswer } from '../../common/callables';
import { DAY_MS } from '../../common/DAY_MS';
import { callable } from './callable';
import { database, read } from './firebase';
import { secretIf } from './secrets';
import { refuseStranger } from './teams';

const { env } = process;
const host = env.VISION_URL || 'https://vision.googleapis.com';

/** Characters of base64, for some 6 MB; phones make their pictures smaller than that. */
const LONGEST = 8_000_000;
/** How many pictures a member may ask about within a day: each costs. */
const MOST = 50;
const LABELS = [{ type: 'LABEL_DETECTION', maxResults: 10 }];

type Judged = CallableAnswer<'recognizeImage'>[number] & { error?: object };

/** Says what a picture shows, so that a challenge can ask for a certain proof. */
export const recognizeImage = callable<'recognizeImage'>(
  async ({ image }, uid) => {
    if (typeof image?.content !== 'string' || image.content.length > LONGEST)
      throw new HttpsError('invalid-argument', 'A picture is expected');
    await refuseStranger(uid);
    await countToday(uid);
    const response = await fetch(`${host}/v1/images:annotate`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-goog-api-key': env.VISION_KEY ?? '' },
      body: JSON.stringify({ requests: [{ image: { content: image.content }, features: LABELS }] }),
    });
    const answer = response.ok ? ((await response.json()) as { responses: Judged[] }) : undefined;
    // Without labels, the app would take it for a picture that shows nothing.
    if (!answer || answer.responses.some(({ error }) => error))
      throw new HttpsError('unavailable', 'The picture could not be looked at');
    return answer.responses;
  },
  { secrets: secretIf(env.PICTURE_PROOFS, 'VISION_KEY', 'A key for the Cloud Vision API') },
);

async function countToday(uid: string) {
  if (!(await read(`users/${uid}/data/name`))) throw new HttpsError('permission-denied', 'Only members may ask');
  const today = Math.floor(Date.now() / DAY_MS);
  const counter = database.ref(`users/${uid}/judgedPictures`);
  const { committed } = await counter.transaction((known: { day: number; count: number } | null) => {
    const count = known?.day === today ? known.count : 0;
    return count < MOST ? { day: today, count: count + 1 } : undefined;
  });
  if (!committed) throw new HttpsError('resource-exhausted', 'These were enough pictures for today');
}
