const hosted = process.env.EXPO_PUBLIC_FIREBASE;

/** Where the browser app is: Firebase hosts it under the name of the project. */
export const browserApp: string =
  process.env.EXPO_PUBLIC_BROWSER_APP ||
  globalThis.location?.origin ||
  (hosted ? `https://${JSON.parse(hosted).projectId}.web.app` : '');

/** A build for hosted Firebase has none. */
const localBackend = () => (hosted ? '' : process.env.EXPO_PUBLIC_LOCAL_BACKEND || globalThis.location?.origin);

/**
 * The address of a service that isn't ours: the one that the build is set to, else its stand-in in the local backend.
 * Empty where there is neither.
 */
export function outsideService(setting: string | undefined, standIn: string) {
  const backend = localBackend();
  return setting || (backend ? `${backend}/${standIn}` : '');
}

/** What lies beside the browser app, and in the local backend */
export const besideApp = (path: string) => `${localBackend() || browserApp}/${path}`;

/** Where the pages for people are */
export const website = process.env.EXPO_PUBLIC_WEBSITE || besideApp('website');

/** Whether the build may offer what needs this setting; the local backend stands in for everything. */
export const isOffered = (setting: unknown) => !hosted || !!setting;
