import { type AuthCredential, FacebookAuthProvider, GoogleAuthProvider, OAuthProvider } from 'firebase/auth';
import { SharedConstants } from '../core/SharedConstants';
import { providerSignIn } from '../platform/providerSignIn';
import { SIGN_IN_CANCELLED } from '../platform/providerSignIn.types';
import type { SignInCredential } from './AsyncStorageService';
import { AuthService } from './AuthService';
import { type Device, thisDevice } from './device';
import { ErrorConstants } from './ErrorConstants';
import { ErrorModel } from './ErrorModel';
import type { Account } from './FirebaseConnector';
import { FirebaseDatabaseService } from './FirebaseDatabaseService';
import { codeOf } from './firebaseErrors';

const { LOGIN_PROVIDERS } = SharedConstants;
const { FACEBOOK } = ErrorConstants;

const GOOGLE_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID || '';

export type ProviderSignInResult = {
  user: Account;
  /** Keep it: with it the app signs the member in again. */
  credential: SignInCredential;
  /** The account is new to the app. */
  register: boolean;
};

/** Accounts with Apple, Google or Facebook */
export class AuthServiceWithThirdParty extends AuthService {
  private readonly database: FirebaseDatabaseService;

  constructor(
    device: Device = thisDevice,
    private readonly provider = providerSignIn,
  ) {
    super(device);
    this.database = new FirebaseDatabaseService(device);
  }

  async signInWithApple() {
    const { identityToken, givenName, ...proof } = await this.provider.apple();
    if (!identityToken) throw new Error('Apple Sign-In failed - no identify token returned');
    const kind = { providerId: 'apple.com', signInMethod: 'apple.com' };
    const credential = OAuthProvider.credentialFromJSON({ ...kind, idToken: identityToken, ...proof });
    const result = await this.signInWith(credential, LOGIN_PROVIDERS.APPLE);
    // Apple tells the name only the first time.
    return { ...result, user: { ...result.user, displayName: givenName ?? null } };
  }

  async signInWithGoogle() {
    const { idToken } = await this.provider.google(GOOGLE_CLIENT_ID);
    return this.signInWith(GoogleAuthProvider.credential(idToken), LOGIN_PROVIDERS.GOOGLE);
  }

  signOutWithGoogle() {
    return this.provider.signOutGoogle(GOOGLE_CLIENT_ID);
  }

  /** Fails when the address has an account without Facebook: its member has to sign in as usual. */
  async signInWithFacebook() {
    const token = await this.provider.facebook().catch((error) => {
      if (codeOf(error) === SIGN_IN_CANCELLED) throw ErrorModel.createFromErrorJson(FACEBOOK.LOGIN_CANCELLED);
      throw error;
    });
    const credential =
      'accessToken' in token
        ? FacebookAuthProvider.credential(token.accessToken)
        : new OAuthProvider('facebook.com').credential({ idToken: token.identityToken, rawNonce: token.nonce });
    return this.signInWith(credential, LOGIN_PROVIDERS.FACEBOOK);
  }

  private async signInWith(given: AuthCredential, providerName: string): Promise<ProviderSignInResult> {
    const credential = given.toJSON() as SignInCredential;
    const user = await this.firebaseConnector.signInWithThirdParty(credential, providerName);
    return { user, credential, register: !(await this.database.hasUserData(user.uid)) };
  }
}
