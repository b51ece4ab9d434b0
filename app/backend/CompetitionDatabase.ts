import { endBefore, limitToFirst, limitToLast, orderByChild, type QueryConstraint, startAt } from 'firebase/database';
import { divisionsWithAverages, withAverages } from '../../common/competitionAverages';
import { isKey } from '../../common/isKey';
import { metricOf } from '../../common/metrics';
import type {
  AdditionalInfoAnswers,
  AdditionalInfoDefinition,
  CompetitionData,
  CompetitionDivisions,
  CompetitionMetric,
  CompetitionPost,
  CompetitionUserValues,
  CreatedCompetition,
  Division,
  FeaturedCompetition,
  GalleryEntry,
  GalleryViewOptions,
  RegistrationOption,
  SurveyAnswers,
  TeamCompetitionEntry,
  TeamCreationRules,
} from '../../common/records';
import { type Device, thisDevice } from './device';
import { FirebaseConnector } from './FirebaseConnector';

const RANKING_COUNT = 10;

/** The id of the workout leads to the picture itself. */
export type GalleryPicture = GalleryEntry & { workoutId: string };

const newestFirst = (posts: Record<string, CompetitionPost> | null) =>
  Object.values(posts ?? {})
    .filter(Boolean)
    .sort((one, other) => one.createdAt - other.createdAt);

const postsPath = (competitionId: string, divisionKey?: string) =>
  divisionKey
    ? `competitions/${competitionId}/organizationPosts/${divisionKey}`
    : `competitions/${competitionId}/posts`;

/** What the app reads of challenges; the backend writes all of it but the answers to surveys. */
export class CompetitionDatabase {
  protected readonly connector: FirebaseConnector;

  constructor(device: Device = thisDevice) {
    this.connector = new FirebaseConnector(device);
  }

  async fetchCompetitionDataById(competitionId: string) {
    const path = `competitions/${competitionId}/data`;
    const data = await this.fetch<CompetitionData>('fetch_competition_data_by_id', path);
    return data && withAverages(data);
  }

  /**
   * The `count` newest pictures of a gallery, or those before one of them. Without `galleryId` it is the challenge's own
   * gallery.
   */
  async fetchCompetitionGalleryDataById(
    competitionId: string,
    galleryId: string | undefined,
    count: number,
    before?: GalleryPicture,
  ): Promise<GalleryPicture[]> {
    const gallery = galleryId ? `galleries/${galleryId}` : 'gallery';
    const entries = await this.fetch<Record<string, GalleryEntry>>(
      'fetch_competition_gallery_data_by_id',
      `competitions/${competitionId}/${gallery}`,
      orderByChild('createdAt'),
      ...(before ? [endBefore(before.createdAt, before.workoutId)] : []),
      limitToLast(count),
    );
    return Object.entries(entries ?? {})
      .map(([workoutId, entry]) => ({ ...entry, workoutId }))
      .sort((one, other) => other.createdAt - one.createdAt || (one.workoutId < other.workoutId ? 1 : -1));
  }

  fetchCompetitionGalleryViewOptions(competitionId: string, galleryId: string) {
    const path = `competitions/${competitionId}/data/viewOptions/galleryDetails/${galleryId}`;
    const read = () => this.connector.read<GalleryViewOptions>(path);
    return this.connector.attempt('fetch_competition_gallery_viewOptions', read, true, { competitionId, galleryId });
  }

  fetchCompetitionAdditionalInfoById(competitionId: string) {
    return this.fetch<AdditionalInfoDefinition>(
      'fetch_competition_additional_info_by_id',
      `competitions/${competitionId}/additionalInfo`,
    );
  }

  getUserAdditionalInfos(uid: string, competitionId: string) {
    return this.fetch<AdditionalInfoAnswers>(
      'get_user_additional_infos',
      `competitionsAdditionalInfoUserAnswers/${competitionId}/${uid}`,
    );
  }

  fetchFeaturedCompetitions() {
    return this.fetch<Record<string, FeaturedCompetition>>('fetch_featured_competitions', 'featuredCompetitions');
  }

  fetchTeamCompetitionData(competitionId: string, teamId: string) {
    return this.fetch<TeamCompetitionEntry>(
      'fetch_team_competition_data',
      `competitions/${competitionId}/teams/${teamId}`,
    );
  }

  /** The best `count` teams by their id, in no order */
  fetchCompetitionTopTeams(competitionId: string, metric: CompetitionMetric = 'seconds', count = RANKING_COUNT) {
    return this.fetch<Record<string, TeamCompetitionEntry>>(
      'fetch_competition_top_teams',
      `competitions/${competitionId}/teams`,
      orderByChild(metricOf(metric).ranking),
      limitToLast(count < 1 ? RANKING_COUNT : count),
    );
  }

  async fetchCompetitionDivisionDataById(competitionId: string) {
    const path = `competitions/${competitionId}/divisions`;
    const divisions = await this.fetch<CompetitionDivisions>('fetch_competition_division_data', path);
    return divisions && divisionsWithAverages(divisions);
  }

  /** All divisions, and the parts of one of them: those of all the others are many times as long. */
  async fetchDivisionsAround(competitionId: string, division: string, withParts = false) {
    const read = <Value>(place: string) =>
      this.fetch<Value>('fetch_competition_division_data', `competitions/${competitionId}/divisions/${place}`);
    const [list, parts] = await Promise.all([
      read<NonNullable<CompetitionDivisions['list']>>('list'),
      withParts ? read<Record<string, Division>>(`subdivisions/list/${division}`) : null,
    ]);
    return divisionsWithAverages({
      list: list ?? undefined,
      subdivisions: parts ? { list: { [division]: parts } } : undefined,
    });
  }

  /** The `limit` newest posts from `since` on, which is negative as their `createdAt` is. */
  async fetchCompetitionPostsById(competitionId: string, since: number, limit: number, divisionKey?: string) {
    return newestFirst(
      await this.fetch(
        'fetch_competition_posts',
        postsPath(competitionId, divisionKey),
        orderByChild('createdAt'),
        startAt(since),
        limitToFirst(limit),
      ),
    );
  }

  /** All published posts with a quiz that can be answered */
  async fetchCompetitionQuizPostsById(competitionId: string, divisionKey?: string) {
    const posts = newestFirst(
      await this.fetch(
        'fetch_competition_quiz_posts_by_id',
        postsPath(competitionId, divisionKey),
        orderByChild('quiz'),
        // Records come after every text, posts without a quiz before.
        startAt('!'),
      ),
    );
    return posts.filter(({ createdAt, quiz }) => createdAt > -Date.now() && quiz?.questions?.[0]?.answers?.length);
  }

  async fetchCompetitionRegistrationDataById(competitionId: string) {
    const options = await this.fetch<RegistrationOption[]>(
      'fetch_competition_registration',
      `competitions/${competitionId}/registration`,
    );
    // A list has holes where one of its elements is missing, or comes as a record.
    return Object.values(options ?? {}).filter(Boolean);
  }

  /** Null for an unknown code */
  async retrieveCompetitionByShortIdentifier(code: string) {
    const competitionId = await this.lookUp('retrieve_competition_by_short_id', 'competitionShortIdentifiers', code);
    if (!competitionId) return null;
    return { competitionData: await this.fetchCompetitionDataById(competitionId), competitionId };
  }

  /** The challenges that the member made */
  getCreatedCompetitions(uid: string) {
    return this.fetch<Record<string, CreatedCompetition>>('get_created_competitions', `users/${uid}/competitions`);
  }

  fetchCompetitionTeamCreationRules(competitionId: string) {
    return this.connector.read<TeamCreationRules>(`competitionsTeamCreationRules/${competitionId}`);
  }

  fetchCompetitionUserValues(competitionId: string, uid: string) {
    return this.connector.read<CompetitionUserValues>(`competitionUsers/${competitionId}/${uid}`);
  }

  setSurveyResults(competitionId: string, surveyKey: string, uid: string, answers: SurveyAnswers) {
    return this.connector.setSingleField(`surveyAnswers/${competitionId}/${surveyKey}/${uid}`, answers);
  }

  /** Reads once; `step` names it in crash reports. */
  protected fetch<Value>(step: string, path: string, ...constraints: QueryConstraint[]) {
    return this.connector.attempt(step, () => this.connector.read<Value>(path, constraints));
  }

  /** Whose code it is */
  protected async lookUp(step: string, codes: string, code: string) {
    return isKey(code) ? this.fetch<string>(step, `${codes}/${code}`) : null;
  }
}
