/*
 * Edits a team's goal in up to two steps: choosing a kind of goal, then setting its end date and
 * targets. The container's `page` decides which step is drawn, and its operations change the goal;
 * this class handles going back, the title and the pop-ups. Saving and deleting both work on the
 * container's state, so the fields are held back until loading has ended. One visibility flag
 * serves both pop-ups, and deleteGoal tells which of them is meant.
 */
import { FlatList, ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { DateFormat } from '../../core/DateFormat';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLocale, translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { DateTimePopUp } from '../../ui/DateTimePopUp';
import { Ionicon } from '../../ui/Ionicon';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { Touchable } from '../../ui/Touchable';
import { GoalTargets, Section } from './GoalTargets';
import { TeamGoalPlans } from './TeamGoalPlans';
import { TrainingsPlanListElement } from './TrainingsPlanListElement';
import { type CreateGoalProps, PAGE, withCreateGoalHoc } from './withCreateGoalHoc';

class CreateGoalScreen extends PromiseComponent<CreateGoalProps> {
  /**
   * Taken once when the screen is created; a later change of the user's colour does not reach an
   * open editor.
   */
  color = this.props.userState.getColor();
  stopListening?: () => void;

  /**
   * The device's back button follows the same path as the one in the header. Returning true marks
   * the press as handled, so that it does not leave the editor as well.
   */
  componentDidMount() {
    const { teamData, edit } = this.getNavigationParams();
    this.props.hocInitialize(teamData, edit);
    this.stopListening = onBackButton(this.props.navigation, () => {
      this.goBack();
      return true;
    });
  }
  componentWillUnmount() {
    this.stopListening?.();
  }

  /** From the targets of a new goal to the kinds of goal, else out of the editor */
  goBack = () => {
    const { hocState, hocBackToChooseAPlan, navigation, competitionState } = this.props;
    // There is a page of plans to return to only for a new goal, and only if the competition has
    // no special metric factor; 0 counts as having none.
    const hasPlans = !this.getNavigationParams().edit && !competitionState.specialMetricDetails.specialMetricFactor;
    if (hasPlans && hocState.page === PAGE.SET_GOAL_DATA) hocBackToChooseAPlan();
    else navigation.goBack();
  };

  /**
   * Stays open when the container reports that nothing was saved. Otherwise the teams page is told
   * before this screen goes.
   */
  save = async () => {
    if (!(await this.props.hocSaveTeamGoal())) return;
    this.getNavigationParams().backToTeams(true);
    this.props.navigation.goBack();
  };

  /**
   * The flag comes first, because renderPopUp chooses by it. The other way round, the plain
   * message would show for a moment.
   */
  askToDelete = async () => {
    await this.props.hocSetDeleteGoal(true);
    await this.props.hocShowPopUp();
  };

  render() {
    const isChoosing = this.props.hocState.page === PAGE.CHOOSE_A_PLAN;
    const { edit, teamData } = this.getNavigationParams();
    // Only an existing goal can be deleted, and only on the page with its fields, until
    // hasDeleteGoal is set.
    const canDelete = !isChoosing && edit && !this.props.hocState.hasDeleteGoal;
    // Without a goal the end counts as 0, which is long past. A goal that ended an hour ago is
    // thus titled as a new one, though the bin may still be there.
    const isRunning = (teamData.activeGoal?.endTime ?? 0) > Date.now();
    return (
      <TitledPage
        color={this.color}
        title={translate(canDelete && isRunning ? 'EDIT_GOAL' : 'NEW_GOAL')}
        showBackIcon
        backAction={this.goBack}
        rightIonicon={canDelete ? 'trash' : undefined}
        rightIconPressed={this.askToDelete}
      >
        {isChoosing ? this.renderPlans() : this.renderGoalFields()}
        {this.renderPopUp()}
      </TitledPage>
    );
  }

  /**
   * The kind is handed on by its id, while the rows are keyed by name, so the names must differ
   * from each other.
   */
  renderPlans = () => (
    <FlatList
      data={Object.values(TeamGoalPlans)}
      keyExtractor={({ name }) => name}
      renderItem={({ item }) => (
        <Touchable onPress={() => this.props.hocNext(item.id)}>
          <TrainingsPlanListElement trainingsPlan={item} />
        </Touchable>
      )}
      style={styles.whole}
    />
  );

  /**
   * While loading, the save button is missing along with the fields, so half-loaded values cannot
   * be saved. The button stands outside the scroll view and stays in sight however long the
   * targets are. A tap on a field or button inside works at once even with the keyboard open.
   */
  renderGoalFields() {
    if (this.props.hocState.loading) return <Loading visible />;
    return (
      <>
        <ScrollView style={styles.whole} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
          {this.renderGoalEndDate()}
          <GoalTargets {...this.props} />
        </ScrollView>
        <ButtonBottom
          text={translate('TO_SAVE')}
          color1={this.color.colorCode}
          color2={this.color.colorCode2}
          showLoadingIndicatorAfterPressing
          buttonPressed={this.save}
        />
      </>
    );
  }

  /**
   * The date is shown in the current locale but kept as a value in the container. The earliest
   * choice is the present moment, taken anew on each render.
   */
  renderGoalEndDate() {
    const { hocState, hocShowDateTimePicker, hocHideDateTimePicker, hocHandleDateTimePicked } = this.props;
    const { goalDate, datetimePickerVisible } = hocState;
    return (
      <Section title={translate('END_DATE')}>
        <Touchable style={styles.date} onPress={hocShowDateTimePicker}>
          <Ionicon name="calendar-outline" style={[styles.calendar, { color: this.color.colorCode }]} />
          <Text style={styles.day}>{DateFormat.formatDateTimeForDisplay(goalDate, currentLocale())}</Text>
          <Text style={styles.validUntil}>{translate('GOALS_VALID_UNTIL')}</Text>
        </Touchable>
        <DateTimePopUp
          visible={datetimePickerVisible}
          colors={this.color}
          header={translate('END_DATE')}
          value={goalDate}
          minimum={Date.now()}
          onConfirm={hocHandleDateTimePicked}
          onCancel={hocHideDateTimePicker}
        />
      </Section>
    );
  }

  /**
   * Draws either the plain message or the question about deleting, but not both, as they share
   * showPopUp.
   */
  renderPopUp() {
    const { hocState, hocHidePopUp, hocDeleteGoal } = this.props;
    if (!hocState.deleteGoal) {
      return (
        <MessagePopUp
          visible={hocState.showPopUp}
          color={this.color}
          title={hocState.popUpTitle}
          text={hocState.popUpMsg}
          close={hocHidePopUp}
        />
      );
    }
    // Agreeing passes on the refresh function of the page that opened the editor; declining goes
    // through keepGoal.
    return (
      <PopUpScreen
        visible={hocState.showPopUp}
        colors={this.color}
        header={translate('DELETE_GOAL')}
        infoText={translate('DELETE_GOAL_MSG')}
        primaryButtonText={translate('AGREEMENT')}
        primaryButtonAction={() => hocDeleteGoal(this.getNavigationParams().refreshFunction)}
        secondaryButtonText={translate('REJECTION')}
        secondaryButtonAction={this.keepGoal}
        backButton={2}
      />
    );
  }

  /**
   * Hides the question before resetting the flag. In the other order, the still visible pop-up
   * would turn into the plain message. After the reset, later messages find their own pop-up
   * again.
   */
  keepGoal = async () => {
    await this.props.hocHidePopUp();
    await this.props.hocSetDeleteGoal(false);
  };
}

const { PADDING } = SharedConstants;
/**
 * `whole` serves the list of plans and the scrolling fields alike: each takes the height that is
 * left, which keeps the save button at the bottom.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  fields: { gap: 1.5 * PADDING, padding: PADDING, paddingBottom: 2 * PADDING },
  date: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: PADDING / 2 },
  calendar: { fontSize: 22 },
  day: { flex: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15 },
  validUntil: { color: colors.fontColorOpac, fontSize: 12 },
});

export const CreateGoal = withCreateGoalHoc(CreateGoalScreen);
