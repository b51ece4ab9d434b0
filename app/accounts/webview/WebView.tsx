import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';
import { events, LISTENER_EVENTS } from '../../core/events';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import type { ScreenProps } from '../../navigation/routes';
import { links } from '../../platform/links';
import { WebPage } from '../../platform/WebPage';
import { withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { spokenName } from '../../ui/spokenNames';
import { TitledPage } from '../../ui/TitledPage';

type Props = ScreenProps<'WebView'> & { useUser: { color: ColorPair } };
type State = { loading: boolean };

/** A page of the web inside the app */
class WebViewScreen extends PromiseComponent<Props, State> {
  state: State = { loading: true };

  componentDidMount() {
    events.on(LISTENER_EVENTS.CLOSE_WEBVIEW, this.close);
  }
  componentWillUnmount() {
    events.off(LISTENER_EVENTS.CLOSE_WEBVIEW, this.close);
  }

  close = () => this.props.navigation.goBack();
  openInBrowser = () => links.open(this.getNavigationParams().href);
  private endLoading = () => this.promisedSetState({ loading: false });

  render() {
    const { color } = this.props.useUser;
    return (
      <TitledPage
        color={color}
        showCloseIcon
        closeAction={this.close}
        rightAwesomeIcon={Platform.OS === 'ios' ? 'safari' : 'chrome'}
        rightIconPressed={this.openInBrowser}
      >
        <View style={styles.page}>
          <WebPage href={this.getNavigationParams().href} onLoad={this.endLoading} onError={this.endLoading} />
          {this.state.loading && <ActivityIndicator size="large" color="#000000" style={styles.spinner} />}
        </View>
        {/* Many sites forbid browsers to show them inside another page. */}
        {Platform.OS === 'web' && (
          <ButtonBottom
            text={spokenName('openInBrowser')}
            color1={color.colorCode}
            color2={color.colorCode2}
            buttonPressed={this.openInBrowser}
          />
        )}
      </TitledPage>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  spinner: { position: 'absolute', top: SharedConstants.PADDING, right: SharedConstants.PADDING },
});

/** Newcomers read the terms in it, without a colour of their own. */
export const WebView = withUseUser(WebViewScreen, ({ state }) => ({
  color: state.user.settings?.color ?? SharedConstants.COLOR[0],
}));
