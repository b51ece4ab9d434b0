/*
 * Shows a workout recorded by GPS, with its map and split times on one page and the photo on
 * another. Two loads start on mounting and don't wait for each other: the picture, and the
 * recorded run, which is parsed, trimmed and stored with the region around it. Both write to the
 * same state, each to its own fields, and renderTrack chooses between spinner, note and map from
 * there.
 */
import { StyleSheet } from 'react-native';
import type { UserSettings } from '../../../common/records';
import { trimRun } from '../../activities/altitude/RunningHelper';
import { SplitTimesTable } from '../../activities/gps/SplitTimesTable';
import { trackLines } from '../../activities/gps/trackLines';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { type SportIcon, sportIcons } from '../../core/sportIcons';
import { translate, translateStored } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { TrackMap } from '../../platform/TrackMap';
import type { MapRegion } from '../../platform/TrackMap.types';
import type { EnduranceDetails } from '../../state/model/workouts';
import { withUseUser } from '../../state/UserContext';
import { Loading } from '../../ui/Loading';
import { ofUsableHeight } from '../../ui/screenSize';
import { spokenName } from '../../ui/spokenNames';
import { DoneRunningResults } from '../results/DoneRunningResults';
import { DoneWorkoutPage } from './DoneWorkoutPage';
import { Pages } from './Pages';
import { findPicture, type PictureState, UNKNOWN_PICTURE } from './pictureState';
import { regionAround, splitsOf } from './track';
import { PageNote, WorkoutPicture } from './WorkoutPicture';

type Props = ScreenProps<'DoneRunningWorkout'> & { userState: { settings: UserSettings; color: ColorPair } };

/**
 * Holds the picture's fields flat, so the whole state can be spread into WorkoutPicture.
 */
type State = PictureState & {
  loading: boolean;
  errorLoading: boolean;
  /** Where the member went, and the part of the map that shows it */
  details?: EnduranceDetails;
  region?: MapRegion;
};

/**
 * Names that aren't listed get the running icon in render, which is why a lookup may be undefined.
 */
const icons: Partial<Record<string, SportIcon>> = { FREE_RIDE: 'biking', FREE_SKATE: 'skating', FREE_HIKE: 'hiking' };

/** A workout that was recorded by GPS: the way, its ups and downs, and each kilometre */
class DoneRunningWorkoutScreen extends PromiseComponent<Props, State> {
  state: State = { ...UNKNOWN_PICTURE, loading: true, errorLoading: false };
  private readonly workout = this.getNavigationParams().workout;

  componentDidMount() {
    Logger.logEvent('done_tracking_page_loaded');
    findPicture(this.workout).then((picture) => this.promisedSetState(picture));
    // Needs no await: loadData turns a failed download into state by itself.
    this.loadData();
  }

  async loadData() {
    try {
      const text = await new FirebaseStorageService().downloadWorkoutDetails(this.workout.Id ?? '');
      // Trimmed before anything else uses it, so region, map lines and split times all rest on the
      // same tracks.
      const details = trimRun<EnduranceDetails>(JSON.parse(text));
      // Set together, so that once loading is false after a success, the details and their region
      // are there too.
      await this.promisedSetState({ details, region: regionAround(details.tracks), loading: false });
    } catch (error) {
      Logger.logEvent('error_loading_data_donerunningworkout', { error: messageOf(error) });
      // details stays undefined here, and renderTrack recognises the failure by that.
      await this.promisedSetState({ loading: false, errorLoading: true });
    }
  }

  /**
   * Asks for details and not for errorLoading, which also assures the compiler that they exist
   * further down. The distance format goes both into computing the rows and into the table, so the
   * two must be given the same one.
   */
  renderTrack() {
    const { loading, details, region } = this.state;
    const { settings, color } = this.props.userState;
    if (loading) return <Loading visible />;
    if (!details) return <PageNote text={translate('ERROR_LOADING_WORKOUT_DETAILS')} />;
    return (
      <>
        <TrackMap style={styles.map} region={region} lines={trackLines(details.tracks, color.colorCode2)} />
        <SplitTimesTable
          tracks={details.tracks}
          rows={splitsOf(details, settings.distanceFormat)}
          distanceFormat={settings.distanceFormat}
        />
      </>
    );
  }

  /**
   * The header and its results come from the workout record alone, so they are visible while the
   * track is loading and also when that fails.
   */
  render() {
    const { workout } = this;
    const { navigation, userState } = this.props;
    const { settings, color } = userState;
    return (
      <DoneWorkoutPage
        title="WORKOUT_DETAILS"
        workout={workout}
        name={translateStored(workout.name)}
        color={color}
        navigation={navigation}
        canShare
        icon={sportIcons[icons[workout.name] ?? 'running'].light}
        isSquare
        results={<DoneRunningResults workout={workout} distanceFormat={settings.distanceFormat} />}
      >
        <Pages
          color={color.colorCode}
          pages={[
            { name: translate('WORKOUT_DETAILS'), content: this.renderTrack() },
            { name: spokenName('photo'), content: <WorkoutPicture {...this.state} /> },
          ]}
        />
      </DoneWorkoutPage>
    );
  }
}

/**
 * Passes on only the settings and the colour, which arrive as userState.
 */
export const DoneRunningWorkout = withUseUser(DoneRunningWorkoutScreen, (user) => ({
  settings: user.state.user.settings,
  color: user.getColor(),
}));

/**
 * The map gets a fixed share of the usable height, 240 of 800 for example, and the split times
 * follow below it.
 */
const styles = StyleSheet.create({ map: { height: ofUsableHeight(0.3) } });
