/** A build for hosted Firebase has none. */
const localBackend = () =>
  process.env.EXPO_PUBLIC_FIREBASE ? undefined : process.env.EXPO_PUBLIC_LOCAL_BACKEND || globalThis.location?.origin;

/**
 * The address of a service that isn't ours: the one that the build is set to, else its stand-in in the local backend.
 * Empty where there is neither.
 */
export function outsideService(setting: string | undefined, standIn: string) {
  const backend = localBackend();
  return setting || (backend ? `${backend}/${standIn}` : '');
}
