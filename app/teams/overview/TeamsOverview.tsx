/*
 * Lays out a team's page as a column of sections: goal, ranking, recent workouts, menu,
 * challenges, administration and statistics. Its data and the actions that change a team arrive as
 * props through `withTeamsOverviewHoc`; the render methods turn them into rows whose presses
 * navigate, open a dialog or call such an action. The one piece of state here is the mark for new
 * messages. It comes from comparing the newest message's time with the last opening kept on the
 * device, and is worked out again after mounting, after each synchronization and after the chat or
 * the activities are opened.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate } from '../../core/translation';
import { renderRemainingDays } from '../../state/model/competitionMetrics';
import { timeOptions } from '../../state/model/sportsFilters';
import type { AwesomeIconName } from '../../ui/AwesomeIcon';
import { accentText } from '../../ui/accentText';
import { ListElement } from '../../ui/ListElement';
import { Result } from '../../ui/Result';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { ToggleComponent } from '../../ui/ToggleComponent';
import { Touchable } from '../../ui/Touchable';
import { TeamNewsListElement } from '../news/TeamNewsListElement';
import { TeamRankingListElement } from '../ranking/TeamRankingListElement';
import { GoalArea } from './GoalArea';
import {
  TEAMS_OVERVIEW_RANKING_USERS,
  type TeamsOverviewScreenProps,
  withTeamsOverviewHoc,
} from './withTeamsOverviewHoc';

type State = {
  /** Somebody has written since the member last looked into the chat. */
  newMessages: boolean;
};

/**
 * One line of a menu, independent of how it is drawn; `renderMenu` turns it into a list element.
 * `isNew` puts the mark for new messages on it.
 */
type MenuRow = { icon: AwesomeIconName; title: string; subtitle?: string; isNew?: boolean; press: () => unknown };

/**
 * Fills the callbacks of news entries that this page has no use for. Being one shared function, it
 * stays identical between renders.
 */
const nothing = () => {};

/** A team's page */
class TeamsOverviewScreen extends PromiseComponent<TeamsOverviewScreenProps, State> {
  state: State = { newMessages: false };
  asyncStorageService = new AsyncStorageService();

  componentDidMount() {
    this.checkNewMessages();
  }
  /**
   * Acts on the change from synchronizing to not synchronizing, once per run. Testing the current
   * value alone would loop, because the check sets state and so leads to another update.
   */
  componentDidUpdate({ isSynchronizing }: TeamsOverviewScreenProps) {
    if (isSynchronizing && !this.props.isSynchronizing) this.checkNewMessages();
  }

  /**
   * Gives callers an id and a name that are strings even while the team has no data. It is built
   * anew on each access, so it reflects the current props.
   */
  get teamData() {
    return { ...this.props.team.data, Id: this.props.team.data?.Id ?? '', name: this.props.team.data?.name ?? '' };
  }

  checkNewMessages = async () => {
    // Kept from before the requests, to be compared with the id at their end.
    const { Id } = this.teamData;
    try {
      const messageService = this.props.store.getMessageServiceInstance();
      // Both times are needed before anything is shown; if either read fails, the state isn't
      // touched.
      const newestPost = await messageService.getLastTeamMessageTime(Id);
      const lastOpened = await this.asyncStorageService.getComsLastOpenedForTeam(Id);
      // The page may have moved to another team during the two awaits. The answer for the earlier
      // team is then dropped instead of marking the wrong one.
      if (Id === this.teamData.Id) await this.promisedSetState({ newMessages: newestPost > lastOpened });
    } catch {
      // Without a network nobody can tell, and the mark stays as it was.
    }
  };

  /**
   * Stores the opening first and then compares again, as the check reads what was just stored. A
   * failed write is logged and doesn't stop the check, so the mark follows whatever the device
   * really holds.
   */
  async markAsRead() {
    await this.asyncStorageService.setComsLastOpenedForTeam(this.teamData.Id).catch(Logger.logError);
    await this.checkNewMessages();
  }

  // Ways to other screens

  openRanking = () =>
    this.props.navigation.navigate('TeamsRanking', {
      teamId: this.teamData.Id,
      rankingFilter: this.props.hocState.rankingFilter,
    });

  /**
   * `teamRoute` is read at the press, not when the page is built, so the target screen gets the
   * data of that moment.
   */
  openActivities = () => this.props.navigation.navigate('TeamsActivities', this.teamRoute);
  openChat = () => this.props.navigation.navigate('TeamsChat', this.teamRoute);
  /**
   * Takes the data from `teamRoute` and not from the getter `teamData`, whose filled-in id and
   * name could hide that there is no team.
   */
  openInvitation = () => this.props.navigation.navigate('TeamsInvite', { teamData: this.teamRoute.teamData });

  /**
   * `edit` tells the editor whether to change the running goal or to start a new one.
   */
  openGoalEditor = (edit: boolean) =>
    this.props.navigation.navigate('CreateGoal', {
      ...this.teamRoute,
      edit,
      backToTeams: () => this.props.backToTeams(false),
    });

  /**
   * The parameters shared by the screens that belong to a team. It throws without data, so a press
   * can't open such a screen with an empty team.
   */
  get teamRoute() {
    const { team, reload } = this.props;
    if (!team.data) throw new Error('A team without data has no page');
    return { teamData: team.data, refreshFunction: reload };
  }

  /**
   * Sets the choice in memory before storing it, and navigates last, when the new competition is
   * already active. Because a failed write is caught, the loading state is ended in that case as
   * well.
   */
  changeAndNavigateActiveCompetition = async (competitionId: string) => {
    // Taken before the await, so all steps work on the same objects even if the props change
    // meanwhile.
    const { competitionState, userState, navigation } = this.props;
    competitionState.setLoading(true);
    competitionState.setActiveCompetitionId(competitionId);
    // The choice holds for now even if the device can't keep it.
    await this.asyncStorageService.setActiveCompetitionId(userState.userId, competitionId).catch(Logger.logError);
    competitionState.setLoading(false);
    navigation.navigate('CompetitionsStack');
  };

  // What only a captain does

  askForName = () => {
    // Read when the dialog opens: the confirmation then renames the team it was opened for, even
    // if the page has changed since.
    const { Id, name } = this.teamData;
    SystemAlert.prompt(
      translate('RENAME_TEAM'),
      translate('RENAME_TEAM_DIALOG_TEXT'),
      [
        { text: translate('ABORT'), style: 'cancel' },
        {
          text: translate('CONFIRM'),
          // A name of nothing but spaces and the unchanged name both keep the confirm button
          // disabled.
          isEnabled: (newName) => newName.trim() !== '' && newName !== name,
          onPress: (newName) => this.props.renameTeam(Id, newName),
        },
      ],
      {
        placeholder: translate('RENAME_TEAM_DIALOG_TEXTINPUT_PLACEHOLDER'),
        autoCapitalize: 'none',
        maxLength: SharedConstants.MAX_TEXTINPUTLENGTH_TEAMNAMES,
      },
    );
  };

  /**
   * Hands the team's name to the dialog along with the texts, and leaves the deletion to its
   * confirmation.
   */
  askBeforeDeletion = () => {
    const { Id, name } = this.teamData;
    SystemAlert.askForName(name, {
      title: translate('DELETE_TEAM'),
      message: `${translate('DELETE_TEAM_DIALOG_MSG')}\n\n${translate('DELETE_TEAM_DIALOG_CONFIRM')}`,
      placeholder: translate('DELETE_TEAM_DIALOG_TEXTINPUT_PLACEHOLDER'),
      // Uses the id from the opening of the dialog, for the same reason as in `askForName`.
      onConfirm: () => this.props.deleteTeam(Id),
    });
  };

  // What it shows

  renderRanking() {
    const { hocState, hocToggleFilter, team, userState, competitionState } = this.props;
    const { rankingMembers, rankingFilter } = hocState;
    // Decides whether there is anything to switch between; without a goal the toggle is left out.
    const hasGoal = team.data?.activeGoal !== undefined;
    // The filter may still be set to the active goal when the team has none. The heading then
    // names the all-time ranking.
    const isOfGoal = hasGoal && rankingFilter === timeOptions.ACTIVE_GOAL;
    // Keeps the order of `rankingMembers`, as nothing is sorted here: a member's index is its
    // place. With fewer members than the limit, the slice is simply shorter, and the last row is
    // found from its length.
    const best = rankingMembers.slice(0, TEAMS_OVERVIEW_RANKING_USERS);
    const timeframe = translate(isOfGoal ? 'TOP_ACTIVE_GOAL' : 'TOP_ALL_TIME');
    return (
      <Section title={translate('TOP_MEMBERS', { timeframe })}>
        {hasGoal && (
          <ToggleComponent
            optionName1={timeOptions.ACTIVE_GOAL}
            displayName1="ACTIVE_GOAL"
            optionName2={timeOptions.ALL_TIME}
            displayName2="EVERY_TIME"
            activeOption={rankingFilter}
            primaryTextColor={accentText(userState.color.colorCode)}
            toggleOptions={hocToggleFilter}
          />
        )}
        <View role="list">
          {best.map((member, index) => (
            <TeamRankingListElement
              key={member.Id}
              index={index}
              member={member}
              first={index === 0}
              last={index === best.length - 1}
              color={userState.color}
              currentMetric={competitionState.getSpecialMetricSymbol()}
            />
          ))}
        </View>
        <MoreLink text="SHOW_ALL_RANKINGS" color={userState.color.colorCode} onPress={this.openRanking} />
      </Section>
    );
  }

  /**
   * Shows the workouts in the order they come, or a line of text in the same card if there are
   * none. The entries are for reading here, so their callbacks do nothing.
   */
  renderLastWorkouts() {
    const { hocState, navigation, userState } = this.props;
    return (
      <Section title={translate('RECENT_TEAM_ACTIVITIES')}>
        <View style={styles.card}>
          {hocState.lastWorkouts.length === 0 && (
            <Text style={styles.nothing}>{translate('NO_WORKOUTS_OR_MESSAGES_TEXT')}</Text>
          )}
          {hocState.lastWorkouts.map((workout, rowID) => (
            <TeamNewsListElement
              key={workout.Id}
              messageData={workout}
              name={workout.userName}
              rowID={rowID}
              teamData={this.teamData}
              navigation={navigation}
              userId=""
              isCoach={false}
              setLoading={nothing}
              refreshFunction={nothing}
              openPopUp={nothing}
            />
          ))}
        </View>
        <MoreLink text="SHOW_MORE_ACTIVITIES" color={userState.color.colorCode} onPress={this.openActivities} />
      </Section>
    );
  }

  /**
   * Used for each group of rows so that they look alike. The last row is told that it is at the
   * bottom, which also holds for a menu of one.
   */
  renderMenu(title: TranslationKey, rows: MenuRow[]) {
    const { colorCode } = this.props.userState.color;
    return (
      <Section title={translate(title)}>
        <View style={styles.card}>
          {rows.map((row, index) => (
            <ListElement
              key={row.title}
              rightIcon
              isOnCard
              iconName={row.icon}
              title={row.title}
              subtitle={row.subtitle}
              newMessages={row.isNew}
              color={colorCode}
              bottom={index === rows.length - 1}
              linkPressed={row.press}
            />
          ))}
        </View>
      </Section>
    );
  }

  /**
   * Built on each render, since the new-message mark, the member count and the row for leaving
   * depend on current state and props.
   */
  menuRows(): MenuRow[] {
    const { team, isCreator, navigation, reload, leaveTeam } = this.props;
    const { Id, name } = this.teamData;
    // Works for keys that have a second text under the same name: CHAT gives the title and
    // CHAT_SUBTITLE the line below. The list of allowed keys lets the type checker verify both.
    const row = (key: 'INVITE_FRIENDS' | 'CHAT' | 'ACTIVITIES' | 'RANKING' | 'LEAVE_TEAM') => ({
      title: translate(key),
      subtitle: translate(`${key}_SUBTITLE`),
    });
    // Opens the screen first, so that the member doesn't wait for the device's storage. If opening
    // throws, nothing is marked as read.
    const thenMarkAsRead = (open: () => void) => () => {
      open();
      return this.markAsRead();
    };
    // The array's order is the order on screen. Members that aren't loaded yet count as 0, and a
    // captain gets no row for leaving, since the administration menu offers deletion instead.
    return [
      { ...row('INVITE_FRIENDS'), icon: 'user-plus', press: this.openInvitation },
      {
        title: translate('SHOW_MEMBERS', { count: Object.keys(team.members ?? {}).length }),
        subtitle: translate('SHOW_MEMBERS_SUBTITLE'),
        icon: 'users',
        press: () => navigation.navigate('TeamMembersList', { team, refreshFunction: reload }),
      },
      { ...row('CHAT'), icon: 'comments-o', isNew: this.state.newMessages, press: thenMarkAsRead(this.openChat) },
      { ...row('ACTIVITIES'), icon: 'file-text-o', press: thenMarkAsRead(this.openActivities) },
      { ...row('RANKING'), icon: 'list-ol', press: this.openRanking },
      ...(isCreator ? [] : [{ ...row('LEAVE_TEAM'), icon: 'sign-out' as const, press: () => leaveTeam(Id, name) }]),
    ];
  }

  renderCompetitions() {
    // Taken once, so that all challenges are measured against the same moment.
    const now = Date.now();
    // Leaves out challenges without a name, which would have no title, and those that have ended.
    // One that ends at exactly this moment still counts.
    const running = this.props.hocState.activeCompetitions.filter(({ name, endTime }) => name && endTime >= now);
    if (running.length > 0) {
      return this.renderMenu(
        'ACTIVE_TEAM_CHALLENGES',
        running.map(({ id, name, endTime }) => ({
          icon: 'trophy',
          title: localized(name),
          subtitle: renderRemainingDays(endTime),
          press: () => this.changeAndNavigateActiveCompetition(id),
        })),
      );
    }
    // Without a running challenge the section stays, with a greyed row that takes no touches.
    return (
      <Section title={translate('ACTIVE_TEAM_CHALLENGES')}>
        <View style={[styles.card, styles.inactive]}>
          <ListElement
            isOnCard
            bottom
            iconName="trophy"
            title={translate('NO_ACTIVE_CHALLENGES')}
            color={colors.tabInactive}
          />
        </View>
      </Section>
    );
  }

  /**
   * A captain gets the goal, renaming and deletion. Others see this section just when the
   * captaincy is free to take.
   */
  renderAdministration() {
    const { team, isCreator, becomeTeamCaptain } = this.props;
    const { Id, name, creator, overtakable, activeGoal } = this.teamData;
    if (isCreator) {
      // A missing goal counts as ended at 0, so both no goal and a past one lead to a new goal,
      // while one that ends tomorrow is edited.
      const edit = (activeGoal?.endTime ?? 0) > Date.now();
      return this.renderMenu('TEAM_ADMINISTRATION', [
        {
          icon: 'bullseye',
          title: translate(edit ? 'EDIT_TARGETS' : 'NEW_GOAL'),
          subtitle: translate(edit ? 'EDIT_TARGETS_SUBTITLE' : 'SET_NEW_TARGETS'),
          // The flag that chose the texts also goes to the editor, so what the row says and what
          // opens agree.
          press: () => this.openGoalEditor(edit),
        },
        {
          icon: 'pencil',
          title: translate('RENAME_TEAM'),
          subtitle: translate('RENAME_TEAM_SUBTITLE'),
          press: this.askForName,
        },
        {
          icon: 'sign-out',
          title: translate('DELETE_TEAM'),
          subtitle: translate('DELETE_TEAM_TEXT'),
          press: this.askBeforeDeletion,
        },
      ]);
    }
    // All three must hold: the team is loaded, has no creator and is marked as `overtakable`.
    // Otherwise null leaves out the heading too.
    if (!team.data || creator || !overtakable) return null;
    return this.renderMenu('TEAM_ADMINISTRATION', [
      {
        icon: 'graduation-cap',
        title: translate('BECOME_TEAM_CAPTAIN'),
        subtitle: translate('BECOME_TEAM_CAPTAIN_DESC'),
        press: () => becomeTeamCaptain(Id, name),
      },
    ]);
  }

  renderStatistics() {
    const { hocState, userState } = this.props;
    const { points = 0, reps, km } = this.teamData;
    // A special metric value takes the place of the points, as text with two decimals: 12.5
    // becomes "12.50". Without one, or at zero, the team's own points are shown, or 0 if it has
    // none.
    const { specialMetricValue, focusEndurance, focusStrength } = hocState;
    return (
      <Section title={translate('TEAM_STATISTIC')}>
        <View style={styles.card}>
          <Result
            largeView
            points={specialMetricValue ? specialMetricValue.toFixed(2) : points}
            reps={reps}
            km={km}
            focusEndurance={focusEndurance}
            focusStrength={focusStrength}
            distanceFormat={userState.distanceFormat}
          />
        </View>
      </Section>
    );
  }

  /**
   * The button on the goal card always asks for a new goal, hence the false; editing a running one
   * is reached through the administration menu. Administration can be null, and the column's gap
   * then closes around it.
   */
  render() {
    return (
      <View style={styles.page}>
        <Section title={translate('UNSERE_ZIELE')}>
          <GoalArea {...this.props} setNewGoal={() => this.openGoalEditor(false)} />
        </Section>
        {this.renderRanking()}
        {this.renderLastWorkouts()}
        {this.renderMenu('TEAM_OTHER', this.menuRows())}
        {this.renderCompetitions()}
        {this.renderAdministration()}
        {this.renderStatistics()}
      </View>
    );
  }
}

/**
 * This call runs while the module loads, before the constants below have values. That works
 * because the class reads `Section`, `MoreLink` and `styles` when it renders, not when it is
 * defined.
 */
export const TeamsOverview = withTeamsOverviewHoc(TeamsOverviewScreen);

/**
 * The role and level make the title a heading for screen readers, so they can jump between the
 * sections.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <Text role="heading" aria-level={2} style={styles.heading}>
      {title}
    </Text>
    {children}
  </View>
);

type MoreLinkProps = { text: TranslationKey; color: string; onPress: () => unknown };

/**
 * Expects the plain colour code and derives the text colour itself, so callers shouldn't pass it
 * through `accentText` first.
 */
const MoreLink = ({ text, color, onPress }: MoreLinkProps) => (
  <Touchable style={styles.more} onPress={onPress}>
    <Text style={[styles.moreText, { color: accentText(color) }]}>{translate(text)}</Text>
  </Touchable>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * `card` clips its content because the rows inside would otherwise cover its rounded corners.
 * `inactive` is what keeps the row for no challenges from reacting to touches.
 */
const styles = StyleSheet.create({
  page: { gap: 1.5 * PADDING, paddingTop: 1.5 * PADDING, paddingBottom: 2 * PADDING },
  heading: { marginBottom: 12, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 24 },
  card: { borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground, overflow: 'hidden' },
  inactive: { pointerEvents: 'none' },
  nothing: { padding: PADDING, color: colors.fontColorOpac, fontSize: 14, lineHeight: 21 },
  more: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center' },
  moreText: { fontSize: 14 },
});
