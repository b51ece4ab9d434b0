import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Gives false where the system didn't let it, as browsers do outside of a press. */
export const clipboard = {
  copy: (text: string): Promise<boolean> => setStringAsync(text).catch(() => false),
  read: (): Promise<string> => getStringAsync().catch(() => ''),
};
