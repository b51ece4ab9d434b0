import { phoneOf } from '../../../common/phoneOf';
import { Logger } from '../../core/Logger';
import type { ScreenNavigation } from '../../navigation/routes';
import { pushMessages } from '../../platform/pushMessages';
import type { UserContextValue } from '../../state/UserContextValue';

type Member = Pick<UserContextValue, 'getCurrentUser' | 'setCloudMessagingToken'>;

/** Asks for the permission where it is missing, and opens what a pressed message is about. */
export async function followPushMessages(navigation: ScreenNavigation, member: Member) {
  try {
    let permission = await pushMessages.permission();
    if (permission === 'denied') permission = await pushMessages.requestPermission();
    let token = permission === 'granted' ? await pushMessages.token() : null;
    const { messagingToken, phones } = member.getCurrentUser();
    // Earlier versions of the app have shown theirs to all team mates.
    if (token && messagingToken && !phones?.[phoneOf(token)]) {
      await pushMessages.endToken();
      token = await pushMessages.token();
    }
    if (token) await member.setCloudMessagingToken(token);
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
