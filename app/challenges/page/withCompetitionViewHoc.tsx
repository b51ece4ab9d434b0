/*
 * Connects a challenge screen with a `ChallengePage`, which does the loading and reports each new
 * state through a callback into `setState`. The container decides when the page acts: it opens it
 * on mounting, tells it whether anybody sees it, and has it follow the others by timer and after
 * workouts. The wrapped screen gets that state and the handlers as `hoc…` props. User and
 * competition contexts are narrowed to the few values needed before they reach the container.
 */
import type { ComponentType } from 'react';
import { Animated, AppState } from 'react-native';
import { metricOf, type Unit } from '../../../common/metrics';
import type { ColorPair, DistanceFormat } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { CompetitionService } from '../../backend/CompetitionService';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import type { UserCompetition } from '../../state/CompetitionContextValue';
import { withUseUser } from '../../state/UserContext';
import type { UserContextValue } from '../../state/UserContextValue';
import { ChallengePage, type ChallengePageState, emptyPage } from './ChallengePage';

type ContainerProps = {
  userState: {
    userId: string;
    color: ColorPair;
    distanceFormat: DistanceFormat;
    workoutData: UserContextValue['workoutData'];
  };
  navigation: ScreenNavigation;
  competitionId: string;
  competitionWithTeams: UserCompetition;
  competitionState: Pick<
    CompetitionContextValue,
    'customAppDesign' | 'getSpecialMetricSymbol' | 'getSpecialMetricSymbolShort'
  >;
};

export type CompetitionViewProps = ContainerProps & {
  hocState: ChallengePageState & { scroll: Animated.Value };
  hocRefreshData(): Promise<void>;
  hocLoadPosts(): Promise<void>;
  /** The unit of the metric, with a blank before it */
  hocHandleUnit(long: boolean, average: boolean): string;
};

/** How often the page looks whether the others have moved on */
const FOLLOW_MS = 20_000;

export function withCompetitionViewHoc(Screen: ComponentType<CompetitionViewProps>) {
  class CompetitionViewContainer extends PromiseComponent<ContainerProps, ChallengePageState> {
    state = emptyPage;
    /**
     * Kept apart from the page's state, so one and the same value drives the animation through all
     * updates; `render` puts the two together.
     */
    private readonly scroll = new Animated.Value(0);
    private readonly stored = new AsyncStorageService();
    /**
     * `newPage` reads `this.props`, which the base constructor has set by the time field
     * initialisers run. Opening waits for the mount, as the page reports through `setState`.
     */
    private page = this.newPage();
    private following?: ReturnType<typeof setInterval>;
    private stopLooking: (() => void)[] = [];

    componentDidMount() {
      this.open();
      // `follow` is an arrow field, so `off` gets the same function again and can remove it.
      // Unlike the timer, this event is followed even while the page is unseen.
      events.on('WORKOUTS_UPDATED', this.follow);
      const { navigation } = this.props;
      this.following = setInterval(() => this.isSeen() && this.follow(), FOLLOW_MS);
      const changes = AppState.addEventListener('change', this.look);
      this.stopLooking = [
        navigation.addListener('focus', this.look),
        navigation.addListener('blur', this.look),
        () => changes.remove(),
      ];
    }
    /**
     * By now `this.props` has the new id, which `newPage` reads. The old page is closed before the
     * state is emptied and its successor opens. Timer and listeners can stay, since they reach the
     * page through `this.page`.
     */
    componentDidUpdate({ competitionId }: ContainerProps) {
      if (competitionId === this.props.competitionId) return;
      this.page.close();
      this.setState(emptyPage);
      this.page = this.newPage();
      this.open();
    }
    componentWillUnmount() {
      this.page.close();
      events.off('WORKOUTS_UPDATED', this.follow);
      clearInterval(this.following);
      for (const stop of this.stopLooking) stop();
    }

    /**
     * `look` goes first, so the page hears whether it is seen before it starts to load.
     */
    private open() {
      this.look();
      this.page.open();
    }
    /**
     * The state `inactive`, which iOS reports during a short interruption, still counts as seen.
     */
    private isSeen = () => this.props.navigation.isFocused() && AppState.currentState !== 'background';
    private look = () => this.page.look(this.isSeen()).catch(Logger.logError);

    /**
     * The props are read once, when the page is made; a later `competitionId` leads to a new page,
     * other changed props don't.
     */
    private newPage() {
      const { competitionId, competitionWithTeams, userState } = this.props;
      const { userId, distanceFormat, workoutData } = userState;
      const surroundings = {
        competitionId,
        competitionWithTeams,
        challenges: new CompetitionService(),
        userId,
        distanceFormat,
        workoutData,
        isQuestionnaireOpen: async () => {
          // Without a stored record the questionnaire doesn't count as open; it takes an explicit
          // `false`.
          const questionnaire = await this.stored.getAdditionalInfoForChallenge(userId, competitionId);
          return questionnaire?.isAnswered === false;
        },
      };
      return new ChallengePage(surroundings, (state) => this.setState(state));
    }

    private follow = () => this.page.follow().catch(Logger.logError);
    /**
     * A failure goes on to the caller here, whereas `follow` and `loadPosts` log theirs.
     */
    refreshData = () => this.page.refresh();
    loadPosts = () => this.page.loadPosts().catch(Logger.logError);

    handleUnit = (long: boolean, average: boolean) =>
      ` ${this.unit(long).trim()}${average ? ` ${translate('AVERAGE')}` : ''}`;

    private unit(long: boolean) {
      const { userState, competitionState } = this.props;
      const distance = userState.distanceFormat === 'miles' ? 'MILES' : 'KILOMETER';
      // Times are named in minutes because scores are shown in them. The `Record` makes the
      // compiler ask for a name when a `Unit` is added.
      const names: Record<Unit, string> = {
        seconds: translate(long ? 'CHALLENGE_OVERVIEW_MINUTES' : 'CHALLENGE_OVERVIEW_MINUTES_SHORT'),
        km: translate(long ? distance : `${distance}_SHORT`),
        points: long ? translate('POINTS') : 'p',
        custom: long ? competitionState.getSpecialMetricSymbol() : competitionState.getSpecialMetricSymbolShort(),
      };
      return names[metricOf(this.state.metric).unit];
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={{ ...this.state, scroll: this.scroll }}
          hocRefreshData={this.refreshData}
          hocLoadPosts={this.loadPosts}
          hocHandleUnit={this.handleUnit}
        />
      );
    }
  }
  return withUseUser(
    withUseCompetition(
      CompetitionViewContainer,
      ({ customAppDesign, getSpecialMetricSymbol, getSpecialMetricSymbolShort }) => ({
        customAppDesign,
        getSpecialMetricSymbol,
        getSpecialMetricSymbolShort,
      }),
    ),
    (user) => ({
      userId: user.state.user.Id,
      color: user.getColor(),
      distanceFormat: user.getDistanceFormat(),
      workoutData: user.workoutData,
    }),
  );
}
