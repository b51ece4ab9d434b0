/*
 * Shows the address from the navigation parameters inside the app, with a spinner until it has
 * loaded. A failure replaces the page with a message and a button to try again. The member can
 * close it or move to the browser, and an event from elsewhere in the app can close it too.
 */
import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';
import { events, LISTENER_EVENTS } from '../../core/events';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { links } from '../../platform/links';
import { WebPage } from '../../platform/WebPage';
import { withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { TitledPage } from '../../ui/TitledPage';

type Props = ScreenProps<'WebView'> & { userState: { color: ColorPair } };
/**
 * The flags make three situations: loading, shown and failed. Both are never true together,
 * because whatever sets one to true sets the other to false.
 */
type State = { loading: boolean; hasFailed: boolean };

/** A page of the web inside the app */
class WebViewScreen extends PromiseComponent<Props, State> {
  state: State = { loading: true, hasFailed: false };

  componentDidMount() {
    // The same function has to be given to on and off, which is why close is a field and not
    // written inline. Otherwise the listener would outlive the screen.
    events.on(LISTENER_EVENTS.CLOSE_WEBVIEW, this.close);
  }
  componentWillUnmount() {
    events.off(LISTENER_EVENTS.CLOSE_WEBVIEW, this.close);
  }

  close = () => this.props.navigation.goBack();
  openInBrowser = () => links.open(this.getNavigationParams().href);
  private endLoading = () => this.promisedSetState({ loading: false });
  /**
   * Setting hasFailed takes the WebPage out of the tree.
   */
  private fail = () => this.promisedSetState({ loading: false, hasFailed: true });
  /**
   * Clearing hasFailed mounts a new WebPage with the same href, and that is what loads it again:
   * no reload is called on the old one.
   */
  private reload = () => this.promisedSetState({ loading: true, hasFailed: false });

  render() {
    const { color } = this.props.userState;
    const { loading, hasFailed } = this.state;
    const { href, forgets } = this.getNavigationParams();
    return (
      <TitledPage
        color={color}
        showCloseIcon
        closeAction={this.close}
        rightAwesomeIcon={Platform.OS === 'ios' ? 'safari' : 'chrome'}
        rightIconPressed={this.openInBrowser}
      >
        {hasFailed ? (
          <View style={styles.failure}>
            <Text style={styles.reason}>{translate('ERROR_LOADING_PAGE')}</Text>
            <TextButton text={translate('RELOAD')} color={color} onPress={this.reload} />
          </View>
        ) : (
          <View style={styles.page}>
            <WebPage href={href} forgets={forgets} onLoad={this.endLoading} onError={this.fail} />
            {loading && <ActivityIndicator size="large" color="#000000" style={styles.spinner} />}
          </View>
        )}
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

/**
 * The spinner lies over the corner of the page and takes no room from it, so the page doesn't jump
 * when loading ends.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  failure: { flex: 1, justifyContent: 'center', gap: 24, padding: 24 },
  reason: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
  spinner: { position: 'absolute', top: SharedConstants.PADDING, right: SharedConstants.PADDING },
});

/**
 * The screen sees nothing of the user but the colour, so anything more it needs must be added here
 * and in Props. As getColor is taken out and called by itself, it has to work without its object.
 */
export const WebView = withUseUser(WebViewScreen, ({ getColor }) => ({ color: getColor() }));
