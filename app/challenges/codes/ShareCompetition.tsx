import { createRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { CodeBox } from '../../ui/CodeBox';
import { CopiedNotice } from '../../ui/CopiedNotice';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';

type Props = ScreenProps<'ShareCompetition'> & { userState: { color: ColorPair } };

/** Gives members the code that lets others into their challenge. */
class ShareCompetitionScreen extends PromiseComponent<Props> {
  notice = createRef<CopiedNotice>();

  componentDidMount() {
    Logger.logEvent('team_invite_page_opened');
  }

  copyToClipboard = () => {
    Logger.logEvent('copied_team_invite_code');
    return this.notice.current?.copy(this.getNavigationParams().shortIdentifier);
  };

  render() {
    const { navigation, userState } = this.props;
    return (
      <TitledPage
        title={translate('SHARE_COMPETITION_TITLE')}
        color={userState.color}
        showBackIcon
        navigation={navigation}
      >
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.text}>{translate('SHARE_COMPETITION_TEXT')}</Text>
          <CodeBox
            code={this.getNavigationParams().shortIdentifier}
            color={userState.color.colorCode}
            copy={this.copyToClipboard}
          />
          <Text style={styles.text}>{translate('SHARE_COMPETITION_DESC')}</Text>
        </ScrollView>
        <CopiedNotice ref={this.notice} />
      </TitledPage>
    );
  }
}

export const ShareCompetition = withUseUser(ShareCompetitionScreen, (user) => ({ color: user.getColor() }));

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 1.5 * PADDING, padding: 1.5 * PADDING },
  text: { maxWidth: 480, fontSize: 15, lineHeight: 23, textAlign: 'center' },
});
