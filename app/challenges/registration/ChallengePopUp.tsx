import type { CompetitionData } from '../../../common/records';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { buttonColors } from '../page/ChallengeButton';
import type { Message } from './messages';

type Props = {
  message?: Message;
  /** Missing where it couldn't be read */
  competitionData?: CompetitionData;
  /** The member's, for a challenge without colours */
  color: ColorPair;
  close: () => unknown;
};

/** How a registration went, in the colours of the challenge */
export function ChallengePopUp({ message, competitionData, color, close }: Props) {
  const { primaryColor, titleColor, light } = competitionData?.viewOptions ?? {};
  const readable = titleColor ?? (light ? '#fff' : '#000');
  return (
    <PopUpScreen
      visible={message !== undefined}
      colors={primaryColor ? buttonColors(primaryColor, light === true) : color}
      header={message?.title}
      infoText={message?.text}
      primaryButtonText={translate('OK')}
      primaryButtonTextColor={primaryColor ? readable : undefined}
      primaryButtonAction={close}
      cancelable={false}
    />
  );
}
