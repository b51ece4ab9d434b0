/*
 * Shows an on/off choice for all notifications and one for each kind, and saves every change at
 * once. A choice goes through changePushPreference to store, which writes it to the user's record
 * and then registers the phone's messaging token; the screen draws its values from that record,
 * not from state of its own. While the choice for all is off, the others stay visible but are
 * covered and can't be used.
 */
import { Platform, StyleSheet, View } from 'react-native';
import type { PushPreference, PushPreferences } from '../../../common/records';
import { isDarkMode } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { pushMessages } from '../../platform/pushMessages';
import { settingsApp } from '../../platform/settingsApp';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { Choices, ON_OFF } from '../../ui/Choices';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { tellFailure } from '../../ui/tellFailure';

const { PUSH_DEFAULTS, PUSH_PREFS, PADDING } = SharedConstants;

type Kind = { key: PushPreference; title: TranslationKey; text: TranslationKey };

/**
 * Kept apart from the single kinds because it's drawn outside the covered area: it has to stay
 * reachable to be switched on again.
 */
const all: Kind = {
  key: PUSH_PREFS.GLOBAL,
  title: 'NOTIFICATION_ERKLAERUNG_TITLE',
  text: 'NOTIFICATION_ERKLAERUNG',
};
const single: readonly Kind[] = [
  { key: PUSH_PREFS.TEAMINFOS, title: 'NOTIFICATION_TEAM_INFOS_TITLE', text: 'NOTIFICATION_TEAM_INFOS' },
  { key: PUSH_PREFS.NEWSCOACH, title: 'NOTIFICATION_NEWS_COACH_TITLE', text: 'NOTIFICATION_NEWS_COACH' },
  { key: PUSH_PREFS.NEWSTEAM, title: 'NOTIFICATION_NEWS_TEAM_TITLE', text: 'NOTIFICATION_NEWS_TEAM' },
  { key: PUSH_PREFS.COMMENTCOACH, title: 'NOTIFICATION_COMMENT_COACH_TITLE', text: 'NOTIFICATION_COMMENT_COACH' },
  { key: PUSH_PREFS.COMMENTTEAM, title: 'NOTIFICATION_COMMENT_TEAM_TITLE', text: 'NOTIFICATION_COMMENT_TEAM' },
  { key: PUSH_PREFS.WORKOUTS, title: 'NOTIFICATION_WORKOUTS_TITLE', text: 'NOTIFICATION_WORKOUTS' },
];

type State = { showPopUp: boolean };

/** Lets members choose which messages of their teams reach their phone. */
class PushNotificationsScreen extends PromiseComponent<ScreenProps<'PushNotifications'> & WithUser, State> {
  state: State = { showPopUp: false };
  /**
   * The latest change handed to store, which tells whether a failure still concerns what the
   * member chose last.
   */
  private lastChosen?: Partial<PushPreferences>;

  componentDidMount() {
    Logger.logEvent('push_notifications_page_loaded');
    // A member without preferences gets the defaults written on the first visit, and with them the
    // token. Nothing waits for it, as store deals with its failures itself.
    if (!this.props.userState.getCurrentUser().pushPreferences) this.store(PUSH_DEFAULTS);
  }

  changePushPreference = async (key: PushPreference, isWanted: boolean) => {
    // Only iOS is asked for its permission. If it's blocked there, nothing is stored and the
    // choice keeps its old value; the pop-up offers the way to the system's settings instead.
    if (Platform.OS === 'ios' && (await pushMessages.permission()) === 'blocked') {
      await this.promisedSetState({ showPopUp: true });
      return;
    }
    // Sends just the one key, so the other preferences aren't part of the write.
    await this.store({ [key]: isWanted });
  };

  private async store(chosen: Partial<PushPreferences>) {
    this.lastChosen = chosen;
    try {
      await this.props.userState.setPushPreferences(chosen);
      // Fetched after the preferences are saved, so a problem with the token can't keep them from
      // being stored. Without a token, that step is left out.
      const token = await pushMessages.token();
      if (token) await this.props.userState.setCloudMessagingToken(token);
    } catch (error) {
      // Compares the objects themselves. If a member presses twice and the first write fails after
      // the second has begun, that failure is only logged; they're told only when the latest
      // change fails.
      if (chosen === this.lastChosen) tellFailure(error);
      else Logger.logError(error);
    }
  }

  /**
   * Falls back to the defaults until the record has preferences, so the choices have values while
   * the first write is under way.
   */
  private get pushPreferences() {
    return this.props.userState.state.user.pushPreferences ?? PUSH_DEFAULTS;
  }

  private renderKind = ({ key, title, text }: Kind) => (
    <Section key={key} title={translate(title)} text={translate(text)}>
      <Choices
        choices={ON_OFF}
        value={this.pushPreferences[key]}
        color={this.props.userState.getColor()}
        choose={(isWanted) => this.changePushPreference(key, isWanted)}
      />
    </Section>
  );

  render() {
    const { navigation, userState } = this.props;
    const { showPopUp } = this.state;
    // Only an explicit false covers the kinds; a record in which GLOBAL is missing counts as on.
    const isOff = this.pushPreferences.GLOBAL === false;
    const color = userState.getColor();
    return (
      <SectionsScreen
        title={translate('PUSH_NOTIFICATIONS')}
        color={color}
        goBack={navigation.goBack}
        over={
          <PopUpScreen
            visible={showPopUp}
            colors={color}
            header={translate('SETTINGS')}
            infoText={translate('AGREEMENT_TO_SETTINGS')}
            primaryButtonText={translate('AGREEMENT')}
            primaryButtonAction={settingsApp.open}
            secondaryButtonText={translate('REJECTION')}
            secondaryButtonAction={() => this.promisedSetState({ showPopUp: false })}
            primaryColoredButton={2}
            backButton={2}
          />
        }
      >
        {this.renderKind(all)}
        <View style={styles.kinds} {...(isOff && outOfReach)}>
          {single.map(this.renderKind)}
          {isOff && <View style={styles.cover} />}
        </View>
      </SectionsScreen>
    );
  }
}

/** Also for keyboards and screen readers; only browsers know `inert`. */
const outOfReach = { inert: true, 'aria-hidden': true };

/**
 * The cover comes after the kinds and is positioned over them, so it dims them and takes the
 * touches meant for them. Its negative offsets let it reach past the kinds, by one PADDING at the
 * top and sides and three at the bottom.
 */
const styles = StyleSheet.create({
  kinds: { gap: 2 * PADDING },
  cover: {
    position: 'absolute',
    top: -PADDING,
    left: -PADDING,
    right: -PADDING,
    bottom: -3 * PADDING,
    backgroundColor: isDarkMode ? 'rgba(0,0,0,0.4)' : 'rgba(255,255,255,0.6)',
  },
});

export const PushNotifications = withUseUser(PushNotificationsScreen);
