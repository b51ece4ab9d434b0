import { isAvailableAsync, requestReview } from 'expo-store-review';

/** Asks for a rating in the app store. The system decides whether it does so; browsers never do. */
export async function askForStoreReview(): Promise<boolean> {
  if (!(await isAvailableAsync())) return false;
  await requestReview();
  return true;
}
