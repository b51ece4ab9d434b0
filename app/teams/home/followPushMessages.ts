import { Logger } from '../../core/Logger';
import type { ScreenNavigation } from '../../navigation/routes';
import { pushMessages } from '../../platform/pushMessages';

/** Asks for the permission where it is missing, and opens what a pressed message is about. */
export async function followPushMessages(navigation: ScreenNavigation, saveToken: (token: string) => Promise<unknown>) {
  try {
    let permission = await pushMessages.permission();
    if (permission === 'denied') permission = await pushMessages.requestPermission();
    const token = permission === 'granted' ? await pushMessages.token() : null;
    if (token) await saveToken(token);
  } catch (error) {
    Logger.logError(error);
  }
  // Nobody may ever press one.
  const openPressed = async () => {
    const data = await pushMessages.openedBy();
    if (data?.goToChallenge) navigation.navigate('CompetitionsStack');
  };
  openPressed().catch(Logger.logError);
}
