/*
 * Lists ready-made workouts of one kind below a picture, with a control that changes their order.
 * The navigation parameters choose the kind and may bring a title, a picture and the user whose
 * workouts are meant. On mounting, the screen checks the network, fetches through the user state,
 * and stores the sorted result; loading counts as finished afterwards, even if fetching failed.
 * Starting a workout is left to the rows, which get the store, type and picture for it.
 */
import { ActivityIndicator, type ImageSourcePropType, StyleSheet } from 'react-native';
import type { OwnWorkoutLink } from '../../../common/records';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { network } from '../../platform/network';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { PictureList } from '../../ui/PictureList';
import { Text } from '../../ui/Text';
import { tellFailure } from '../../ui/tellFailure';
import { nextSort, type Sort, sorted, sorts } from './sorts';
import { TemplateWorkoutListElement } from './TemplateWorkoutListElement';

type Props = ScreenProps<'TemplateWorkouts'> & {
  userState: Pick<
    UserContextValue,
    'getColor' | 'getWorkoutTemplates' | 'getSignatureWorkoutsTemplate' | 'fetchMovementSnacks'
  >;
};
type State = { workouts: OwnWorkoutLink[]; sort: Sort; isLoading: boolean; noConnection: boolean };

/**
 * Kinds with a fixed title. Where an entry has no picture, the one from the navigation parameters
 * is used. A kind without an entry, such as `movementSnacks`, takes both title and picture from
 * there.
 */
const heads: Record<string, { title: TranslationKey; image?: ImageSourcePropType } | undefined> = {
  predefined: { title: 'PREDEFINED_WORKOUTS', image: require('../../assets/img/training/predefined.jpg') },
  challenge: { title: 'CHALLENGE_WORKOUTS', image: require('../../assets/img/training/challenge.jpg') },
  child: { title: 'CHILD_WORKOUTS', image: require('../../assets/img/training/tech-hard.jpg') },
  signature: { title: 'SIGNATURE_WORKOUTS' },
};

/** Ready-made workouts of one kind */
class TemplateWorkoutsScreen extends PromiseComponent<Props, State> {
  /**
   * Read once when the screen is created, so a later change of colour doesn't reach a screen that
   * is already open.
   */
  private color = this.props.userState.getColor();

  state: State = { workouts: [], sort: 'NAME', isLoading: true, noConnection: false };

  async componentDidMount() {
    Logger.logEvent(`${this.getNavigationParams().type}_workouts_called`);
    const { isConnected } = await network.current();
    // Loading goes on without a network, because signature workouts may already be held by the
    // user state. The pop-up doesn't wait for that.
    if (!isConnected) await this.promisedSetState({ isLoading: false, noConnection: true });
    // Offline, the pop-up has already told the user, so a failure is only logged. Either handler
    // catches it, and so the next line is reached and the spinner ends.
    await this.reloadWorkouts().catch(isConnected ? tellFailure : Logger.logError);
    await this.promisedSetState({ isLoading: false });
  }

  /**
   * Gives either a finished list or a promise of one; the caller awaits both alike.
   */
  private fetchWorkouts() {
    const { userState } = this.props;
    const { type, templateSourceUserId } = this.getNavigationParams();
    const known = type === 'signature' ? userState.getSignatureWorkoutsTemplate() : [];
    // The training tab asks for them once, and there may have been no network yet.
    if (known.length) return known;
    // A given user outranks the type. Movement snacks and signature workouts come this way, while
    // the predefined, challenge and child tiles name no user and go on to the last line.
    if (templateSourceUserId) return userState.fetchMovementSnacks(templateSourceUserId);
    return userState.getWorkoutTemplates(type);
  }

  private async reloadWorkouts() {
    // Sorting by name first settles ties for any other order: two workouts with a duration of 20
    // then stand alphabetically among themselves.
    const workouts = sorted(await this.fetchWorkouts(), 'NAME');
    // Whoever has chosen another order by now finds it.
    await this.promisedSetState({ workouts: sorted(workouts, this.state.sort) });
  }

  /**
   * Sorts the list as it stands, so ties keep the previous order: after DURATION, workouts of
   * equal difficulty remain ordered by duration. It is an arrow function because it is handed on
   * as a callback and needs `this`.
   */
  private reSort = () => {
    const sort = nextSort(this.state.sort);
    return this.promisedSetState({ sort, workouts: sorted(this.state.workouts, sort) });
  };

  render() {
    const { navigation, screenProps } = this.props;
    const { type, title = '', image } = this.getNavigationParams();
    const { workouts, sort, isLoading, noConnection } = this.state;
    const head = heads[type];
    return (
      <>
        <PictureList
          title={head ? translate(head.title) : title}
          image={head?.image ?? image}
          color={this.color}
          goBack={navigation.goBack}
          view={{
            awesomeIcon: sorts[sort].icon,
            label: translate('SORT_BY'),
            name: translate(sorts[sort].text),
            next: this.reSort,
          }}
          data={workouts}
          renderItem={(workout) => (
            <TemplateWorkoutListElement
              workout={workout}
              color={this.color.colorCode}
              store={screenProps.store}
              type={type}
              image={image}
              navigation={navigation}
            />
          )}
          empty={
            isLoading ? (
              <ActivityIndicator color={this.color.colorCode} style={styles.empty} />
            ) : (
              <Text style={styles.empty}>{translate('NO_WORKOUTS_BECAUSE_NO_CONNECTION')}</Text>
            )
          }
        />
        <MessagePopUp
          visible={noConnection}
          color={this.color}
          title={translate('NO_CONNECTION')}
          text={translate('NO_CONNECTION_INFO_TEMPLATE_WORKOUTS')}
          close={() => this.promisedSetState({ noConnection: false })}
          cancelable
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  empty: {
    marginTop: 80,
    marginHorizontal: 2 * SharedConstants.PADDING,
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
});

/**
 * Only the functions picked here reach the screen, so a further one has to be added both here and
 * in `Props`. They are taken off the user state and must work without being called on it.
 */
export const TemplateWorkouts = withUseUser(
  TemplateWorkoutsScreen,
  ({ getColor, getWorkoutTemplates, getSignatureWorkoutsTemplate, fetchMovementSnacks }) => ({
    getColor,
    getWorkoutTemplates,
    getSignatureWorkoutsTemplate,
    fetchMovementSnacks,
  }),
);
