import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { mailDomains } from '../../common/mailDomains';
import { browserApp, outsideService, website } from './outsideService';

export const APP_NAMES = { PULSARO: 'Pulsaro', HALVERO: 'Halvero' } as const;
const DISPLAY_APP_NAMES = { PULSARO: 'Pulsaro', HALVERO: 'Halvero Brightside' } as const;

/** The two editions that are built from this code: for everybody, and for the people of one company. */
const editions = {
  pulsaro: {
    name: APP_NAMES.PULSARO,
    display_name: DISPLAY_APP_NAMES.PULSARO,
    primary_color: '#2252da',
    secondary_color: '#2f4384',
  },
  halvero: {
    name: APP_NAMES.HALVERO,
    display_name: DISPLAY_APP_NAMES.HALVERO,
    primary_color: '#a23b72',
    secondary_color: '#742a52',
  },
} as const;

const edition: keyof typeof editions = Constants.expoConfig?.extra?.edition === 'halvero' ? 'halvero' : 'pulsaro';

const facebook = outsideService(process.env.EXPO_PUBLIC_FACEBOOK_PAGE, 'website/{languageCode}/facebook');
const appleAppId = process.env.EXPO_PUBLIC_APPLE_APP_ID || '';
const googlePackageName = process.env.EXPO_PUBLIC_GOOGLE_PACKAGE_NAME || '';

/** What this build of the app is. */
export const env = {
  ...editions[edition],
  /** Address of the edition's logo, or nothing */
  logo: process.env.EXPO_PUBLIC_LOGO || '',

  polar_client_id: process.env.EXPO_PUBLIC_POLAR_CLIENT_ID || '',
  fitbit_client_id: process.env.EXPO_PUBLIC_FITBIT_CLIENT_ID || '',
  /** Where the trackers' sign-in pages return to: a browser has no addresses of the app's own. */
  redirect_uri: Platform.OS === 'web' ? `${globalThis.location.origin}/` : `${edition}://open`,

  /** The website as people say it */
  website_host: new URL(process.env.EXPO_PUBLIC_WEBSITE || browserApp || `https://www.${edition}.example`).host,
  /** "{languageCode}" stands for two letters. */
  links: {
    website: `${website}/{languageCode}`,
    faq: `${website}/{languageCode}/faq`,
    /** Empty without one */
    facebook,
    imprint: `${website}/{languageCode}/impressum`,
    privacy: `${website}/{languageCode}/datenschutz`,
    /** For those who ask for a challenge; the same page in every language */
    privacy_policy: `${website}/privacy-policy/`,
    /** Explains averages */
    point_calculation: `${website}/de/point-calculation/`,
    ios_app: `https://apps.apple.com/app/id${appleAppId}`,
    android_app: `https://play.google.com/store/apps/details?id=${googlePackageName}&pli=1`,
  },
  apple_app_id: appleAppId,
  google_package_name: googlePackageName,

  accepted_mail_domains: mailDomains(),
};
