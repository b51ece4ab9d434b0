import { StatusBar } from 'expo-status-bar';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import type { ScreenProps } from '../navigation/routes';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { followScroll } from '../ui/motion';
import { type HeaderMotion, PictureHeader, PictureHeaderBar } from './PictureHeader';
import { TrainingTabContent } from './TrainingTabContent';

type Props = ScreenProps<'MoreActivities'> & { useUser: Pick<UserContextValue, 'getColor'> };

const { HEADER_HEIGHT } = PlatformConstants;
const motion: HeaderMotion = {
  picture: {
    shift: { offsets: [0, 200], values: [0, -240] },
    scale: { offsets: [-140, 0], values: [1.5, 1] },
  },
  title: { offsets: [-140, 0, 200], values: [140, 0, -200], fontSize: 24, lineHeight: 24, bottom: 215 },
  bar: { offsets: [0, 120 - HEADER_HEIGHT, 140 - HEADER_HEIGHT], values: [0, 0, 1] },
};

/** A group of tiles of the training tab, on a page of its own */
class MoreActivitiesScreen extends PromiseComponent<Props> {
  private readonly scroll = new Animated.Value(0);
  private readonly scrolling = followScroll(this.scroll);

  render() {
    const { navigation, useUser } = this.props;
    const { title, image, trainingTabStructure } = this.getNavigationParams();
    const header = {
      title,
      image,
      color: useUser.getColor(),
      scroll: this.scroll,
      motion,
    };
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <PictureHeader {...header} />
        <Animated.ScrollView {...this.scrolling} contentContainerStyle={styles.content}>
          <TrainingTabContent navigation={navigation} trainingTabStructure={trainingTabStructure} />
        </Animated.ScrollView>
        <PictureHeaderBar {...header} goBack={navigation.goBack} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.background },
  content: { paddingTop: 220, paddingBottom: SharedConstants.PADDING },
});

export const MoreActivities = withUseUser(MoreActivitiesScreen, ({ getColor }) => ({ getColor }));
