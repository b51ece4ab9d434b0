import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { Bonus } from '../../ui/illustrations/Bonus';
import { TextButton } from '../../ui/TextButton';

type Props = ScreenProps<'ChallengeBonusPopup'> & { userState: { color: ColorPair } };

/** Tells what the answers to a challenge's questionnaire have earned. */
class ChallengeBonusPopupScreen extends PromiseComponent<Props> {
  componentDidMount() {
    Logger.logEvent('challenge_bonus_opened');
  }

  render() {
    const { navigation, userState } = this.props;
    const { title, description } = this.getNavigationParams().bonus;
    return (
      <IllustratedPage
        title={localized(title)}
        illustration={Bonus}
        color={userState.color.colorCode}
        text={localized(description)}
      >
        <TextButton
          text={translate('OK')}
          color={userState.color}
          onPress={() => navigation.navigate('CompetitionsStack')}
        />
      </IllustratedPage>
    );
  }
}

export const ChallengeBonusPopup = withUseUser(ChallengeBonusPopupScreen, (user) => ({ color: user.getColor() }));
