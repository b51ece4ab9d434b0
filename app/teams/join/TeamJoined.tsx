import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { TeamedUp } from '../../ui/illustrations/TeamedUp';
import { screenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';

/** Welcomes whoever has followed a link into a team. */
class TeamJoinedScreen extends PromiseComponent<ScreenProps<'TeamJoined'> & WithUser> {
  componentDidMount() {
    Logger.logEvent('team_joined_page_opened');
  }

  render() {
    const { useUser, navigation } = this.props;
    const color = useUser.getColor();
    const { teamname } = this.getNavigationParams();
    return (
      <ScrollView style={styles.screen} contentContainerStyle={styles.page}>
        <Text role="heading" aria-level={1} style={styles.title}>
          {translate('JOINED_TEAM')}
        </Text>
        <TeamedUp color={color.colorCode} viewBox="60 45 280 205" style={styles.picture} />
        <Text style={styles.text}>{translate('JOINED_TEAM_DESC', { teamname })}</Text>
        <View style={styles.button}>
          <TextButton text={translate('OK')} color={color} onPress={() => navigation.goBack()} />
        </View>
      </ScrollView>
    );
  }
}

export const TeamJoined = withUseUser(TeamJoinedScreen);

const { width } = screenSize;
const { PADDING } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  page: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 1.5 * PADDING,
    padding: 1.5 * PADDING,
    paddingTop: 72,
  },
  title: { fontFamily: FONT_TITLE, fontSize: 26, lineHeight: 34, textAlign: 'center' },
  picture: { width: 0.7 * width, height: 0.51 * width },
  text: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 'auto' },
});
