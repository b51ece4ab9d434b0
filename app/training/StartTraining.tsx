/*
 * Shows the training tab: the competition's tiles in a scroll view, with a header that follows the
 * scrolling and a sync progress bar. One scroll value links the parts: the scroll view feeds it
 * and TabHeader reads it. The tile structure and the header's design come from the competition
 * state, the colour from the user state.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';
import type { ScreenProps } from '../navigation/routes';
import { followScroll } from '../ui/motion';
import { StatusBar } from '../ui/StatusBar';
import { SyncProgressBar } from '../ui/SyncProgressBar';
import { TabHeader, tabHeaderHeight } from '../ui/TabHeader';
import { TrainingTabContent } from './TrainingTabContent';
import { type StartTrainingTools, withStartTrainingHoc } from './withStartTrainingHoc';

type Props = ScreenProps<'StartTraining'> & StartTrainingTools;

/** Everything that one can do and record */
class StartTrainingScreen extends PromiseComponent<Props> {
  /**
   * Kept on the instance, so the position survives new renders.
   */
  private readonly scroll = new Animated.Value(0);
  /**
   * Field initializers run from top to bottom, so this one has to stay below the value it reads.
   */
  private readonly scrolling = followScroll(this.scroll);

  render() {
    const { navigation, userState, competitionState } = this.props;
    const { customAppDesign, trainingTabStructure } = competitionState;
    const color = userState.getColor();
    // The top padding and TabHeader get the same design, so the room left free matches the header.
    // The header is rendered after the scroll view and so lies over it.
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <Animated.ScrollView
          {...this.scrolling}
          contentContainerStyle={{
            paddingTop: tabHeaderHeight(customAppDesign),
            paddingBottom: SharedConstants.PADDING,
          }}
        >
          <TrainingTabContent navigation={navigation} trainingTabStructure={trainingTabStructure} />
        </Animated.ScrollView>
        <TabHeader
          title={translate('TABS_TRAINING')}
          scroll={this.scroll}
          colorCode={color.colorCode}
          design={customAppDesign}
        />
        <SyncProgressBar color={color} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.background } });

/**
 * The wrapper supplies the user and competition state that the class reads from its props.
 */
export const StartTraining = withStartTrainingHoc(StartTrainingScreen);
