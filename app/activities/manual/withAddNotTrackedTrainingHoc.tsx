import { isToday } from 'date-fns/isToday';
import { subDays } from 'date-fns/subDays';
import type { ComponentType } from 'react';
import { Keyboard } from 'react-native';
import type { SportsListEntry, WorkoutRecord } from '../../../common/records';
import { dateOfSaving } from '../../core/dateOfSaving';
import { generalFailure } from '../../core/generalFailure';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { goHomeWithWorkout } from '../../navigation/goHomeWithWorkout';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { saveWorkout } from '../../state/saveWorkout';
import { type WithUser, withUseUser } from '../../state/UserContext';
import type { PicturePicking } from '../../ui/pictures/PicturePickers';
import { candidateOf, type ManualEntry, pointsOf, problemOf } from './manualEntry';
import { DEFAULT_SPORT, labelOf, offeredSports, recentSports, STEPS_NAME, sortedByLabel, typeOfSport } from './sports';

const NOTHING_SPECIAL = { customPoints: 0, customPointsPerMinute: 0, customPointsPerKm: 0 };

const startState = {
  ...NOTHING_SPECIAL,
  trainingsType: -1,
  workoutName: '',
  /** What the sport field shows: the name of a sport of the app, or the label of a challenge's own */
  activeDropDownOption: '',
  /** Names, the newest first */
  recentTrainingTypes: [] as string[],
  distance: '',
  count: '',
  altitude: '',
  duration: '',
  picturePath: '',
  chooseWorkoutVisible: false,
  datetimePickerVisible: false,
  picking: undefined as PicturePicking,
  loading: false,
  showPopUp: false,
  popUpMsg: '',
};
type State = typeof startState & ManualEntry;

const lastFullDay = (date: Date) => (isToday(date) ? subDays(date, 1) : date);

type ContainerProps = ScreenProps<'AddNotTrackedTraining'> &
  WithUser & { competitionState: Pick<CompetitionContextValue, 'showMissedCompetitions'> };

export type AddNotTrackedTrainingProps = ContainerProps & {
  hocState: State;
  hocSportsList?: SportsListEntry[];
  hocSetChooseWorkoutVisible(isVisible: boolean): Promise<void>;
  hocSetWorkoutNameAndType(name: string): Promise<void>;
  hocOnDropdownSelect(sport: SportsListEntry): Promise<void>;
  hocGetOrderedTrainingTypes(): string[];
  hocSetDatetimePicker(isVisible: boolean): Promise<void>;
  hocHandleDatetimePicked(date: Date): Promise<void>;
  hocSetDistance(text: string): void;
  hocSetCount(text: string): void;
  hocSetAltitude(text: string): void;
  hocSetDuration(text: string): void;
  hocSetPicking(picking: PicturePicking): void;
  hocSetPicturePath(address: string): Promise<void>;
  hocSetLoading(isLoading: boolean): Promise<void>;
  hocShowPopUpAndSetMsg(message: string): Promise<void>;
  hocHidePopUp(): Promise<void>;
  /** Tells whether the workout was saved. */
  hocSaveDoneWorkout(): Promise<boolean>;
};

/** A sport done without the app, or the steps of a past day: what is chosen and typed, and the way into the member's workouts */
export function withAddNotTrackedTrainingHoc(Screen: ComponentType<AddNotTrackedTrainingProps>) {
  class AddNotTrackedTrainingContainer extends PromiseComponent<ContainerProps, State> {
    /** What the member chose, also while steps show another day */
    private date = new Date();
    private hasPickedDate = false;
    state: State = { ...startState, date: this.date };
    private readonly params = this.getNavigationParams();
    private readonly sportsList = this.params.sportsList && sortedByLabel(this.params.sportsList);
    private isSaving = false;
    private readonly workoutId = this.props.userState.newWorkoutId();

    componentDidMount() {
      const [first] = this.sportsList ?? [];
      if (first) this.onDropdownSelect(first);
      else this.chooseFirstSport();
    }

    private chooseFirstSport() {
      const offered = this.getOrderedTrainingTypes();
      const recentTrainingTypes = offered[0] === STEPS_NAME ? [] : recentSports(offered, this.workouts());
      this.promisedSetState({ recentTrainingTypes });
      const usual = offered.includes(DEFAULT_SPORT) ? DEFAULT_SPORT : offered[0];
      const name = recentTrainingTypes[0] ?? usual;
      if (name) this.setWorkoutNameAndType(name);
    }

    private workouts = () => this.props.userState.workoutData(0);

    getOrderedTrainingTypes = () => offeredSports(this.params);

    setWorkoutNameAndType = (name: string) =>
      this.promisedSetState({
        ...NOTHING_SPECIAL,
        // The steps of today aren't all done yet.
        date: name === STEPS_NAME ? lastFullDay(this.date) : this.date,
        trainingsType: typeOfSport(name),
        workoutName: name,
        activeDropDownOption: name,
      });

    pickDate = (date: Date) => {
      this.date = date;
      this.hasPickedDate = true;
      return this.promisedSetState({ date, datetimePickerVisible: false });
    };

    onDropdownSelect = (sport: SportsListEntry) =>
      this.promisedSetState({
        chooseWorkoutVisible: false,
        trainingsType: sport.type,
        workoutName: sport.nameI18n.default,
        activeDropDownOption: labelOf(sport),
        customPoints: sport.points ?? 0,
        customPointsPerMinute: sport.pointsPerMinute ?? 0,
        customPointsPerKm: sport.pointsPerKm ?? 0,
      });

    saveDoneWorkout = async () => {
      Keyboard.dismiss();
      const { date, workoutName } = this.state;
      // Steps are those of the day that the form shows.
      const isAsShown = this.hasPickedDate || workoutName === STEPS_NAME;
      const entry = { ...this.state, date: isAsShown ? date : dateOfSaving(date) };
      const user = this.props.userState.getCurrentUser();
      const problem = problemOf(entry, user, this.params, this.workouts());
      if (problem) {
        await this.showPopUpAndSetMsg(problem);
        return false;
      }
      if (this.isSaving) return false;
      this.isSaving = true;
      let saved: WorkoutRecord;
      try {
        saved = await this.store(entry);
      } catch (error) {
        Logger.logError(error);
        this.isSaving = false;
        await this.showPopUpAndSetMsg(generalFailure());
        return false;
      }
      await this.leave(saved);
      return true;
    };

    private async store(entry: ManualEntry) {
      const { userState } = this.props;
      const user = userState.getCurrentUser();
      const { workoutId } = this;
      const built = userState.buildDoneOwnWorkout(candidateOf(entry, user, this.params), 0, { workoutId });
      const newWorkout = { ...built.newWorkout, points: pointsOf(entry, user, built.newWorkout.points) };
      await saveWorkout(userState, { ...built, newWorkout });
      return newWorkout;
    }

    /** The workout is saved, whatever happens here. */
    private async leave(saved: WorkoutRecord) {
      const { time, type } = saved;
      const duration = Math.round(new Date(time).getTime() / 1000);
      Logger.logEvent('individual_workout_completed', { duration, type });
      await goHomeWithWorkout(this.props, saved);
    }

    showPopUpAndSetMsg = (popUpMsg: string) => this.promisedSetState({ showPopUp: true, popUpMsg });

    private readonly operations = {
      hocSetChooseWorkoutVisible: (chooseWorkoutVisible: boolean) => this.promisedSetState({ chooseWorkoutVisible }),
      hocSetWorkoutNameAndType: this.setWorkoutNameAndType,
      hocOnDropdownSelect: this.onDropdownSelect,
      hocGetOrderedTrainingTypes: this.getOrderedTrainingTypes,
      hocSetDatetimePicker: (datetimePickerVisible: boolean) => this.promisedSetState({ datetimePickerVisible }),
      hocHandleDatetimePicked: this.pickDate,
      hocSetDistance: (distance: string) => this.setState({ distance }),
      hocSetCount: (count: string) => this.setState({ count }),
      hocSetAltitude: (altitude: string) => this.setState({ altitude }),
      hocSetDuration: (duration: string) => this.setState({ duration }),
      hocSetPicking: (picking: PicturePicking) => this.setState({ picking }),
      hocSetPicturePath: (picturePath: string) => this.promisedSetState({ picturePath }),
      hocSetLoading: (loading: boolean) => this.promisedSetState({ loading }),
      hocShowPopUpAndSetMsg: this.showPopUpAndSetMsg,
      hocHidePopUp: () => this.promisedSetState({ showPopUp: false }),
      hocSaveDoneWorkout: this.saveDoneWorkout,
    };

    render() {
      return <Screen {...this.props} {...this.operations} hocState={this.state} hocSportsList={this.sportsList} />;
    }
  }
  return withUseUser(
    withUseCompetition(AddNotTrackedTrainingContainer, ({ showMissedCompetitions }) => ({ showMissedCompetitions })),
  );
}
