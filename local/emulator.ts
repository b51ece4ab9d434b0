import express, { type Request, Router } from 'express';
import { html, page } from '../cloud/hosting/page';
import { AccountError, type Accounts, type Mail } from './accounts';
import type { Messages } from './messages';

const providers: Record<string, string> = { 'google.com': 'Google', 'apple.com': 'Apple', 'facebook.com': 'Facebook' };

const subjects: Record<Mail['requestType'], string> = {
  PASSWORD_RESET: 'Choose a new password',
  VERIFY_EMAIL: 'Confirm your mail address',
  VERIFY_AND_CHANGE_EMAIL: 'Confirm your new mail address',
};
const explanations: Record<string, string> = {
  INVALID_OOB_CODE: 'This link has been used already, or a newer one has taken its place.',
  EXPIRED_OOB_CODE: 'This link has expired. Please ask for a new one in the app.',
  EMAIL_EXISTS: 'Somebody else uses this address by now.',
  WEAK_PASSWORD: 'Please choose at least 6 characters.',
};

type Options = {
  accounts: Accounts;
  messages: Messages;
  /** Whether the request comes from this computer */
  isFromHere: (request: Request) => boolean;
  /** Ends the connections of a member whose session is over. */
  disconnect: (uid: string) => void;
};

/** What exists only where nothing is real: the mails and messages that were sent, strangers' sign-in pages, switches for tests. */
export function emulator({ accounts, messages, isFromHere, disconnect }: Options) {
  const router = Router();
  const addressOf = ({ protocol, headers }: Request) => `${protocol}://${headers.host}`;

  // Pages that people are led to, also on their phones

  router.get('/action', ({ query }, response) => {
    const oobCode = `${query.oobCode}`;
    try {
      const mail = accounts.openMail(oobCode);
      if (mail.requestType === 'PASSWORD_RESET') return response.send(passwordPage(mail));
      accounts.followMail(oobCode);
      return response.send(
        page('Thank you', html`<p>${mail.newEmail ?? mail.email} is confirmed. You can go back to the app.</p>`),
      );
    } catch (error) {
      return response.status(400).send(failurePage(error));
    }
  });

  router.post('/action', express.urlencoded(), ({ body }, response) => {
    const { oobCode, newPassword } = body;
    try {
      const { email } = accounts.resetPassword({ oobCode: `${oobCode}`, newPassword: `${newPassword}` });
      response.send(page('Done', html`<p>You can now sign in as ${email} with your new password.</p>`));
    } catch (error) {
      if (!isWeak(error)) return response.status(400).send(failurePage(error));
      return response.status(400).send(passwordPage(accounts.openMail(`${oobCode}`), explanations.WEAK_PASSWORD));
    }
  });

  router.get('/provider', ({ query }, response) => {
    const provider = `${query.provider}`;
    if (!providers[provider]) return response.status(404).send(page('There is no such provider'));
    const known = accounts.all().flatMap(({ providers = {} }) => providers[provider] ?? []);
    return response.send(providerPage(provider, known));
  });

  // Only for whoever sits at this computer: a mail opens the account that it was sent to.

  router.use((request, response, next) => {
    if (isFromHere(request)) next();
    else response.status(403).send(page('Only on the computer that runs the backend'));
  });

  router.get('/mail', (request, response) => {
    response.send(
      page(
        'Mails',
        html`<p class="quiet">The local backend sends nothing out. Here is what people would have got.</p>`,
        listed(accounts.mails(addressOf(request)).map(mailCard)),
      ),
    );
  });
  router.get('/v1/projects/:project/oobCodes', (request, response) => {
    response.json({ oobCodes: accounts.mails(addressOf(request)) });
  });

  router.get('/messages', ({ headers }, response) => {
    if (!headers.accept?.includes('text/html')) return response.json(messages.all());
    const card = ({ title, body, token, sentAt }: ReturnType<Messages['all']>[number]) =>
      html`<article><h2>${title}</h2><p>${body}</p><small>${token}, ${new Date(sentAt).toLocaleString()}</small></article>`;
    return response.send(
      page(
        'Push messages',
        html`<p class="quiet">What phones would have shown, the newest first.</p>`,
        listed(messages.all().map(card)),
      ),
    );
  });

  /**
   * By mail address, `expire` ends a member's sessions, `age` makes them old, and `confirm` confirms the address.
   * `hideAddresses` is true or false.
   */
  router.post('/switches', express.json(), ({ body }, response) => {
    const { expire, age, confirm, hideAddresses } = body ?? {};
    if (typeof expire === 'string') disconnect(accounts.expire(expire));
    if (typeof age === 'string') accounts.age(age);
    if (typeof confirm === 'string') accounts.confirm(confirm);
    if (typeof hideAddresses === 'boolean') accounts.hidesAddresses = hideAddresses;
    response.json({ hideAddresses: accounts.hidesAddresses });
  });
  return router;
}

const listed = (cards: ReturnType<typeof html>[]) => (cards.length ? cards : html`<p>There are none yet.</p>`);

const isWeak = (error: unknown) => error instanceof AccountError && error.message.startsWith('WEAK_PASSWORD');

function failurePage(error: unknown) {
  if (!(error instanceof AccountError)) throw error;
  return page('This did not work', html`<p>${explanations[error.message] ?? error.message}</p>`);
}

const mailCard = ({ requestType, email, newEmail, oobLink, sentAt, used }: ReturnType<Accounts['mails']>[number]) =>
  html`<article>
    <h2>${subjects[requestType]}</h2>
    <small>To ${newEmail ?? email}, ${new Date(sentAt).toLocaleString()}</small>
    <p>${used ? 'This link has been used.' : html`<a class="button" href="${oobLink}">${subjects[requestType]}</a>`}</p>
  </article>`;

const passwordPage = ({ email, oobCode }: Mail, problem?: string) =>
  page(
    'Choose a new password',
    html`<form method="post" action="/emulator/action">
      <p>For ${email}</p>
      ${problem && html`<p role="alert"><strong>${problem}</strong></p>`}
      <input type="hidden" name="oobCode" value="${oobCode}">
      <label>New password
        <input type="password" name="newPassword" autocomplete="new-password" minlength="6" required autofocus>
      </label>
      <button>Save</button>
    </form>`,
  );

const strangers = [
  { name: 'Dana Fox', email: 'dana@mail.example' },
  { name: 'Luis Peña', email: 'luis@mail.example' },
];

/** Plays the provider: whoever is chosen here is believed. */
function providerPage(provider: string, known: { rawId: string; email?: string; displayName?: string }[]) {
  const fresh = strangers.filter(({ email }) => !known.some((identity) => identity.email === email));
  const identities = [
    ...known.map(({ rawId: sub, email, displayName: name }) => ({ sub, email, name })),
    ...fresh.map((person) => ({ sub: `${provider}:${person.email}`, ...person })),
  ];
  const choice = (identity: (typeof identities)[number]) =>
    html`<button class="person" data-identity="${JSON.stringify({ ...identity, email_verified: true })}">
      ${identity.name ?? identity.email ?? identity.sub}<br><small>${identity.email}</small>
    </button>`;
  return page(
    `Sign in with ${providers[provider]}`,
    html`<p class="quiet">This page stands in for ${providers[provider]}. Nobody checks who you are.</p>
    ${identities.map(choice)}
    <form data-provider="${provider}">
      <h2>Somebody else</h2>
      <label>Name <input name="name" autocomplete="name" required></label>
      <label>Mail address <input name="email" type="email" autocomplete="email" required></label>
      <button>Sign in</button>
    </form>
    <script>
      // The development server and the backend have different ports of one computer; nobody else is told.
      const from = new URL(document.referrer || location.href);
      const isOurs = [location.hostname, 'localhost'].includes(from.hostname);
      function answer(identity) {
        const message = { type: 'pulsaro-identity', credential: JSON.stringify(identity) };
        window.opener?.postMessage(message, isOurs ? from.origin : location.origin);
        window.close();
      }
      for (const person of document.querySelectorAll('.person')) {
        person.onclick = () => answer(JSON.parse(person.dataset.identity));
      }
      document.querySelector('form').onsubmit = (event) => {
        event.preventDefault();
        const { name, email } = Object.fromEntries(new FormData(event.target));
        answer({ sub: event.target.dataset.provider + ':' + email.toLowerCase(), name, email, email_verified: true });
      };
    </script>`,
  );
}
