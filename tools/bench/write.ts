/*
 * Fills two chats of different length with admin rights, then times single messages that a
 * signed-in member writes to each. `chatOf` prepares a chat and hands back the function that sends
 * and times one message.
 */
import { limitToLast, onValue, orderByChild, query, ref, set } from 'firebase/database';
import { getDatabase as getOwnDatabase } from 'firebase-admin/database';
import type { TeamMessage } from '../../common/records';
import type { Stage } from '../../e2e/stage';
import { signUp } from './client';
import { ratioOf, timeOf } from './compare';

const messageBy = (userId: string, Id: string, timestamp: number): TeamMessage => ({
  Id,
  message: 'Well done!',
  senderName: 'Writer',
  name: 'MESSAGE',
  userId,
  timestamp,
});

/** Chat messages of a member, with the chat open and the access rules in force */
export async function writesAmong(many: number, few: number, stage: Stage) {
  const { uid, database } = await signUp('writer', stage);

  const chatOf = async (count: number) => {
    const team = `chat${count}`;
    // Timestamps count up from 1, far below `Date.now()`, so each new message sorts last and
    // enters the window of 50 that the listener watches.
    const messages = Array.from({ length: count }, (_, i) => messageBy(uid, `message${i}`, i + 1));
    await getOwnDatabase().ref(`teams/${team}/members/${uid}`).set({ name: 'Writer' });
    await getOwnDatabase()
      .ref(`messages/${team}`)
      .set(Object.fromEntries(messages.map((message) => [message.Id, message])));
    onValue(query(ref(database, `messages/${team}`), orderByChild('timestamp'), limitToLast(50)), () => {});
    // Each chat has its own counter, so every send creates a message and never overwrites one.
    let sent = 0;
    const send = () => {
      const id = `new${sent++}`;
      return set(ref(database, `messages/${team}/${id}`), messageBy(uid, id, Date.now()));
    };
    return () => timeOf(send);
  };
  return ratioOf(await chatOf(many), await chatOf(few), 100);
}
