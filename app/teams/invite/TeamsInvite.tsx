/*
 * Shows the invite screen of one team and offers two ways to pass the invitation on. The team
 * arrives in the navigation params as teamData: its shortIdentifier is displayed and copied as the
 * code, while its Id and name go into the shared link. Both ways report through one CopiedNotice,
 * reached by a ref, so it has to stay in the rendered tree. The user's colour comes in through
 * withUseUser.
 */
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { messageOf } from '../../backend/firebaseErrors';
import { tryShortLink } from '../../backend/shortLinks';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { share } from '../../platform/share';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { CodeBox } from '../../ui/CodeBox';
import { CopiedNotice } from '../../ui/CopiedNotice';
import { TeamedUp } from '../../ui/illustrations/TeamedUp';
import { StatusBar } from '../../ui/StatusBar';
import { ofWidth } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';

/**
 * The first argument that shareTeam gives to tryShortLink.
 */
const ATTEMPTS = 2;

/** Gives members what others need to join their team: a code to say, and a link to send. */
class TeamsInviteScreen extends PromiseComponent<ScreenProps<'TeamsInvite'> & WithUser> {
  /**
   * Read once, when the screen is created, so a colour chosen later shows only after the screen is
   * opened anew. The whole object goes to the buttons, its colorCode to the picture and the code
   * box.
   */
  color = this.props.userState.getColor();
  /**
   * Filled when CopiedNotice mounts at the end of render. Until then current is null, which is why
   * both users of it write ?. before the call.
   */
  notice = createRef<CopiedNotice>();

  componentDidMount() {
    Logger.logEvent('team_invite_page_opened');
  }

  /**
   * Handed to CodeBox as its copy action. The notice does the copying itself, and its result is
   * returned to the caller.
   */
  copyToClipboard = () => {
    Logger.logEvent('copied_team_invite_code');
    return this.notice.current?.copy(this.getNavigationParams().teamData.shortIdentifier);
  };

  /**
   * Waits for the link first, as the shared text contains it, and then opens sharing. The notice
   * appears only when share.text answers 'copied'; any other answer ends without one.
   */
  shareTeam = async () => {
    Logger.logEvent('share_team_clicked');
    // A team without an Id puts an empty teamId into the link's params; the name goes in as it is.
    const { Id = '', name } = this.getNavigationParams().teamData;
    const link = await tryShortLink(ATTEMPTS, {
      identifier: 'shareLeagueLink',
      title: 'Mein Team',
      description: 'Joine mein Team',
      feature: 'share',
      params: { teamId: Id, teamName: name },
    });
    try {
      // Browsers that cannot share copy the text.
      if ((await share.text('Komm in mein Team', `Mein Team\n${link}`)) === 'copied')
        this.notice.current?.show('LINK_COPIED');
    } catch (error) {
      // A rejected share is logged and goes no further, so the member sees no error message for
      // it.
      Logger.logEvent('error_sharing_team_invite', { error: messageOf(error) });
    }
  };

  render() {
    const { colorCode } = this.color;
    return (
      <View style={styles.screen}>
        <StatusBar style="auto" />
        <ScrollView contentContainerStyle={styles.content}>
          <Text role="heading" aria-level={1} style={styles.title}>
            {translate('INVITE_FRIENDS')}
          </Text>
          <TeamedUp color={colorCode} viewBox="60 45 280 205" style={styles.picture} />
          <Text style={styles.text}>{translate('SHARE_CODE_DESC_TEXT')}</Text>
          <CodeBox
            code={this.getNavigationParams().teamData.shortIdentifier}
            color={colorCode}
            copy={this.copyToClipboard}
          />
          <Text style={styles.text}>{translate('SHARE_BUTTON_DESC_TEXT')}</Text>
          <View style={styles.buttons}>
            <TextButton
              icon={<AwesomeIcon name="share-alt" style={styles.shareIcon} />}
              text={translate('INVITE_LINK')}
              color={this.color}
              onPress={this.shareTeam}
            />
            <TextButton
              outlined
              text={translate('BACK')}
              color={this.color}
              onPress={() => this.props.navigation.goBack()}
            />
          </View>
        </ScrollView>
        <CopiedNotice ref={this.notice} />
      </View>
    );
  }
}

/**
 * The wrapper supplies the userState that the color field needs while the screen is being
 * constructed.
 */
export const TeamsInvite = withUseUser(TeamsInviteScreen);

const { PADDING } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * These are set after the class is defined, which works because only render reads them. The
 * picture keeps about the proportions of its viewBox: 0.7 * 205 / 280 is 0.5125, close to 0.51.
 * The automatic top margin pushes the buttons to the bottom when the content is shorter than the
 * screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  content: { flexGrow: 1, alignItems: 'center', gap: PADDING, padding: 1.5 * PADDING, paddingTop: 2.5 * PADDING },
  title: { fontFamily: FONT_TITLE, fontSize: 24, lineHeight: 32, textAlign: 'center' },
  picture: { width: ofWidth(0.7), height: ofWidth(0.51) },
  text: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: 'auto' },
  shareIcon: { color: '#fff', fontSize: 18 },
});
