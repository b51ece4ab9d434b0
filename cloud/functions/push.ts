import { getMessaging, type Message } from 'firebase-admin/messaging';

/** Those of Firebase for a phone that no longer has the app, or has a new token. */
const GONE = ['messaging/registration-token-not-registered', 'messaging/invalid-registration-token'];
/** Firebase takes no more at once. */
const MOST = 500;

export type Push = { token: string; title: string; body: string };

/** The only place that sends. Answers the tokens that no phone has any more. */
export async function push(messages: Push[]): Promise<string[]> {
  const gone: string[] = [];
  for (let start = 0; start < messages.length; start += MOST) {
    const batch = messages.slice(start, start + MOST);
    const { responses } = await getMessaging().sendEach(batch.map(toMessage));
    gone.push(...batch.filter((_, i) => GONE.includes(responses[i].error?.code ?? '')).map(({ token }) => token));
  }
  return gone;
}

const toMessage = ({ token, title, body }: Push): Message => ({
  token,
  notification: { title, body },
  apns: { payload: { aps: { sound: 'default' } } },
});
