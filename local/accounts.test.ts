/*
 * Lets the ordinary Firebase client library talk to the test backend and checks that it gets the
 * error codes, mailed links and provider sign-ins it expects. Each `newAuth` is a phone of its own
 * with its own signed-in member, while the accounts live in one backend that all tests share. That
 * is why each test registers a name no other test uses, and why a changed setting has to be put
 * back. Mailed links come from the backend's list of codes, not from a mailbox.
 */
import {
  createUserWithEmailAndPassword,
  FacebookAuthProvider,
  fetchSignInMethodsForEmail,
  GoogleAuthProvider,
  sendEmailVerification,
  sendPasswordResetEmail,
  signInWithCredential,
  signInWithEmailAndPassword,
  signOut,
  updateEmail,
  updatePassword,
  verifyBeforeUpdateEmail,
} from 'firebase/auth';
import { startTestBackend } from './testing';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

const PASSWORD = 'secret';
const newAuth = () => backend.newPhone().connection.auth;
/**
 * Creating an account signs it in as well, so the returned `auth` already holds this member.
 */
async function register(name: string) {
  const auth = newAuth();
  const { user } = await createUserWithEmailAndPassword(auth, `${name}@pulsaro.example`, PASSWORD);
  return { auth, user, mail: `${name}@pulsaro.example` };
}
/**
 * Takes the first code listed as the newest, so call it right after the mail was asked for and
 * before another is. With no code at all it throws.
 */
async function newestLink() {
  const response = await fetch(`${backend.address}/emulator/v1/projects/demo-pulsaro/oobCodes`);
  const { oobCodes } = (await response.json()) as { oobCodes: { oobLink: string }[] };
  return oobCodes[0].oobLink;
}
/**
 * Chooses a new password without opening the page: the code is cut out of the link's query and
 * posted with the password as a form.
 */
const saveOnPage = (link: string, newPassword: string) =>
  fetch(`${backend.address}/emulator/action`, {
    method: 'POST',
    body: new URLSearchParams({ oobCode: new URL(link).searchParams.get('oobCode') ?? '', newPassword }),
  });
/**
 * The identity travels as plain JSON, where a real sign-in would bring a signed token.
 */
const google = (identity: object) => GoogleAuthProvider.credential(JSON.stringify(identity));

test('the app learns what is wrong with an address or password', async () => {
  const { auth, mail } = await register('ada');
  const signIn = (address: string, password: string) => signInWithEmailAndPassword(auth, address, password);
  const signUp = (address: string, password: string) => createUserWithEmailAndPassword(auth, address, password);
  // These are functions, so that an attempt starts only after the one before was refused. The
  // third shows that capitals don't make another address.
  const cases: [() => Promise<unknown>, string][] = [
    [() => signIn(mail, 'mistake'), 'auth/wrong-password'],
    [() => signIn('nobody@pulsaro.example', PASSWORD), 'auth/user-not-found'],
    [() => signUp(mail.toUpperCase(), PASSWORD), 'auth/email-already-in-use'],
    [() => signUp('no address', PASSWORD), 'auth/invalid-email'],
    [() => signUp('new@pulsaro.example', 'short'), 'auth/weak-password'],
    [() => sendPasswordResetEmail(auth, 'nobody@pulsaro.example'), 'auth/user-not-found'],
  ];
  for (const [attempt, code] of cases) await expect(attempt()).rejects.toMatchObject({ code });
  expect(await fetchSignInMethodsForEmail(auth, mail)).toEqual(['password']);

  // From here a wrong password and an unknown address give the same code, and the list of methods
  // is empty, so no answer tells whether an account exists.
  await backend.set({ hideAddresses: true });
  expect(await fetchSignInMethodsForEmail(auth, mail)).toEqual([]);
  for (const attempt of [signIn(mail, 'mistake'), signIn('nobody@pulsaro.example', PASSWORD)]) {
    await expect(attempt).rejects.toMatchObject({ code: 'auth/invalid-credential' });
  }
  // Later tests read the methods of an address again and would get empty lists.
  await backend.set({ hideAddresses: false });
});

test('a mailed link gives a new password once, and signs out whoever else was in', async () => {
  const { user, mail } = await register('bea');
  const phone = newAuth();
  await sendPasswordResetEmail(phone, mail);
  const link = await newestLink();
  // Opening the link only shows the page; the code can still be used afterwards.
  expect(await (await fetch(link)).text()).toContain(mail);

  // A refused password doesn't use up the code: 'tiny' has four characters, the next attempt with
  // the same link succeeds, and only the third finds it spent.
  expect(await (await saveOnPage(link, 'tiny')).text()).toContain('at least 6 characters');
  expect((await saveOnPage(link, 'brand new')).status).toBe(200);
  expect((await saveOnPage(link, 'stolen')).status).toBe(400);
  await signInWithEmailAndPassword(phone, mail, 'brand new');
  // `true` asks the backend for a new token. Without it the client could hand out the one it
  // keeps, and the sign-out would go unnoticed.
  await expect(user.getIdToken(true)).rejects.toMatchObject({ code: 'auth/user-token-expired' });
});

test('addresses are confirmed and changed by mail', async () => {
  const { user, mail } = await register('cora');
  await sendEmailVerification(user);
  expect(user.emailVerified).toBe(false);
  await fetch(await newestLink());
  // The client goes on with its own copy of the member until it loads it again.
  await user.reload();
  expect(user.emailVerified).toBe(true);

  await verifyBeforeUpdateEmail(user, 'cora.new@pulsaro.example');
  await fetch(await newestLink());
  await signInWithEmailAndPassword(newAuth(), 'cora.new@pulsaro.example', PASSWORD);
  // After the change nobody has the old address, so it has no methods left.
  expect(await fetchSignInMethodsForEmail(newAuth(), mail)).toEqual([]);
});

test('a member changes their address and password, and stays signed in', async () => {
  const { auth, user, mail } = await register('dina');
  // Makes the member's sign-in count as too long ago for a new password; signing in again two
  // lines below lifts that.
  await backend.set({ age: mail });
  await expect(updatePassword(user, 'another')).rejects.toMatchObject({ code: 'auth/requires-recent-login' });
  const { user: again } = await signInWithEmailAndPassword(auth, mail, PASSWORD);
  await updatePassword(again, 'another');
  await updateEmail(again, 'dina.new@pulsaro.example');
  // Would fail if one of the two changes had ended this session, as the mailed link does for
  // others above.
  await again.reload();
  await signOut(auth);
  await signInWithEmailAndPassword(auth, 'dina.new@pulsaro.example', 'another');
  // Registering the name again works only because the old address became free, and now the first
  // member can't have it back.
  await register('dina');
  await expect(updateEmail(again, mail)).rejects.toMatchObject({ code: 'auth/email-already-in-use' });
});

test('whoever signs in with a provider gets the account of that address, if the provider vouches for it', async () => {
  const { user, mail } = await register('emma');
  // With a confirmed address, Google's sign-in joins the password. In the next test it is
  // unconfirmed, and the password is dropped instead.
  await backend.set({ confirm: mail });
  const identity = { sub: 'g1', email: mail, name: 'Emma' };
  const facebook = FacebookAuthProvider.credential(JSON.stringify({ ...identity, sub: 'f1' }));
  // Same address, but this provider's word isn't enough to enter an existing account.
  await expect(signInWithCredential(newAuth(), facebook)).rejects.toMatchObject({
    code: 'auth/account-exists-with-different-credential',
  });
  expect((await signInWithCredential(newAuth(), google(identity))).user.uid).toBe(user.uid);
  expect(await fetchSignInMethodsForEmail(newAuth(), mail)).toEqual(['password', 'google.com']);

  const fake = GoogleAuthProvider.credential('no identity');
  await expect(signInWithCredential(newAuth(), fake)).rejects.toMatchObject({ code: 'auth/invalid-credential' });
});

test('nobody takes an address over by registering it first', async () => {
  const { mail } = await register('fay');
  await signInWithCredential(newAuth(), google({ sub: 'g2', email: mail }));
  expect(await fetchSignInMethodsForEmail(newAuth(), mail)).toEqual(['google.com']);
});

test('a forged token, and pages of other people, get nowhere', async () => {
  const { user } = await register('gwen');
  const [head, body] = (await user.getIdToken()).split('.');
  const claims = { ...JSON.parse(`${Buffer.from(body, 'base64url')}`), sub: 'somebody', user_id: 'somebody' };
  // Head and body are joined by a dot, and the signature after the last dot is left empty. Only
  // the body names somebody else.
  const forged = `${head}.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.`;
  const lookup = (headers: Record<string, string>, request: object) =>
    fetch(`${backend.address}/identitytoolkit.googleapis.com/v1/accounts:lookup`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...headers },
      body: JSON.stringify(request),
    });
  expect((await lookup({}, { idToken: forged })).status).toBe(400);
  const asOwner = { authorization: 'Bearer owner' };
  expect((await lookup(asOwner, { localId: [user.uid] })).status).toBe(200);
  // The request that just worked is refused once it names another site as its origin, a header
  // that browsers set themselves.
  expect((await lookup({ ...asOwner, origin: 'https://elsewhere.example' }, { localId: [user.uid] })).status).toBe(400);
  const mails = await fetch(`${backend.address}/emulator/mail`, { headers: { origin: 'https://elsewhere.example' } });
  expect(mails.status).toBe(403);
});
