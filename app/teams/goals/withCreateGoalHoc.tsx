/*
 * Holds the state of the goal editor and hands it to the wrapped screen, together with the
 * operations that change it. `initialize` comes first: it records the team and decides between
 * editing the running goal and making a new one. From there the captain moves from the choice of a
 * plan to the fields, whose texts are kept exactly as typed. Saving checks the texts, converts
 * them and stores the goal through the team context. Mistakes and failures all end in the same
 * pop-up.
 */
import type { ComponentType } from 'react';
import type { TeamData } from '../../../common/records';
import { SERVER_TIME } from '../../backend/FirebaseConnector';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type WithTeam, withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { type EnduranceFamily, enduranceFamilies } from '../enduranceFamilies';
import { GOAL_CATEGORY_ID, type GoalCategoryId } from './GOAL_CATEGORY_ID';
import {
  allFamilies,
  entriesOf,
  type FamilySwitch,
  findMistake,
  type GoalEntries,
  type GoalUnits,
  getInt,
  noEntries,
  startEntries,
  targetsOf,
} from './goalEntries';

export const PAGE = { CHOOSE_A_PLAN: 0, SET_GOAL_DATA: 1 } as const;

/**
 * The entries lie flat in the state, which lets `this.state` be passed as `GoalEntries` to
 * `findMistake` and `targetsOf`.
 */
type CreateGoalState = GoalEntries & {
  page: (typeof PAGE)[keyof typeof PAGE];
  goalCategoryId: GoalCategoryId;
  /** When the goal ends */
  goalDate: number;
  /**
   * Same order as `enduranceFamilies`, since the screen and `disciplineToggle` address the sports
   * by position.
   */
  activeEnduranceSports: readonly FamilySwitch[];
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
  /** The pop-up asks whether to delete the goal. */
  deleteGoal: boolean;
  /** The team's goal was deleted since the editor opened. */
  hasDeleteGoal: boolean;
  loading: boolean;
  datetimePickerVisible: boolean;
};

/** Texts above the fields, by which each field says which one it is */
const pointsFields = {
  POINTS: 'generalPointsV2',
  ENDURANCE_POINTS: 'endurancePoints',
  STRENGTHENING_POINTS: 'strengtheningPoints',
} as const;
export type PointsLabel = keyof typeof pointsFields;
export type SportLabel = 'NUMBER_OF_REPS' | EnduranceFamily['target'];

type ContainerProps = ScreenProps<'CreateGoal'> & WithUser & WithTeam & WithCompetition;

export type CreateGoalProps = ContainerProps & {
  hocState: CreateGoalState;
  /**
   * Has to run before saving or deleting, which take the team's id and the goal's key from what it
   * records.
   */
  hocInitialize(teamData: TeamData, edit: boolean): Promise<void>;
  hocNext(category: GoalCategoryId): Promise<void>;
  /** False when nothing was stored; the pop-up then says why. */
  hocSaveTeamGoal(): Promise<boolean>;
  /**
   * `refresh` is called after the deletion has been stored, and not at all if that fails.
   */
  hocDeleteGoal(refresh: () => unknown): Promise<void>;
  hocBackToChooseAPlan(): Promise<void>;
  hocShowPopUp(): Promise<void>;
  hocHidePopUp(): Promise<void>;
  hocSetDeleteGoal(deleteGoal: boolean): Promise<void>;
  hocShowDateTimePicker(): Promise<void>;
  hocHideDateTimePicker(): Promise<void>;
  hocHandleDateTimePicked(time: number): Promise<void>;
  hocSetPoints(label: PointsLabel, text: string): Promise<void>;
  hocSetSpecialSportGoal(label: SportLabel, text: string): Promise<void>;
  hocDisciplineToggle(position: number): Promise<void>;
  hocGetInt(text: string): number;
};

/**
 * A function and not a constant, so that the proposed end date is counted from the moment of the
 * call.
 */
const planList = () => ({
  ...noEntries,
  page: PAGE.CHOOSE_A_PLAN,
  goalCategoryId: GOAL_CATEGORY_ID.GENERAL_GOAL,
  goalDate: Date.now() + SharedConstants.GOAL_END_VALUE,
});

/** The captain's work on a new goal or on the one that the team has */
export function withCreateGoalHoc(Screen: ComponentType<CreateGoalProps>) {
  class CreateGoalContainer extends PromiseComponent<ContainerProps, CreateGoalState> {
    state: CreateGoalState = {
      ...planList(),
      activeEnduranceSports: allFamilies,
      showPopUp: false,
      popUpTitle: '',
      popUpMsg: '',
      deleteGoal: false,
      hasDeleteGoal: false,
      loading: false,
      datetimePickerVisible: false,
    };
    /**
     * This and `edited` are plain fields, so assigning them doesn't render the screen again.
     */
    teamData?: TeamData;
    /** The goal to change; without one a new goal is made. */
    edited: TeamData['activeGoal'];

    /**
     * A competition with its own metric offers just the general goal, so the choice of a plan is
     * skipped for it.
     */
    hasMetric = () => Boolean(this.props.competitionState.specialMetricDetails.specialMetricFactor);
    /**
     * Read from the props at each use, so that a changed setting takes effect. Without a metric
     * the factor is 1 and points stay as typed.
     */
    units = (): GoalUnits => ({
      isMiles: this.props.userState.getDistanceFormat() === 'miles',
      metricFactor: this.props.competitionState.specialMetricDetails.specialMetricFactor?.default.factor ?? 1,
    });

    initialize = async (teamData: TeamData, edit: boolean) => {
      Logger.logEvent('create_goal_called');
      const { activeGoal } = teamData;
      this.teamData = teamData;
      // A goal that has already ended isn't edited, even when asked for; the captain then starts a
      // new one.
      this.edited = edit && activeGoal && activeGoal.endTime > Date.now() ? activeGoal : undefined;
      if (this.edited) {
        const { endTime, unacceptableEnduranceSports = [] } = this.edited;
        const { goalCategoryId, entries } = entriesOf(this.edited, this.units());
        // Goals store the sports that are switched off, and the editor needs the opposite. A goal
        // without such a list has all sports on.
        await this.promisedSetState({
          ...entries,
          goalCategoryId,
          page: PAGE.SET_GOAL_DATA,
          goalDate: endTime,
          activeEnduranceSports: allFamilies.map(({ id }) => ({
            id,
            enabled: !unacceptableEnduranceSports.includes(id),
          })),
        });
      } else if (this.hasMetric()) await this.next(GOAL_CATEGORY_ID.GENERAL_GOAL);
    };

    /**
     * Puts '0' into the fields of the chosen kind. The other entries must be blank by now, because
     * the goal's total adds up every entry, whatever the kind.
     */
    next = (goalCategoryId: GoalCategoryId) =>
      this.promisedSetState({
        ...this.state,
        ...startEntries(goalCategoryId),
        page: PAGE.SET_GOAL_DATA,
        goalCategoryId,
      });

    /**
     * Clears all entries and resets the end date. The sport switches stay as they are, and so does
     * `edited`: a goal saved afterwards still goes out under its key.
     */
    backToChooseAPlan = () => this.promisedSetState(planList());

    /**
     * Also drops the question about deleting and ends the loading state, so callers that fail
     * halfway needn't tidy up.
     */
    tell = (popUpTitle: string, popUpMsg: string) =>
      this.promisedSetState({ popUpTitle, popUpMsg, showPopUp: true, deleteGoal: false, loading: false });

    tellFailure = (error: unknown) => {
      Logger.logError(error);
      const { title, text } = describeFailure(error);
      return this.tell(title, text);
    };

    saveTeamGoal = async () => {
      const { goalCategoryId, activeEnduranceSports, goalDate } = this.state;
      // Comes before the conversion, which would turn an empty field into NaN.
      const mistake = findMistake(goalCategoryId, this.state);
      if (mistake) {
        await this.tell(translate('ERROR_INVALID_INPUT'), translate(mistake));
        return false;
      }
      // An edited goal keeps its start, while a new one begins at the server's time and not the
      // device's. Passing `edited` lets untouched targets keep their exact stored values.
      const goal = {
        ...targetsOf(goalCategoryId, this.state, activeEnduranceSports, this.units(), this.edited),
        startTime: this.edited?.startTime ?? SERVER_TIME,
        endTime: goalDate,
      };
      await this.promisedSetState({ loading: true });
      try {
        await this.storeGoal(goal);
      } catch (error) {
        // `tellFailure` resets `loading` too. The entries are left alone, so the captain can try
        // again.
        await this.tellFailure(error);
        return false;
      }
      Logger.logEvent('setting_goal_completed');
      await this.promisedSetState({ loading: false });
      return true;
    };

    /**
     * Used for saving and deleting alike. The key of the edited goal says which one is meant, and
     * null stands for a new goal.
     */
    storeGoal(goal: Parameters<WithTeam['teamState']['setNewGoal']>[0]) {
      return this.props.teamState.setNewGoal(goal, this.edited?.key ?? null, this.teamData?.Id ?? '');
    }

    deleteGoal = async (refresh: () => unknown) => {
      // The question closes first, so that a failure can open the pop-up again with its own text.
      await this.promisedSetState({ showPopUp: false, deleteGoal: false, loading: true });
      try {
        // An empty goal under the existing key is how a deletion is expressed.
        await this.storeGoal({});
      } catch (error) {
        return this.tellFailure(error);
      }
      // Otherwise the next goal saved here would take over the key and start time of the deleted
      // one.
      this.edited = undefined;
      refresh();
      await this.promisedSetState({ ...planList(), hasDeleteGoal: true, loading: false });
      if (this.hasMetric()) await this.next(GOAL_CATEGORY_ID.GENERAL_GOAL);
    };

    handleDateTimePicked = async (time: number) => {
      // The picker closes whether or not the date is accepted; a date in the past leaves the
      // previous `goalDate` in place.
      await this.hideDateTimePicker();
      if (time >= Date.now()) return this.promisedSetState({ goalDate: time });
      return this.tell(translate('ERROR_GOAL_DATE_PAST_TITLE'), translate('ERROR_GOAL_DATE_PAST_DESC'));
    };
    showDateTimePicker = () => this.promisedSetState({ datetimePickerVisible: true });
    hideDateTimePicker = () => this.promisedSetState({ datetimePickerVisible: false });

    showPopUp = () => this.promisedSetState({ showPopUp: true });
    hidePopUp = () => this.promisedSetState({ showPopUp: false });
    /**
     * Sets just the kind of pop-up. Opening it is a separate step through `showPopUp`.
     */
    setDeleteGoal = (deleteGoal: boolean) => this.promisedSetState({ deleteGoal });

    enter = (field: keyof GoalEntries, text: string) => this.promisedSetState({ ...this.state, [field]: text });
    setPoints = (label: PointsLabel, text: string) => this.enter(pointsFields[label], text);
    /**
     * Finds the family by its label and takes its entry, for example 'kmToRun'. 'NUMBER_OF_REPS'
     * belongs to no family and so reaches the fallback.
     */
    setSpecialSportGoal = (label: SportLabel, text: string) =>
      this.enter(enduranceFamilies.find(({ target }) => target === label)?.entry ?? 'numOfReps', text);

    /**
     * Copies the list and the changed item. The initial list is the shared `allFamilies`, so
     * changing it in place would carry over into editors opened later.
     */
    disciplineToggle = (position: number) =>
      this.promisedSetState({
        activeEnduranceSports: this.state.activeEnduranceSports.map((family, index) =>
          index === position ? { ...family, enabled: !family.enabled } : family,
        ),
      });

    render() {
      // The operations are arrow functions held by the instance, so they keep their `this` when
      // the screen calls them and stay the same between renders.
      const operations = {
        hocInitialize: this.initialize,
        hocNext: this.next,
        hocSaveTeamGoal: this.saveTeamGoal,
        hocDeleteGoal: this.deleteGoal,
        hocBackToChooseAPlan: this.backToChooseAPlan,
        hocShowPopUp: this.showPopUp,
        hocHidePopUp: this.hidePopUp,
        hocSetDeleteGoal: this.setDeleteGoal,
        hocShowDateTimePicker: this.showDateTimePicker,
        hocHideDateTimePicker: this.hideDateTimePicker,
        hocHandleDateTimePicked: this.handleDateTimePicked,
        hocSetPoints: this.setPoints,
        hocSetSpecialSportGoal: this.setSpecialSportGoal,
        hocDisciplineToggle: this.disciplineToggle,
        hocGetInt: getInt,
      };
      return <Screen {...this.props} {...operations} hocState={this.state} />;
    }
  }
  // The container reads `userState`, `teamState` and `competitionState` from its props, so it has
  // to sit inside all three wrappers.
  return withUseUser(withUseTeam(withUseCompetition(CreateGoalContainer)));
}
