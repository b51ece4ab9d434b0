/*
 * Puts at most one pop-up over a practice page, chosen by the step that the page hands in. Nothing
 * is remembered here: the buttons call `play`, `save` or `backToDetails` of the `Practice`, which
 * moves to another step and tells the page through `show`, and the page then renders this again.
 * Those three are arrow functions on the instance, so they can be handed over without being bound.
 */
import { generalFailure } from '../core/generalFailure';
import type { ColorPair } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import { Loading } from '../ui/Loading';
import { MessagePopUp } from '../ui/MessagePopUp';
import { PopUpScreen } from '../ui/PopUpScreen';
import type { Practice, PracticeStep } from './Practice';

type Props = {
  practice: Practice;
  step: PracticeStep;
  color: ColorPair;
  offlineText: TranslationKey;
  completedText: TranslationKey;
  leave: () => unknown;
};

/** What has to be said before and after a practice */
export function PracticePopUps({ practice, step, color, offlineText, completedText, leave }: Props) {
  switch (step) {
    case 'offline':
      return (
        <MessagePopUp
          color={color}
          title={translate('NO_CONNECTION')}
          text={translate(offlineText)}
          close={practice.backToDetails}
          cancelable
        />
      );
    case 'costly':
      return (
        <PopUpScreen
          visible
          colors={color}
          header={translate('NO_WIFI')}
          infoText={translate('NO_WIFI_INFO_YOGA')}
          primaryButtonText={translate('ABORT')}
          primaryButtonAction={practice.backToDetails}
          secondaryButtonText={translate('NEVERMIND_AND_START')}
          secondaryButtonAction={practice.play}
          primaryColoredButton={2}
        />
      );
    case 'saving':
      return <Loading visible />;
    // Retrying sends the same `practice.built` again, under the same workout id. Aborting only
    // returns to the details and leaves the kept record on the device.
    case 'notSaved':
      return (
        <PopUpScreen
          visible
          colors={color}
          header={translate('ERROR')}
          infoText={generalFailure()}
          primaryButtonText={translate('RETRY')}
          primaryButtonAction={practice.save}
          secondaryButtonText={translate('ABORT')}
          secondaryButtonAction={practice.backToDetails}
          cancelable={false}
        />
      );
    case 'saved':
      return (
        <MessagePopUp
          color={color}
          title={translate('CONGRATULATIONS')}
          text={translate(completedText)}
          close={leave}
          cancelable
        />
      );
    // `details` and `playing` end here, as the page itself shows both.
    default:
      return null;
  }
}
