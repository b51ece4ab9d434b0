/*
 * Lets a member choose language, colour, distance unit and voice coach, and stores a choice as
 * soon as it is tapped. The marked options come from the user's settings, filled up with defaults
 * by settingsOf, except for the language, which the component holds in its own state because its
 * texts may have to load first. A change passes through updateUser, which merges it into a
 * complete settings object and hands that to the user state. The language takes the longer way
 * through setLanguage, which tries to load the texts before anything is stored.
 */
import type { UserSettings } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLocale, LanguageMap, setLocale, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseCompetition } from '../../state/CompetitionContext';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';
import { isDesign } from '../../state/competition/customAppDesign';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { Choices, ChoicesFrame, ON_OFF } from '../../ui/Choices';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { SystemAlert } from '../../ui/SystemAlert';
import { ColorChooseButton } from './ColorChooseButton';
import { LanguageChooseButton } from './LanguageChooseButton';

const { COLOR } = SharedConstants;
const UNITS = [
  { value: 'kilometer', text: 'KILOMETER' },
  { value: 'miles', text: 'MILES' },
] as const;

type Props = ScreenProps<'Settings'> &
  WithUser & { competitionState: Pick<CompetitionContextValue, 'customAppDesign'> };
/** `locale` is the chosen one, whose texts may still be loading. */
type State = { locale: string };

/** Every choice counts at once. */
class SettingsScreen extends PromiseComponent<Props, State> {
  state: State = { locale: currentLocale() };

  componentDidMount() {
    Logger.logEvent('settings_page_loaded');
  }

  /**
   * Marks the tapped language first and loads its texts afterwards, so the button answers at once
   * on a slow network. Suppose someone taps fr and then de while fr still loads: the call for fr
   * finds de in the state and stops before storing, and the call for de finishes the job.
   */
  setLanguage = async (locale: string) => {
    await this.promisedSetState({ locale });
    try {
      await setLocale(locale);
    } catch (error) {
      // Browsers fetch the texts of a language when it is first chosen.
      Logger.logEvent('error_loading_language', { locale, error: messageOf(error) });
      // No return here: after a failure the steps below still run and set the mark by
      // currentLocale().
      SystemAlert.alert(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_GENERAL_DESC'));
    }
    // Whoever chose again meanwhile gets the last choice.
    if (this.state.locale !== locale) return;
    // Read anew instead of taken from the argument, so the marked button and the stored language
    // match the one in force even if loading failed.
    await this.promisedSetState({ locale: currentLocale() });
    await this.updateUser({ language: currentLocale() });
  };

  private updateUser = async (change: Partial<UserSettings>) => {
    // The change is spread last, so it wins over the old value. The base is read from
    // getCurrentUser() at the moment of the change, not from the last render.
    const settings = { ...this.settingsOf(this.props.userState.getCurrentUser().settings), ...change };
    // The device has them by now. The next synchronisation brings them to the backend.
    await this.props.userState.setSettings(settings).catch(Logger.logError);
  };

  /**
   * Builds the object from named fields, so a stored field that isn't listed here drops out at the
   * next updateUser. The voice coach counts as on unless it is exactly false: undefined gives
   * true. A missing colour becomes the first of COLOR.
   */
  private settingsOf({ distanceFormat, color, voiceCoachBodyweight, voiceCoachGPS }: UserSettings): UserSettings {
    return {
      language: currentLocale(),
      distanceFormat,
      color: color ?? COLOR[0],
      voiceCoachBodyweight: voiceCoachBodyweight !== false,
      voiceCoachGPS: voiceCoachGPS !== false,
    };
  }

  render() {
    const { navigation, userState, competitionState } = this.props;
    const { locale } = this.state;
    const settings = this.settingsOf(userState.state.user.settings);
    const { distanceFormat, voiceCoachGPS, voiceCoachBodyweight } = settings;
    const color = userState.getColor();
    const goBack = () => navigation.navigate('More');
    return (
      <SectionsScreen
        title={translate('SETTINGS')}
        color={color}
        goBack={this.getNavigationParams().backIcon ? goBack : undefined}
      >
        <Section title={translate('LANGUAGE_TITLE')} text={translate('LANGUAGE')}>
          <ChoicesFrame>
            {LanguageMap.map((language) => (
              <LanguageChooseButton
                key={language.locale}
                value={language.locale}
                activeValue={locale}
                text={language.text}
                flag={language.flag}
                colorCode={color.colorCode}
                buttonPressed={this.setLanguage}
              />
            ))}
          </ChoicesFrame>
        </Section>

        {!isDesign(competitionState.customAppDesign) && (
          <Section title={translate('COLOR_SCHEME_TITLE')} text={translate('COLOR_SCHEME')}>
            <ChoicesFrame>
              {COLOR.map((choice) => (
                <ColorChooseButton
                  key={choice.colorCode}
                  color={choice}
                  activeValue={settings.color.colorCode}
                  buttonPressed={() => this.updateUser({ color: choice })}
                />
              ))}
            </ChoicesFrame>
          </Section>
        )}

        <Section title={translate('DISTANCE_UNIT_TITLE')} text={translate('DISTANCE_UNIT')}>
          <Choices
            choices={UNITS}
            value={distanceFormat}
            color={color}
            choose={(unit) => this.updateUser({ distanceFormat: unit })}
          />
        </Section>

        <Section title={translate('VOICE_COACH_SETTINGS')}>
          <Section text={translate('GPS_TRACKING')}>
            <Choices
              choices={ON_OFF}
              value={voiceCoachGPS}
              color={color}
              choose={(isOn) => this.updateUser({ voiceCoachGPS: isOn })}
            />
          </Section>
          <Section text={translate('BODYWEIGHT_TRAINING')}>
            <Choices
              choices={ON_OFF}
              value={voiceCoachBodyweight}
              color={color}
              choose={(isOn) => this.updateUser({ voiceCoachBodyweight: isOn })}
            />
          </Section>
        </Section>
      </SectionsScreen>
    );
  }
}

/**
 * Hands on customAppDesign alone, which is all the screen reads of the competition: a design of
 * its own hides the colour choice.
 */
export const Settings = withUseUser(withUseCompetition(SettingsScreen, ({ customAppDesign }) => ({ customAppDesign })));
