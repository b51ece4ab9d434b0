/*
 * Shows one ready-made workout as a card and starts it when pressed. The list holds only a link
 * with a summary, so a press first loads the whole workout by its id through the store, and then
 * logs the start and opens the training screen. A workout that can't be found and a load that
 * fails are each logged and told to the user, and neither opens the screen.
 */
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import type { OwnWorkoutLink } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import type { ApplicationStore } from '../../state/ApplicationStore';
import { Button } from '../../ui/Button';
import { SystemAlert } from '../../ui/SystemAlert';
import { tellFailure } from '../../ui/tellFailure';
import { OwnWorkoutSummary } from '../OwnWorkoutSummary';

type Props = {
  workout: OwnWorkoutLink;
  color: string;
  store: ApplicationStore;
  /** The kind of workouts that the list shows */
  type: string;
  image?: ImageSourcePropType;
  navigation: Pick<ScreenNavigation, 'navigate'>;
};

export function TemplateWorkoutListElement({ workout, color, store, type, image, navigation }: Props) {
  const { id, averages } = workout;

  const startWorkout = async () => {
    try {
      // Awaited inside the `try`, so that a rejected load ends in the `catch` below. An empty
      // result is no error and gets its own branch.
      const template = await store.getOwnWorkoutServiceInstance().loadOwnWorkout(id);
      if (!template) {
        Logger.logEvent(`error_start_${type}_workout`, { error: 'Deleted', workoutId: id });
        return SystemAlert.alert(translate('ERROR'), translate('ERROR_LOADING_WORKOUT_DETAILS'));
      }
      Logger.logEvent(`start_${type}_workout`, { workoutId: id });
      // For other types this is `false`, and spreading `false` adds no parameters.
      const snack = type === 'movementSnacks' && { image, movementSnack: true };
      // `averages` stands after the template, so the value from the list's link replaces whatever
      // the loaded workout has under that name.
      navigation.navigate('StartBodyweightTraining', { workout: { ...template, averages }, ...snack });
    } catch (error) {
      Logger.logEvent(`error_start_${type}_workout`, { error: messageOf(error), workoutId: id });
      tellFailure(error);
    }
  };

  return (
    <Button color={press} style={styles.card} onPress={startWorkout}>
      <OwnWorkoutSummary workout={workout} color={color} leastRating={2} />
    </Button>
  );
}

const press = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: PADDING,
    marginBottom: 8,
    paddingHorizontal: PADDING,
    paddingVertical: 12,
    borderRadius: BORDER_RADIUS,
  },
});
