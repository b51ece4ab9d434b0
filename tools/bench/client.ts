/*
 * Signs up a new user through a Firebase app of its own and returns what a caller needs to act as
 * that user. The name becomes part of the mail address, so it can serve only once per backend.
 */
import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, createUserWithEmailAndPassword, getAuth } from 'firebase/auth';
import { connectDatabaseEmulator, getDatabase } from 'firebase/database';
import { connectFunctionsEmulator, getFunctions } from 'firebase/functions';
import { functionsRegion } from '../../common/callables';
import type { Stage } from '../../e2e/stage';

/** A new member's connection, without an app around it */
export async function signUp(name: string, { origin, backend }: Pick<Stage, 'origin' | 'backend'>) {
  const app = initializeApp({ apiKey: 'local', projectId: 'demo-pulsaro' }, name);
  const [auth, database, functions] = [getAuth(app), getDatabase(app), getFunctions(app, functionsRegion())];
  // The services have to be pointed at the local backend before their first request, which for
  // `auth` is the sign-up below.
  connectAuthEmulator(auth, origin, { disableWarnings: true });
  connectDatabaseEmulator(database, '127.0.0.1', backend.port);
  connectFunctionsEmulator(functions, '127.0.0.1', backend.port);
  const { uid } = (await createUserWithEmailAndPassword(auth, `${name}@mail.example`, 'secret1')).user;
  return { uid, database, functions };
}
