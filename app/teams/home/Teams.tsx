import { StatusBar } from 'expo-status-bar';
import { createRef } from 'react';
import { Animated, Platform, RefreshControl, type ScrollView, StyleSheet, View } from 'react-native';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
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
import { pushMessages } from '../../platform/pushMessages';
import { askForStoreReview } from '../../platform/storeReview';
import { ADD_TEAM_STATUS } from '../../state/ADD_TEAM_STATUS';
import type { DeepLinkParams } from '../../state/ApplicationStore';
import { InterruptedTraining } from '../../state/InterruptedTraining';
import { isUsableId, linkColor } from '../../state/linkParams';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { followScroll } from '../../ui/motion';
import { SyncProgressBar } from '../../ui/SyncProgressBar';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { tellFailure } from '../../ui/tellFailure';
import { TeamsOverview } from '../overview/TeamsOverview';
import { patiently } from '../patiently';
import { AddTeam, FirstTeam } from './AddTeam';
import { TeamPlaceholder } from './TeamPlaceholder';
import { TeamSelector } from './TeamSelector';
import { TeamsPopUp } from './TeamsPopUp';
import { BAND, extraHeight, SmallHeader, WelcomeBand } from './WelcomeBand';
import { TEAMS_HOC_TYPE_OF_POP_UP, type TeamsProps, withTeamsHoc } from './withTeamsHoc';

type State = {
  /** Of the welcome, in whole points; 0 until it is measured */
  bigHeadlineHeight: number;
  /** Dialogs would cover other screens. */
  isInFront: boolean;
};

const STALE_MS = 5 * 60_000;

type TeamReference = { Id?: string; name?: string };

const { LIKE_THE_APP, NOT_TO_SHOW, BROKEN_TEAM_JOIN_LINK, ALREADY_IN_TEAM, MAX_MEMBERS } = TEAMS_HOC_TYPE_OF_POP_UP;

/** The home of every signed-in member. It stays open behind all other tabs, and keeps the app up to date from there. */
class TeamsScreen extends PromiseComponent<TeamsProps, State> {
  state: State = { bigHeadlineHeight: 0, isInFront: this.props.navigation.isFocused() };
  scroll = new Animated.Value(0);
  page = createRef<ScrollView>();
  asyncStorageService = new AsyncStorageService();
  /** Waits for the backend to let the member into the team of a link. */
  joining = false;
  private isClosedForGood = false;
  private isAskingToSignIn = false;
  private stopFollowing: (() => void)[] = [];

  componentDidMount() {
    const { navigation } = this.props;
    events.on('REAUTH', this._reauthenticationError);
    events.on('NEW_WORKOUT_TO_SYNC', this.synchronize);
    events.on('SHOW_ADDITIONAL_INFO_POPUP', this.openQuestionnaire);
    this.stopFollowing = [
      navigation.addListener('focus', () => this.setState({ isInFront: true })),
      navigation.addListener('blur', () => this.setState({ isInFront: false })),
      // Phones keep apps open for days.
      onReturn(STALE_MS, this.synchronize),
    ];
    this.start().catch(Logger.logError);
  }
  componentWillUnmount() {
    this.isClosedForGood = true;
    events.off('REAUTH', this._reauthenticationError);
    events.off('NEW_WORKOUT_TO_SYNC', this.synchronize);
    events.off('SHOW_ADDITIONAL_INFO_POPUP', this.openQuestionnaire);
    for (const stop of this.stopFollowing) stop();
  }

  synchronize = () => this.props.useSyncStatus.synchronize();
  openQuestionnaire = () => this.props.navigation.navigate('AdditionalInfoPopup');

  // What the app does when it starts, one thing after the other

  async start() {
    const { useUser, useSyncStatus, hocInitialize } = this.props;
    if (this.getNavigationParams().reloadUser) useUser.resetDataAwaitable();

    const steps = [
      () => this.resumeRun(),
      () => this.resumeTraining(),
      hocInitialize,
      () => useSyncStatus.synchronize(true),
      this.handleBranchLinking,
      this.checkMessagingPermission,
      this.checkReview,
    ];
    for (const step of steps) {
      if (this.isClosedForGood) return;
      try {
        await step();
      } catch (error) {
        Logger.logError(error);
      }
    }
  }

  /** A run that the app was closed in goes on. Completes when its screen is left. */
  async resumeRun() {
    const sport = await this.asyncStorageService.getRunningActive();
    const run = sport ? await this.asyncStorageService.getRunningState<{ userId?: string }>() : null;
    // It waits for whoever it belongs to.
    if (run?.userId && run.userId !== this.props.useUser.getCurrentUser().Id) return;
    if (sport && run) {
      Logger.logEvent('startet_tracking_from_background');
      const isLeft = NavigationService.whenLeft('Running');
      this.props.navigation.navigate('Running', { sport: String(sport) });
      await isLeft;
    } else {
      await this.asyncStorageService.setRunningActive('');
    }
  }

  /** So does a bodyweight workout. */
  async resumeTraining() {
    const progress = await new InterruptedTraining(this.props.useUser.getCurrentUser().Id).find();
    if (!progress) return;
    const isLeft = NavigationService.whenLeft('Training');
    const { workout, movementSnack } = progress;
    this.props.navigation.navigate('Training', { workout, movementSnack, progress });
    await isLeft;
  }

  handleBranchLinking = async () => {
    const { screenProps, navigation } = this.props;
    const { store } = screenProps;
    store.setBranchHandler(this.followLink);
    const { passParams } = store;
    if (!passParams) return;
    if ('teamData' in passParams) return this.joinTeam(passParams.teamData);
    if (!passParams.competitionId || !passParams.competitionName) return;
    store.passParams = null;
    if (isUsableId(passParams.competitionId)) navigation.navigate('ConfigureCompetitionTeam', passParams);
  };

  followLink = async (params: DeepLinkParams) => {
    if (this.joining) return;
    const { useUser, screenProps, navigation } = this.props;
    const { teamId, teamName, competitionId, competitionName } = params;

    const color = linkColor(params);
    if (color) useUser.setSettings({ ...useUser.getCurrentUser().settings, color }).catch(Logger.logError);

    if (teamId) await this.joinTeam({ Id: teamId, name: teamName });
    else if (competitionId && isUsableId(competitionId)) {
      navigation.navigate('ConfigureCompetitionTeam', { competitionId, competitionName });
      screenProps.store.competitionToJoinId = competitionId;
      Logger.logEvent('deeplink_params_received_app_open', { competitionId });
    }
  };

  async joinTeam({ Id: teamId, name }: TeamReference) {
    if (!teamId || !name) return;
    const { useUser, hocSetPopupWithTeamType, navigation } = this.props;
    const team = { teamId, teamname: name };
    if (!isUsableId(teamId)) {
      this.endHandOver();
      return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, team);
    }
    if (useUser.getTeamIds().includes(teamId)) {
      Logger.logEvent('user_is_already_in_this_team', { teamId, name });
      this.endHandOver();
      return hocSetPopupWithTeamType(ALREADY_IN_TEAM, team);
    }

    this.joining = true;
    const status = await useUser.checkAndAddTeam(teamId, name).catch(tellFailure);
    this.joining = false;
    switch (status) {
      case ADD_TEAM_STATUS.ADDED:
        Logger.logEvent('team_joined_with_link', { teamId, userId: useUser.getCurrentUser().Id });
        navigation.navigate('TeamJoined', { teamname: name });
        this.endHandOver();
        return this.backToTeams();
      case ADD_TEAM_STATUS.NON_EXISTENT:
        Logger.logEvent('deeplink_join_team_failed', { teamId, name });
        return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, team);
      case ADD_TEAM_STATUS.MAX_MEMBERS:
        Logger.logEvent('deeplink_maxMembers_reached', { teamId, name });
        return hocSetPopupWithTeamType(MAX_MEMBERS, team);
      case ADD_TEAM_STATUS.NO_CONNECTION:
        return SystemAlert.alert(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_GENERAL_DESC'));
    }
  }

  endHandOver() {
    const { store } = this.props.screenProps;
    store.passParams = null;
    store.passParamsUsed = true;
  }

  /** Fetches what other screens have changed. Whoever has founded their first team then learns how to invite others. */
  backToTeams = async (showInvite = false) => {
    const { useSyncStatus, navigation } = this.props;
    useSyncStatus.setLoading(true);
    useSyncStatus.setStatus(useSyncStatus.SYNC_STATUS_STATES.LOADING);
    await patiently(useSyncStatus.synchronize()).catch((error) => {
      useSyncStatus.setLoading(false);
      tellFailure(error);
    });
    // What is new is told at the top: the team, or its goal.
    this.page.current?.scrollTo({ y: 0, animated: false });
    const [team, ...others] = Object.values(this.props.useTeam.state.teams);
    if (showInvite && team?.data && others.length === 0) navigation.navigate('TeamsInvite', { teamData: team.data });
  };

  checkMessagingPermission = async () => {
    try {
      let permission = await pushMessages.permission();
      if (permission === 'denied') permission = await pushMessages.requestPermission();
      const token = permission === 'granted' ? await pushMessages.token() : null;
      if (token) await this.props.useUser.setCloudMessagingToken(token);
    } catch (error) {
      Logger.logError(error);
    }
    const followMessage = async () => {
      const data = await pushMessages.openedBy();
      if (data?.goToChallenge) this.props.navigation.navigate('CompetitionsStack');
    };
    followMessage().catch(Logger.logError);
  };

  checkReview = async () => {
    const { useUser, hocSetPopupType } = this.props;
    const { length } = useUser.workoutData(0);
    if (length === 0 || length % 3 !== 0 || useUser.getCurrentUser().feedbackStatus) return;
    Logger.logEvent('app_rate_screen_presented');
    await hocSetPopupType(LIKE_THE_APP);
  };

  rateTheApp = (answer: 'yes' | 'no') => {
    const rate = async () => {
      if (answer === 'yes') {
        const wasAsked = Platform.OS === 'ios' && (await askForStoreReview().catch(() => false));
        if (!wasAsked) await openStore();
        Logger.logEvent('app_rated');
      }
      await this.props.useUser.setUserFeedbackStatus(true);
    };
    rate().catch(Logger.logError);
    return this.props.hocSetPopupType(NOT_TO_SHOW);
  };

  _reauthenticationError = () => {
    const { useSyncStatus, navigation } = this.props;
    // Everything that the backend refuses meanwhile says so.
    if (this.isAskingToSignIn) return;
    this.isAskingToSignIn = true;
    const answer = (step?: () => void) => () => {
      this.isAskingToSignIn = false;
      step?.();
    };
    const signIn = () => navigation.navigate('LoginModal', { reauthenticate: true });
    SystemAlert.alert('Sync error!', 'Please reauthenticate', [
      { text: translate('OK'), onPress: answer(signIn) },
      { text: translate('REJECTION'), style: 'cancel', onPress: answer() },
    ]);
    useSyncStatus.setStatus(useSyncStatus.SYNC_STATUS_STATES.ERROR_SYNC);
  };

  // What members do with a team

  scrollToTop = () => this.page.current?.scrollTo({ y: 0, animated: true });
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

  openJoin = () => this.props.navigation.navigate('TeamsJoin', { backToTeams: this.backToTeams });
  openCreation = () => this.props.navigation.navigate('CreateTeam', { backToTeams: this.backToTeams });

  // What it shows

  /** Which kind of page it is */
  get content(): keyof typeof TOP {
    const { loading, errorMessage } = this.props.useSyncStatus;
    const teams = Object.values(this.props.useTeam.state.teams);
    if (loading || (teams.length > 0 && !teams[teams.length - 1])) return 'loading';
    if (errorMessage) return 'failure';
    return teams.length > 0 ? 'pager' : 'firstTeam';
  }

  renderContent() {
    const { hocState, useTeam, useUser, useSyncStatus, screenProps, navigation } = this.props;
    const color = useUser.getColor();
    const ways = { color, joinTeam: this.openJoin, createTeam: this.openCreation };
    switch (this.content) {
      case 'loading':
        return <TeamPlaceholder />;
      case 'failure':
        return (
          <View style={styles.failure}>
            <Text style={styles.failureText}>{useSyncStatus.errorMessage}</Text>
            <Button color={color} style={styles.reload} onPress={this.synchronize}>
              <Text style={styles.reloadText}>{translate('RELOAD')}</Text>
            </Button>
          </View>
        );
      case 'firstTeam':
        return <FirstTeam {...ways} wantsChallenge={screenProps.store.competitionToJoinId !== ''} />;
    }

    const teams = Object.values(useTeam.state.teams);
    const team = teams[hocState.activeTeam];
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
            isCreator={useUser.state.user.Id === team.data?.creator}
            leaveTeam={this.props.hocLeaveTeam}
            deleteTeam={this.deleteTeam}
            renameTeam={this.renameTeam}
            becomeTeamCaptain={this.props.hocBecomeTeamCaptain}
            showEnduranceOverlay={this.props.hocShowEnduranceOverlay}
            backToTeams={this.backToTeams}
            store={screenProps.store}
            navigation={navigation}
            distanceFormat={useUser.getDistanceFormat()}
          />
        ) : (
          <AddTeam {...ways} />
        )}
      </>
    );
  }

  render() {
    const { hocState, useUser, useTeam, useCompetition } = this.props;
    const { bigHeadlineHeight, isInFront } = this.state;
    const color = useUser.getColor();
    const { logo } = useCompetition.customAppDesign;
    const team = Object.values(useTeam.state.teams)[hocState.activeTeam];
    const top = TOP[this.content] + extraHeight(logo, bigHeadlineHeight);
    return (
      <View style={styles.screen}>
        {isInFront && <StatusBar style="light" />}
        <WelcomeBand
          scroll={this.scroll}
          color={color.colorCode}
          userName={useUser.state.user.name}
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

  scrolling = followScroll(this.scroll);
}

export const Teams = withTeamsHoc(TeamsScreen);

/** Where there is nobody to rate it, as in browsers, nothing opens. */
async function openStore() {
  if (Platform.OS === 'ios' && env.apple_app_id) await links.open(env.links.ios_app);
  if (Platform.OS === 'android') await links.open(env.links.android_app);
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
/** Where the page begins: the name of a team reaches into the coloured band. */
const TOP = { loading: BAND - 40, pager: BAND - 30, failure: BAND + 10, firstTeam: BAND + 10 };
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background, overflow: 'hidden' },
  content: { minHeight: '100%', paddingHorizontal: PADDING, paddingBottom: PADDING },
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
