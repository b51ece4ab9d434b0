/*
 * Shows a group of training tiles, taken from the navigation parameters, on a page with a picture.
 * PicturePage hands its scroll properties to the function given as its child; they are spread on
 * an Animated.ScrollView, so picture, title and bar can follow the list. TrainingTabContent draws
 * the tiles from the structure.
 */
import { Animated, StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import type { ScreenProps } from '../navigation/routes';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { type HeaderMotion, PicturePage } from '../ui/PicturePage';
import { TrainingTabContent } from './TrainingTabContent';

type Props = ScreenProps<'MoreActivities'> & { userState: Pick<UserContextValue, 'getColor'> };

const { HEADER_HEIGHT } = PlatformConstants;
/**
 * A scale of 1.5 about the centre adds 65 at either end of a picture 260 high, so a shift of 65
 * keeps the top edge still. The title moves point for point with the list, and the bar fades in
 * over 20 points.
 */
const motion: HeaderMotion = {
  picture: {
    // It grows downwards, below the title.
    shift: { offsets: [-140, 0, 200], values: [65, 0, -240] },
    scale: { offsets: [-140, 0], values: [1.5, 1] },
  },
  title: { offsets: [-140, 0, 200], values: [140, 0, -200], fontSize: 24, bottom: 215 },
  bar: { offsets: [0, 120 - HEADER_HEIGHT, 140 - HEADER_HEIGHT], values: [0, 0, 1] },
};

/** A group of tiles of the training tab, on a page of its own */
class MoreActivitiesScreen extends PromiseComponent<Props> {
  render() {
    const { navigation, userState } = this.props;
    const { title, image, trainingTabStructure } = this.getNavigationParams();
    return (
      <PicturePage title={title} image={image} color={userState.getColor()} motion={motion} goBack={navigation.goBack}>
        {(scrolling) => (
          <Animated.ScrollView {...scrolling} contentContainerStyle={styles.content}>
            <TrainingTabContent navigation={navigation} trainingTabStructure={trainingTabStructure} />
          </Animated.ScrollView>
        )}
      </PicturePage>
    );
  }
}

/**
 * The tiles start at 220, 5 below the title's bottom of 215.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 220, paddingBottom: SharedConstants.PADDING },
});

export const MoreActivities = withUseUser(MoreActivitiesScreen, ({ getColor }) => ({ getColor }));
