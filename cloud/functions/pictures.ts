import { HttpsError } from 'firebase-functions/v2/https';
import type { CallableAnswer } from '../../common/callables';
import { callable } from './callable';
import { secretIf } from './secrets';

const { env } = process;
const host = env.VISION_URL || 'https://vision.googleapis.com';

/** Characters of base64, for some 6 MB; phones make their pictures smaller than that. */
const LONGEST = 8_000_000;
const LABELS = [{ type: 'LABEL_DETECTION', maxResults: 10 }];

/** Says what a picture shows, so that a challenge can ask for a certain proof. */
export const recognizeImage = callable<'recognizeImage'>(
  async ({ image }) => {
    if (typeof image?.content !== 'string' || image.content.length > LONGEST)
      throw new HttpsError('invalid-argument', 'A picture is expected');
    const response = await fetch(`${host}/v1/images:annotate`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-goog-api-key': env.VISION_KEY ?? '' },
      body: JSON.stringify({ requests: [{ image: { content: image.content }, features: LABELS }] }),
    });
    if (!response.ok) throw new HttpsError('unavailable', 'The picture could not be looked at');
    const { responses } = (await response.json()) as { responses: CallableAnswer<'recognizeImage'> };
    return responses;
  },
  { secrets: secretIf(env.PICTURE_PROOFS, 'VISION_KEY', 'A key for the Cloud Vision API') },
);
