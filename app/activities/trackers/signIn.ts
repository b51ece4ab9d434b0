import { randomUUID } from 'expo-crypto';
import { env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { links } from '../../platform/links';
import { cancelled, SIGN_IN_CANCELLED } from '../../platform/providerSignIn.types';

/** The member closed the page, or began another sign-in. */
export const isCancelled = (error: unknown) =>
  error instanceof Error && 'code' in error && error.code === SIGN_IN_CANCELLED;

/** The fields with which a sign-in page returned to the app, behind the first "?" or "#" */
export const fieldsOf = (address: string) => new URLSearchParams(/[?#](.*)/.exec(address)?.[1]);

/** Lets the member choose at a tracker's page what the app may read, and gives the answer to exactly this question. */
export async function signInAt(page: string, question: Record<string, string>) {
  const state = randomUUID();
  const address = `${page}?${new URLSearchParams({ ...question, state })}`;
  const answer = await links.signInAt(address, env.redirect_uri).catch((error) => {
    Logger.logError(error);
    throw error;
  });
  if (!answer) throw cancelled();
  const fields = fieldsOf(answer);
  if (!answer.startsWith(env.redirect_uri) || fields.get('state') !== state) {
    throw new Error('This is no answer to our sign-in');
  }
  return fields;
}
