/*
 * Shows the member's teams under a coloured welcome band and runs what the app has to do once
 * somebody is signed in. After mounting it subscribes to app-wide events, then works through its
 * start-up steps in order: unfinished activities, synchronizing, links, push messages, review.
 * Data comes in through the props of the surrounding component, and `content` decides from them
 * which kind of page is drawn. Other screens get `backToTeams` as a callback, so that their
 * changes are fetched on the way back. Dialogs wait for their turn by means of a few private
 * flags.
 */
import { isToday } from 'date-fns/isToday';
import { createRef } from 'react';
import { Animated, Platform, RefreshControl, type ScrollView, StyleSheet, View } from 'react-native';
import type { WorkoutRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { patiently } from '../../backend/patiently';
import { colors } from '../../core/colors';
import { env } from '../../core/env';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { NavigationService } from '../../navigation/NavigationService';
import { links } from '../../platform/links';
import { onReturn } from '../../platform/onReturn';
import { askForStoreReview } from '../../platform/storeReview';
import { invitedTo } from '../../state/ApplicationStore';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { MailLink } from '../../ui/MailLink';
import { followScroll } from '../../ui/motion';
import { StatusBar } from '../../ui/StatusBar';
import { SyncProgressBar } from '../../ui/SyncProgressBar';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { tellFailure } from '../../ui/tellFailure';
import { TeamsOverview } from '../overview/TeamsOverview';
import { AddTeam, FirstTeam } from './AddTeam';
import { followPushMessages } from './followPushMessages';
import { JustDone } from './JustDone';
import { LinkFollower } from './LinkFollower';
import { resumeRun, resumeTraining, savePractice } from './resumeActivities';
import { TeamPlaceholder } from './TeamPlaceholder';
import { TeamSelector } from './TeamSelector';
import { TeamsPopUp } from './TeamsPopUp';
import { BAND, extraHeight, SmallHeader, WelcomeBand } from './WelcomeBand';
import { TEAMS_HOC_TYPE_OF_POP_UP, type TeamsProps, withTeamsHoc } from './withTeamsHoc';

/**
 * `joining` is emptied when the link has been dealt with, whatever came of it; from then on the
 * page goes by the loaded teams alone.
 */
type State = {
  /** Height of the welcome, in whole points; 0 until it is measured */
  bigHeadlineHeight: number;
  /** Dialogs are only shown then, for they would cover other screens. */
  isInFront: boolean;
  /** What the member has come home with */
  justDone?: WorkoutRecord;
  /** Where a link lets the member in, while that is on its way */
  joining: string;
};

/**
 * Five minutes, or 300,000 milliseconds, handed to `onReturn` together with `takeUp`.
 */
const STALE_MS = 5 * 60_000;

const { LIKE_THE_APP, NOT_TO_SHOW } = TEAMS_HOC_TYPE_OF_POP_UP;

/** The home of every signed-in member. It stays open behind all other tabs, and keeps the app up to date from there. */
class TeamsScreen extends PromiseComponent<TeamsProps, State> {
  state: State = {
    bigHeadlineHeight: 0,
    isInFront: this.props.navigation.isFocused(),
    joining: this.nameOfInvitation,
  };
  /**
   * Shared by the band, the small header and `scrolling`, which reads it while the fields are set
   * up and therefore has to stay below it.
   */
  scroll = new Animated.Value(0);
  page = createRef<ScrollView>();
  asyncStorageService = new AsyncStorageService();
  /**
   * Set on unmounting. Work that was waiting at that time looks at it before it goes on, as it
   * can't be cancelled.
   */
  private isClosedForGood = false;
  /**
   * True from the dialog until it is declined or the sign-in page has been left.
   */
  private isAskingToSignIn = false;
  /**
   * Remembers a request that came while another screen was in front; the focus listener takes it
   * up.
   */
  private mustConfirmMail = false;
  /**
   * Folds requests that arrive during the wait into one questionnaire.
   */
  private isWaitingToAsk = false;
  private stopFollowing: (() => void)[] = [];
  /**
   * Both are functions, so the follower gets the props of the moment and not those of the first
   * render.
   */
  private readonly links = new LinkFollower(
    () => this.props,
    () => this.backToTeams(),
  );

  /** Empty while the member hasn't read the invitation, for then they are asked first */
  private get nameOfInvitation() {
    const { passParams } = this.props.screenProps.store;
    return passParams?.wasShown ? invitedTo(passParams) : '';
  }

  /**
   * Listens before `start` runs, so that events raised by its steps are heard. The handlers are
   * arrow functions kept in fields, which gives `off` the very same reference later.
   */
  componentDidMount() {
    const { navigation } = this.props;
    events.on('REAUTH', this._reauthenticationError);
    events.on('CONFIRM_MAIL', this.confirmMail);
    events.on('SHOW_ADDITIONAL_INFO_POPUP', this.openQuestionnaire);
    this.stopFollowing = [
      navigation.addListener('focus', () => {
        // Comes to the front first; a mail that still needs confirming then leads on to its page.
        this.setState({ isInFront: true });
        if (this.mustConfirmMail) this.confirmMail();
      }),
      navigation.addListener('blur', () => this.setState({ isInFront: false, justDone: undefined })),
      // Phones keep apps open for days.
      onReturn(STALE_MS, this.takeUp),
    ];
    // Not awaited, as mounting can't wait; each step deals with its own errors in there.
    this.start().catch(Logger.logError);
  }
  componentWillUnmount() {
    this.isClosedForGood = true;
    events.off('REAUTH', this._reauthenticationError);
    events.off('CONFIRM_MAIL', this.confirmMail);
    events.off('SHOW_ADDITIONAL_INFO_POPUP', this.openQuestionnaire);
    for (const stop of this.stopFollowing) stop();
  }

  /** Who comes with a new workout sees at the top what it has brought, until they go elsewhere. */
  componentDidUpdate({ route }: TeamsProps) {
    const { newWorkout } = this.getNavigationParams();
    // Compares with the previous parameter, since the old one stays in the route. Without this,
    // each update would set the state again, and a card cleared on leaving would come straight
    // back.
    if (!newWorkout || newWorkout === route.params?.newWorkout) return;
    this.setState({ justDone: newWorkout });
    this.page.current?.scrollTo({ y: 0, animated: false });
  }

  takeUp = () => {
    const { justDone } = this.state;
    // A card from yesterday goes away even if the app was merely in the background and the screen
    // never lost focus.
    if (justDone && !isToday(justDone.timestamp)) this.setState({ justDone: undefined });
    return this.synchronize();
  };
  synchronize = () => this.props.syncStatus.synchronize();
  /** Nobody is torn from a run for it, nor asked before they are welcomed. */
  openQuestionnaire = async () => {
    if (this.isWaitingToAsk) return;
    this.isWaitingToAsk = true;
    // May take long, so whether the screen still exists is checked afterwards and not before.
    await NavigationService.whenFree();
    this.isWaitingToAsk = false;
    if (!this.isClosedForGood) this.props.navigation.navigate('AdditionalInfoPopup');
  };

  // What the app does when it starts, one thing after the other

  async start() {
    const { userState, syncStatus, hocInitialize, navigation } = this.props;
    // Read once, so that all steps work for the member who was signed in at the start.
    const userId = userState.getCurrentUser().Id;
    if (this.getNavigationParams().reloadUser) userState.resetDataAwaitable();

    // Functions, so that none begins before its turn. What the member left unfinished comes before
    // the synchronizing, and that before the links. `void` drops the questionnaire's promise: it
    // waits until the member is free, and the steps after it must not wait along. `finally` takes
    // the joining message away even if the link failed.
    const steps = [
      () => savePractice(this.props, userId),
      () => resumeRun(navigation, userId),
      () => resumeTraining(navigation, userState, userId),
      hocInitialize,
      // It may have come up while the member was signing in.
      () => void (this.props.competitionState.additionaInfoCompetitionId && this.openQuestionnaire()),
      () => syncStatus.synchronize(true),
      () => this.links.start().finally(() => this.setState({ joining: '' })),
      () => followPushMessages(navigation, userState),
      this.checkReview,
    ];
    // A failed step is logged and the next one still runs. Between steps the loop ends if the
    // screen has been closed, for instance before a later step could open a page.
    for (const step of steps) {
      if (this.isClosedForGood) return;
      try {
        await step();
      } catch (error) {
        Logger.logError(error);
      }
    }
  }

  /** Fetches what other screens have changed. Whoever has founded their first team then learns how to invite others. */
  backToTeams = async (showInvite = false) => {
    const { syncStatus, navigation } = this.props;
    syncStatus.setLoading(true);
    syncStatus.setStatus(syncStatus.SYNC_STATUS_STATES.LOADING);
    // A failure is told and ends the loading state, but doesn't leave the method: the page still
    // scrolls up and shows what was there before.
    await patiently(syncStatus.synchronize()).catch((error) => {
      syncStatus.setLoading(false);
      tellFailure(error);
    });
    // What is new is told at the top: the team, or its goal.
    this.page.current?.scrollTo({ y: 0, animated: false });
    // Read from `this.props` again, as the teams may have changed during the wait. An empty
    // `others` together with `team` means exactly one team.
    const [team, ...others] = Object.values(this.props.teamState.state.teams);
    // Whoever has gone on meanwhile may be in the middle of a form.
    if (showInvite && team?.data && others.length === 0 && navigation.isFocused())
      navigation.navigate('TeamsInvite', { teamData: team.data });
  };

  checkReview = async () => {
    // Browsers have no store to rate the app in.
    if (Platform.OS === 'web') return;
    const { userState, hocSetPopupType } = this.props;
    // Due at 3, 6, 9 workouts and so on, but not at 4. Zero is ruled out by itself, because 0 % 3
    // is 0 too. Once a feedback status is stored, the question is over for good.
    const { length } = userState.workoutData(0);
    if (length === 0 || length % 3 !== 0 || userState.getCurrentUser().feedbackStatus) return;
    Logger.logEvent('app_rate_screen_presented');
    await hocSetPopupType(LIKE_THE_APP);
  };

  /**
   * The pop-up closes at once, while `rate` goes on by itself and logs its own failures.
   */
  rateTheApp = (answer: 'yes' | 'no') => {
    const rate = async () => {
      if (answer === 'yes') {
        // On iOS the system's own prompt comes first; if it fails or reports false, the store's
        // page opens instead. Elsewhere `wasAsked` is false from the outset.
        const wasAsked = Platform.OS === 'ios' && (await askForStoreReview().catch(() => false));
        if (!wasAsked) await openStore();
        Logger.logEvent('app_rated');
      }
      // Stored for "no" as well, which keeps `checkReview` from asking again.
      await this.props.userState.setUserFeedbackStatus(true);
    };
    rate().catch(Logger.logError);
    return this.props.hocSetPopupType(NOT_TO_SHOW);
  };

  _reauthenticationError = () => {
    const { syncStatus, navigation } = this.props;
    // Everything that the backend refuses meanwhile says so, also while the member is signing in.
    if (this.isAskingToSignIn) return;
    this.isAskingToSignIn = true;
    // Both ways out of the dialog have to come here, or later refusals would go unnoticed.
    const end = () => {
      this.isAskingToSignIn = false;
    };
    const signIn = () => {
      // Registered before the page opens. The flag thus stays up during the whole sign-in, not
      // just until the button is pressed.
      NavigationService.whenLeft('LoginModal').then(end);
      navigation.navigate('LoginModal', { reauthenticate: true });
    };
    SystemAlert.alert('Sync error!', 'Please reauthenticate', [
      { text: translate('OK'), onPress: signIn },
      { text: translate('REJECTION'), style: 'cancel', onPress: end },
    ]);
    // Set without waiting for the member's answer, so the error shows behind the dialog.
    syncStatus.setStatus(syncStatus.SYNC_STATUS_STATES.ERROR_SYNC);
  };

  /** Who is in the middle of something else goes on with it first. */
  private confirmMail = () => {
    const { userState, navigation } = this.props;
    // Noted even if the page can open right away; if another screen is in front, the focus
    // listener calls this method again.
    this.mustConfirmMail = true;
    userState.setAndStoreEmailVerified(false);
    if (navigation.isFocused()) navigation.navigate('Onboarding', { firstLoad: false });
  };

  // What members do with a team

  scrollToTop = () => this.page.current?.scrollTo({ y: 0, animated: true });
  /**
   * This and the next two scroll up first, then hand over to the surrounding component and return
   * its result to the caller.
   */
  leaveTeamOnPress = (teamId: string) => {
    this.scrollToTop();
    return this.props.hocLeaveTeamOnPress(teamId);
  };
  deleteTeam = (teamId: string) => {
    this.scrollToTop();
    return this.props.hocDeleteTeam(teamId);
  };
  renameTeam = (teamId: string, name: string) => {
    this.scrollToTop();
    return this.props.hocRenameTeam(teamId, name);
  };

  /**
   * Passes the method along, so that the other page can trigger the fetching once it is finished.
   * It is an arrow function and keeps its `this` there.
   */
  openJoin = () => this.props.navigation.navigate('TeamsJoin', { backToTeams: this.backToTeams });
  openCreation = () => this.props.navigation.navigate('CreateTeam', { backToTeams: this.backToTeams });

  // What it shows

  /** Which kind of page it is */
  get content(): keyof typeof TOP {
    // The order of the checks decides. An invitation on its way beats loading, but only while
    // there is no team. Loading also holds while the last team has an entry but no content. An
    // error hides teams that are there. Example: two loaded teams, no error and no loading give
    // "pager"; none at all give "firstTeam".
    const { loading, errorMessage } = this.props.syncStatus;
    const teams = Object.values(this.props.teamState.state.teams);
    if (teams.length === 0 && this.state.joining) return 'joining';
    if (loading || (teams.length > 0 && !teams[teams.length - 1])) return 'loading';
    if (errorMessage) return 'failure';
    return teams.length > 0 ? 'pager' : 'firstTeam';
  }

  renderContent() {
    const { hocState, teamState, userState, syncStatus, screenProps, navigation } = this.props;
    const color = userState.getColor();
    const ways = { color, joinTeam: this.openJoin, createTeam: this.openCreation };
    // The one kind without a case is "pager", which goes on below the switch.
    switch (this.content) {
      case 'joining':
        return (
          <View style={styles.joining}>
            <Text style={styles.joiningText}>{translate('JOINING_BY_LINK', { name: this.state.joining })}</Text>
            <TeamPlaceholder />
          </View>
        );
      case 'loading':
        return <TeamPlaceholder />;
      case 'failure':
        return (
          <View style={styles.failure}>
            <Text style={styles.failureText}>
              {syncStatus.errorMessage} <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />
            </Text>
            <Button color={color} style={styles.reload} onPress={this.synchronize}>
              <Text style={styles.reloadText}>{translate('RELOAD')}</Text>
            </Button>
          </View>
        );
      case 'firstTeam':
        return <FirstTeam {...ways} wantsChallenge={screenProps.store.competitionToJoinId !== ''} />;
    }

    const teams = Object.values(teamState.state.teams);
    // Empty on the page behind the last team: with two teams, index 2 finds nothing and `AddTeam`
    // is shown.
    const team = teams[hocState.activeTeam];
    // The `key` makes React build the overview anew for another team, so no state of the previous
    // one shows up in it.
    return (
      <>
        <TeamSelector
          names={teams.map(({ data }) => data?.name ?? '')}
          activeTeam={hocState.activeTeam}
          color={color.colorCode}
          showPrevious={this.props.hocDecrementActiveTeam}
          showNext={this.props.hocIncrementActiveTeam}
        />
        {team ? (
          <TeamsOverview
            key={team.data?.Id}
            team={team}
            reload={this.synchronize}
            isCreator={userState.state.user.Id === team.data?.creator}
            leaveTeam={this.props.hocLeaveTeam}
            deleteTeam={this.deleteTeam}
            renameTeam={this.renameTeam}
            becomeTeamCaptain={this.props.hocBecomeTeamCaptain}
            showEnduranceOverlay={this.props.hocShowEnduranceOverlay}
            backToTeams={this.backToTeams}
            store={screenProps.store}
            navigation={navigation}
            distanceFormat={userState.getDistanceFormat()}
          />
        ) : (
          <AddTeam {...ways} />
        )}
      </>
    );
  }

  render() {
    const { hocState, userState, teamState, competitionState, syncStatus } = this.props;
    const { bigHeadlineHeight, isInFront } = this.state;
    const color = userState.getColor();
    const { logo } = competitionState.customAppDesign;
    const team = Object.values(teamState.state.teams)[hocState.activeTeam];
    // What could not be sent yet stays in sight, wherever the member was meanwhile.
    const done = this.state.justDone ?? syncStatus.unsent.at(-1);
    // Compared by `createdAt`, as the two may be different objects. If `done` is empty, so is the
    // list, and the result is false.
    const isUnsent = syncStatus.unsent.some(({ createdAt }) => createdAt === done?.createdAt);
    // The content's start depends on its kind and on the measured band. `onHeadlineHeight` reports
    // that height after the first drawing, and the new state moves the content down.
    const top = TOP[this.content] + extraHeight(logo, bigHeadlineHeight);
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <WelcomeBand
          scroll={this.scroll}
          color={color.colorCode}
          userName={userState.state.user.name}
          logo={logo}
          headlineHeight={bigHeadlineHeight}
          onHeadlineHeight={(height) => this.setState({ bigHeadlineHeight: height })}
        />
        <Animated.ScrollView
          ref={this.page}
          {...this.scrolling}
          refreshControl={
            <RefreshControl refreshing={false} onRefresh={this.synchronize} tintColor="#fff" progressViewOffset={40} />
          }
          contentContainerStyle={[styles.content, { paddingTop: top }]}
        >
          {done && <JustDone workout={done} isWaiting={isUnsent} />}
          {this.renderContent()}
        </Animated.ScrollView>
        <SmallHeader scroll={this.scroll} color={color.colorCode} title={team?.data?.name ?? translate('NEW_TEAM')} />
        {Platform.OS === 'web' && (
          <Touchable style={styles.refresh} onPress={this.synchronize} aria-label={translate('RELOAD')}>
            <Ionicon name="refresh" style={styles.refreshIcon} />
          </Touchable>
        )}
        {isInFront && (
          <TeamsPopUp {...this.props} rateTheApp={this.rateTheApp} leaveTeamOnPress={this.leaveTeamOnPress} />
        )}
        <SyncProgressBar color={color} />
      </View>
    );
  }

  /**
   * Made once per screen and not in `render`, so the scroll view keeps the same handlers.
   */
  scrolling = followScroll(this.scroll);
}

/**
 * The bare class isn't exported, since it can't work without the props that `withTeamsHoc` adds.
 */
export const Teams = withTeamsHoc(TeamsScreen);

/** Where there is nobody to rate it, as in browsers, nothing opens. */
async function openStore() {
  // A platform's link opens only if the environment has its app identifier; without one, the call
  // ends silently.
  if (Platform.OS === 'ios' && env.apple_app_id) await links.open(env.links.ios_app);
  if (Platform.OS === 'android' && env.google_package_name) await links.open(env.links.android_app);
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * These are read while the constants below are built, so they have to stand above them.
 */
const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
/** Where the page begins: the name of a team reaches into the coloured band. */
const TOP = { joining: BAND + 10, loading: BAND - 40, pager: BAND - 30, failure: BAND + 10, firstTeam: BAND + 10 };
/**
 * `minHeight` lets a short page fill the screen. The refresh button is placed absolutely in the
 * top right corner and is drawn after the scroll view, which keeps it on top and within reach.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  content: { minHeight: '100%', paddingHorizontal: PADDING, paddingBottom: PADDING },
  joining: { gap: PADDING, paddingTop: PADDING },
  joiningText: { fontFamily: FONT_TITLE, fontSize: 18, lineHeight: 24, textAlign: 'center' },
  failure: { alignItems: 'center', gap: 1.5 * PADDING, paddingTop: 2 * PADDING },
  failureText: { width: '80%', color: colors.fontColorOpac, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  reload: {
    minWidth: '60%',
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: PADDING,
    borderRadius: BORDER_RADIUS,
  },
  reloadText: { color: '#fff', fontFamily: FONT_TITLE, fontSize: 14 },
  refresh: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 56,
    height: HEADER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  refreshIcon: { color: '#fff', fontSize: 24 },
});
