/*
 * Lists links on a subject below a picture, with title, description, picture and links taken from
 * the navigation parameters. PicturePage supplies the scroll properties, and the list spreads them
 * so that the header follows it. A pressed UrlListElement calls back to openUrl, which adds this
 * screen's navigation and leaves the opening to openAddress.
 */
import { Animated, StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { openAddress } from '../navigation/openAddress';
import type { ScreenProps } from '../navigation/routes';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { type HeaderMotion, PICTURE_HEIGHT, PicturePage } from '../ui/PicturePage';
import { Text } from '../ui/Text';
import { UrlListElement } from './UrlListElement';

type Props = ScreenProps<'Urls'> & { userState: Pick<UserContextValue, 'getColor'> };

/**
 * Pulling down by half of PICTURE_HEIGHT gives a scale of 2, which about the centre adds half the
 * height at the lower end, so the picture's edge keeps up with the list. Scrolling up, the picture
 * lags: it needs 320 points to move by its own height.
 */
const motion: HeaderMotion = {
  picture: {
    shift: { offsets: [0, 320], values: [0, -PICTURE_HEIGHT] },
    scale: { offsets: [-PICTURE_HEIGHT, 0], values: [3, 1] },
  },
  title: { offsets: [-200, 0, 200], values: [200, 0, -200], fontSize: 26, bottom: 250 },
  bar: { offsets: [0, 160, 180], values: [0, 0, 1] },
};

/** Pages and mail addresses on a subject */
class UrlsScreen extends PromiseComponent<Props> {
  componentDidMount() {
    Logger.logEvent('urls_called');
  }

  /**
   * An arrow function, so it keeps its instance when the rows call it, and stays the same function
   * between renders.
   */
  openUrl = (address: string, externalLink?: boolean) => openAddress(this.props.navigation, address, externalLink);

  render() {
    const { navigation, userState } = this.props;
    const { title, description, image, urls } = this.getNavigationParams();
    // Rows are keyed by position, so two links with equal contents don't clash. The description is
    // the list's header and scrolls away with it.
    return (
      <PicturePage title={title} image={image} color={userState.getColor()} motion={motion} goBack={navigation.goBack}>
        {(scrolling) => (
          <Animated.FlatList
            data={urls}
            keyExtractor={(_item, place) => `${place}`}
            renderItem={({ item }) => <UrlListElement data={item} openUrl={this.openUrl} />}
            ListHeaderComponent={<Text style={styles.description}>{description}</Text>}
            windowSize={20}
            {...scrolling}
            contentContainerStyle={styles.content}
          />
        )}
      </PicturePage>
    );
  }
}

const { PADDING } = SharedConstants;
/**
 * The top padding equals the picture's height, so at rest the description begins just below the
 * picture.
 */
const styles = StyleSheet.create({
  content: { paddingTop: PICTURE_HEIGHT, paddingBottom: PlatformConstants.BOTTOM_PADDING + PADDING },
  description: { margin: PADDING, color: colors.fontColorOpac, fontSize: 14, lineHeight: 20 },
});

export const Urls = withUseUser(UrlsScreen, ({ getColor }) => ({ getColor }));
