import { contributionOf, countsIn, uploadsEnd } from '../../../common/competitionRules';
import { DAY_MS } from '../../../common/DAY_MS';
import { byUnit, metricOf } from '../../../common/metrics';
import type {
  CompetitionData,
  CompetitionDivisions,
  CompetitionMetric,
  CompetitionPost,
  DistanceFormat,
  WorkoutRecord,
} from '../../../common/records';
import type { CompetitionService } from '../../backend/CompetitionService';
import { isSame } from '../../core/isSame';
import { Logger } from '../../core/Logger';
import { currentLanguage } from '../../core/translation';
import type { UserCompetition } from '../../state/CompetitionContextValue';
import {
  getMetricFromViewOptions,
  getPrimaryColor,
  getPrimaryTextColor,
  getTeamCountForRanking,
  getTitle,
  getTitleColor,
  getUnitForDivisions,
  isAverageMetric,
} from '../../state/model/competitionMetrics';
import {
  estimateBestPlace,
  type OwnTeam,
  orderOwnTeams,
  orderTopTeams,
  placeOtherTeams,
  type TopTeamEntry,
} from './places';

export const emptyPage = {
  loading: true,
  refreshing: false,
  /** Why the last attempt to read it has ended early */
  failure: undefined as unknown,
  competitionData: null as CompetitionData | null,
  /** Milliseconds; 0 once it has started */
  timeToStart: 0,
  /** Milliseconds in which workouts of the ended challenge may still be uploaded */
  timeLeftToAdd: 0,
  metric: 'seconds' as CompetitionMetric,
  /** The key of the metric's values in divisions */
  unitForDivisions: '',
  primaryColor: '',
  primaryTextColor: '',
  titleColor: '',
  /** On the primary colour */
  textColor: '',
  isAverageMetric: false,
  title: '',
  teamCountForRanking: 0,

  /** What the member has done, by what a challenge can count */
  own: byUnit(() => 0),

  /** The member's teams, the best first */
  teamData: [] as OwnTeam[],
  hasTeams: false,
  /** What all of them have done, in the metric */
  teamTotal: 0,

  divisions: null as CompetitionDivisions | null,
  topTeamList: [] as TopTeamEntry[],
  /** The best of the member's teams */
  userTopTeamData: null as OwnTeam | null,
  /** Its estimated place; 0 where nobody can tell */
  topTeamPosition: 0,
  userTeamsNotInTopRanking: [] as TopTeamEntry[],

  /** The newest first */
  posts: [] as CompetitionPost[],
  loadedPosts: 0,
  /** The questionnaire can be opened. */
  additionalInfo: false,
};
export type ChallengePageState = typeof emptyPage;

/** What the page needs to know of the rest of the app */
export type Surroundings = {
  competitionId: string;
  competitionWithTeams: Pick<UserCompetition, 'teams'> & { competitionEnteredAt?: number };
  challenges: Pick<
    CompetitionService,
    | 'fetchCompetitionDataById'
    | 'fetchCompetitionUserValues'
    | 'getTeamCompetitionData'
    | 'getCompetitionTopTeams'
    | 'fetchDivisionsAround'
    | 'fetchCompetitionPostsById'
  >;
  userId: string;
  distanceFormat: DistanceFormat;
  /** From a moment on */
  workoutData(from: number): WorkoutRecord[];
  /** It waits for the member's answers. */
  isQuestionnaireOpen(): Promise<boolean>;
};

/** For challenges that begin earlier, the phone adds up what the member has done. */
const COUNTED_SINCE = Date.UTC(2022, 10, 14);
const POSTS = 10;
const DARK = '#000';
export const LIGHT = '#fff';

/** Loads what the page of one challenge shows, and keeps it up to date until it is closed. */
export class ChallengePage {
  state: ChallengePageState = emptyPage;
  private isClosed = false;
  /** Countdowns, and what is long and further down, are only for a page that is seen. */
  private isSeen = false;
  /** The scores may be older than the totals. */
  private isBehind = false;
  private loaded = Promise.resolve();
  private clock?: ReturnType<typeof setInterval>;
  private morePostsLoadable = true;
  private oldestPostLoaded = 0;
  /** By team of the member, see `Luck`. It stays the same while the page only follows what happens. */
  private luck: Record<string, number> = {};

  constructor(
    private readonly from: Surroundings,
    private readonly show: (state: ChallengePageState) => void,
  ) {}

  close() {
    this.isClosed = true;
    clearInterval(this.clock);
  }

  /** Whenever somebody comes to the page or leaves it, with the app or within it */
  async look(isSeen: boolean) {
    if (isSeen === this.isSeen) return;
    this.isSeen = isSeen;
    this.countDown();
    await this.loaded;
    if (this.isSeen) await this.follow(true);
  }

  async open() {
    Logger.logEvent('competition_overview_opened');
    this.set({ loading: true });
    await this.loadData();
    this.set({ loading: false });
    Logger.logEvent('competition_overview_loaded', { competitionId: this.from.competitionId });
  }

  async refresh() {
    this.set({ refreshing: true });
    await this.loadData();
    this.set({ refreshing: false });
  }

  /**
   * Others go on exercising. Nearly everything else follows from the totals, so it is only read when they have moved, and
   * when the member comes to the page.
   */
  async follow(isVisit = false) {
    const { loading, refreshing, failure, competitionData: known } = this.state;
    if (loading || refreshing || !known) return;
    if (failure) return this.loadData();
    this.isBehind ||= isVisit;
    await this.loadCompetitionData();
    this.isBehind ||= !isSame(this.state.competitionData, known);
    if (this.isBehind) await this.guarded(() => this.loadScores());
  }

  private set(change: Partial<ChallengePageState>) {
    // What arrives late belongs to a page that has gone.
    if (this.isClosed) return;
    this.state = { ...this.state, ...change };
    this.show(this.state);
  }

  private loadData() {
    this.loaded = this.loadEverything();
    return this.loaded;
  }

  private async loadEverything() {
    this.luck = {};
    try {
      await this.loadCompetitionData();
      await this.loadScores();
      await this.guarded(() => this.loadNewestPosts());
      if (this.state.competitionData?.viewOptions?.editAdditionalInfos || (await this.from.isQuestionnaireOpen()))
        this.set({ additionalInfo: true });
    } catch (failure) {
      Logger.logError(failure);
      this.set({ failure });
    }
  }

  private async loadCompetitionData() {
    const { competitionId, challenges } = this.from;
    const competitionData = await challenges.fetchCompetitionDataById(competitionId);
    Logger.setUserProperties({ activeChallenge: competitionId });
    const metric = getMetricFromViewOptions(competitionData);
    const primaryColor = getPrimaryColor(competitionData, DARK);
    // A challenge without colours is black.
    const textColor = competitionData?.viewOptions?.light || primaryColor === DARK ? LIGHT : DARK;
    this.set({
      failure: undefined,
      competitionData,
      metric,
      unitForDivisions: getUnitForDivisions(metric),
      primaryTextColor: getPrimaryTextColor(competitionData, DARK),
      primaryColor,
      textColor,
      titleColor: getTitleColor(competitionData, textColor, LIGHT),
      isAverageMetric: isAverageMetric(metric),
      title: getTitle(competitionData, currentLanguage()),
      teamCountForRanking: getTeamCountForRanking(competitionData),
    });
    this.countDown();
  }

  private countDown() {
    clearInterval(this.clock);
    if (this.isClosed || !this.state.competitionData) return;
    const { startTime = 0, endTime = 0, hoursToSyncAfter } = this.state.competitionData;
    const tick = () => {
      const now = Date.now();
      const timeToStart = Math.max(0, startTime - now);
      const timeLeftToAdd = now > endTime ? Math.max(0, uploadsEnd({ endTime, hoursToSyncAfter }) - now) : 0;
      if (timeToStart !== this.state.timeToStart || timeLeftToAdd !== this.state.timeLeftToAdd)
        this.set({ timeToStart, timeLeftToAdd });
    };
    tick();
    if (this.isSeen) this.clock = setInterval(tick, 1000);
  }

  /** What changes with every workout */
  private async loadScores() {
    this.isBehind = false;
    const isCounted = (this.state.competitionData?.startTime ?? 0) > COUNTED_SINCE;
    await (isCounted ? this.loadUserPoints() : this.addUpUserPoints());
    const teams = await this.fetchTeams();
    await this.guarded(() => this.loadDivisions(teams));
    await this.guarded(() => this.loadTopTeams());
    if (teams.length) this.showTeams(teams);
  }

  /** For what the page can do without. It is tried again when the page next looks at the totals. */
  private async guarded(step: () => Promise<void>) {
    try {
      await step();
    } catch (error) {
      Logger.logError(error);
      this.isBehind = true;
    }
  }

  private async loadUserPoints() {
    const { challenges, competitionId, userId } = this.from;
    const values = await challenges.fetchCompetitionUserValues(competitionId, userId);
    this.set({ own: { ...emptyPage.own, ...values } });
  }

  private addUpUserPoints() {
    const { competitionWithTeams, workoutData } = this.from;
    const competition = this.state.competitionData ?? ({} as Partial<CompetitionData>);
    const { startTime = 0 } = competition;
    const enteredAt = competitionWithTeams.competitionEnteredAt ?? 0;
    const counted = workoutData(Math.max(enteredAt, startTime))
      .filter(countsIn(competition, enteredAt))
      .map((workout) => contributionOf(competition, workout));
    this.set({ own: byUnit((unit) => sum(counted, unit)) });
  }

  private async fetchTeams() {
    const { challenges, competitionId, competitionWithTeams } = this.from;
    const teams: OwnTeam[] = [];
    for (const id of competitionWithTeams.teams) {
      const entry = await challenges.getTeamCompetitionData(competitionId, id);
      if (entry) teams.push({ ...entry, id });
    }
    const { division, subdivision } = teams[0] ?? {};
    Logger.setUserProperties({ ...(division && { division }), ...(subdivision && { subdivision }) });
    return teams;
  }

  /** Only the division of the best team comes with its parts. */
  private async loadDivisions(teams: OwnTeam[]) {
    const { metric, competitionData } = this.state;
    const { showDivisions, showSubdivisions } = competitionData?.viewOptions ?? {};
    const division = orderOwnTeams(teams, metric)[0]?.division;
    if (!this.isSeen || !showDivisions || !division) return;
    const { challenges, competitionId } = this.from;
    this.set({ divisions: await challenges.fetchDivisionsAround(competitionId, division, showSubdivisions) });
  }

  private async loadTopTeams() {
    const { challenges, competitionId } = this.from;
    const { metric, teamCountForRanking } = this.state;
    const topTeams = await challenges.getCompetitionTopTeams(competitionId, metric, teamCountForRanking);
    this.set({ topTeamList: orderTopTeams(topTeams ?? {}, metric) });
  }

  private showTeams(unordered: OwnTeam[]) {
    const { topTeamList, metric, competitionData, teamCountForRanking } = this.state;
    const teams = orderOwnTeams(unordered, metric);
    const field = [topTeamList, metric] as const;
    const luckOf = (id: string) => {
      this.luck[id] ??= Math.random();
      return this.luck[id];
    };
    const ranking = [competitionData?.teamCount ?? 0, teamCountForRanking, luckOf] as const;
    this.set({
      teamData: teams,
      hasTeams: true,
      teamTotal: sum(teams, metricOf(metric).teamTotal),
      userTopTeamData: teams[0],
      topTeamPosition: estimateBestPlace(teams[0], ...field, ...ranking),
      userTeamsNotInTopRanking: placeOtherTeams(teams, ...field, this.from.distanceFormat, ...ranking),
    });
  }

  private async loadNewestPosts() {
    this.morePostsLoadable = true;
    // Some are dated ahead.
    this.oldestPostLoaded = -(Date.now() + 12 * DAY_MS);
    this.set({ loadedPosts: 0, posts: [] });
    await this.loadPosts();
  }

  loadPosts = async () => {
    const { competitionData, userTopTeamData, posts, loadedPosts } = this.state;
    const { showPosts, divisionPosts, subdivisionPosts } = competitionData?.viewOptions ?? {};
    if (!showPosts || !this.morePostsLoadable) return;
    const feed = (subdivisionPosts ? userTopTeamData?.subdivision : divisionPosts && userTopTeamData?.division) || '';
    const { challenges, competitionId } = this.from;
    const since = this.oldestPostLoaded;
    const more = await challenges.fetchCompetitionPostsById(competitionId, since, POSTS, feed);
    // The end of the list may be reached twice.
    if (since !== this.oldestPostLoaded) return;
    if (more.length < POSTS) this.morePostsLoadable = false;
    if (!more.length) return;
    const known = new Map([...more, ...posts].map((post) => [post.createdAt, post]));
    const merged = [...known.values()].sort((one, other) => one.createdAt - other.createdAt);
    this.oldestPostLoaded = merged[merged.length - 1].createdAt + 1;
    this.set({ posts: merged, loadedPosts: loadedPosts + POSTS });
  };
}

const sum = <Key extends string>(records: { [key in Key]?: number }[], key: Key) =>
  records.reduce((total, record) => total + (record[key] || 0), 0);
