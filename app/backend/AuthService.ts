import { type Device, thisDevice } from './device';
import { FirebaseConnector } from './FirebaseConnector';

/** Accounts with a mail address and a password */
export class AuthService {
  protected readonly firebaseConnector: FirebaseConnector;

  constructor(device: Device = thisDevice) {
    this.firebaseConnector = new FirebaseConnector(device);
  }

  /** Some of `FIREBASE_SIGN_IN_METHODS`; none when the address has no account. */
  getSignInMethodsForEmail(mail: string) {
    return this.firebaseConnector.fetchSignInMethodsForEmail(mail);
  }

  registerWithMail(mail: string, password: string) {
    return this.firebaseConnector.registerWithMail(mail, password);
  }

  signInWithMail(mail: string, password: string) {
    return this.firebaseConnector.signInWithMail(mail, password);
  }

  resetPassword(mail: string) {
    return this.firebaseConnector.resetPassword(mail);
  }

  /** Changes what is given, and signs the member in again with it. */
  changeUserPasswordOrMailAddress(mail?: string | null, password?: string | null) {
    return this.firebaseConnector.changeUserPasswordOrMailAddress(mail, password);
  }

  signOut() {
    return this.firebaseConnector.signOut();
  }

  /** With `emailVerified` as it is now; null while nobody is signed in. */
  reloadAccount() {
    return this.firebaseConnector.reloadAccount();
  }

  sendVerificationMail() {
    return this.firebaseConnector.sendVerificationMail();
  }
}
