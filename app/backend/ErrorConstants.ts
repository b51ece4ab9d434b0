/** What can fail, as the `code` of the failure says it. */
export const ErrorConstants = {
  FIREBASE: {
    E_MAIL_IN_USE: {
      Code: 'auth/email-already-in-use',
      Message: 'The email address is already in use by another account.',
    },
    WEAK_PASSWORD: { Code: 'auth/weak-password', Message: 'Password should be at least 6 characters' },
    INVALID_EMAIL: { Code: 'auth/invalid-email', Message: 'The email address is badly formatted.' },
    WRONG_PASSWORD: {
      Code: 'auth/wrong-password',
      Message: 'The password is invalid or the user does not have a password.',
    },
    USER_NOT_FOUND: {
      Code: 'auth/user-not-found',
      Message: 'There is no user record corresponding to this identifier. The user may have been deleted.',
    },
    NO_CONNECTION: {
      Code: 'auth/network-request-failed',
      Message: "You can't reach our database. Please check your internet connection.",
    },
    ACCOUNT_WITH_DIFFERENT_CREDENTIAL: {
      Code: 'auth/account-exists-with-different-credential',
      Message:
        'An account already exists with the same email address but different sign-in credentials. Sign in using a provider associated with this email address.',
    },
  },
  FACEBOOK: {
    LOGIN_CANCELLED: { Code: 4000, Message: 'Facebook login cancelled' },
    FACEBOOK_ERROR: { Code: 4001, Message: 'Facebook error' },
  },
  CREATE_TEAM_SHORTIDENTIFIERS: { Code: 1337, Message: 'Too many retries' },
} as const;
