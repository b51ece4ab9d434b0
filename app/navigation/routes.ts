import type { ImageSourcePropType } from 'react-native';
import type {
  CompetitionData,
  ExerciseStep,
  GalleryViewOptions,
  I18nText,
  OwnWorkoutTemplate,
  QuizDefinition,
  RecipeRecord,
  SurveyDefinition,
  TeamData,
  TeamMessage,
  TeamRecord,
  TrackerType,
  TrainingTabLink,
  TrainingTabStructure,
  WorkoutPlan,
  WorkoutRecord,
} from '../../common/records';
import type { MindfulnessCourseKey, MindfulnessSession } from '../content/mindfulness/mindfulnessCourses';
import type { YogaCourseKey, YogaSession } from '../content/yoga/yogaCourses';
import type { ColorPair } from '../core/SharedConstants';
import type { ApplicationStore } from '../state/ApplicationStore';
import type { TrainingProgress } from '../state/interrupted';
import type { ManualEntryParams } from '../state/model/manualEntry';
import type { FilterType } from '../state/model/sportsFilters';
import type { BuiltWorkout } from '../state/model/workouts';
import type { RankingFilter } from '../teams/ranking/RankingFilter';

type Reload = () => Promise<unknown> | undefined;
/** Synchronises, and shows how to invite others into a new team. */
type BackToTeams = (showInvite?: boolean) => unknown;
/** Members whose sign-in has run out only have to prove again who they are. */
type SignInOptions = { color?: ColorPair; reauthenticate?: boolean };
type GalleryTarget = { galleryCompetitionId: string; galleryId: string };

/** Every route of the app with the parameters that it is opened with. Routes in several stacks stand here once. */
export type Routes = {
  // Accounts
  Onboarding: { firstLoad?: boolean; logout?: boolean; deleteUser?: boolean } | undefined;
  Login: SignInOptions | undefined;
  LoginModal: SignInOptions | undefined;
  RegistrationProfile: { loginProvider: string; color?: ColorPair };
  RegistrationByEmail: { mail?: string; color?: ColorPair } | undefined;
  MailVerification: { initialSend?: boolean } | undefined;
  Settings: { backIcon?: boolean } | undefined;
  ChangeUserSetting: undefined;
  More: undefined;
  PushNotifications: undefined;
  WebView: { href: string; forgets?: boolean };

  // Teams
  /** With what was just done, the home shows what it has brought. */
  Teams: { reloadUser?: boolean; newWorkout?: WorkoutRecord; loginProvider?: string; color?: ColorPair } | undefined;
  CreateTeam: { backToTeams: BackToTeams };
  CreateGoal: {
    teamData: TeamData;
    edit: boolean;
    backToTeams: BackToTeams;
    refreshFunction: Reload;
  };
  TeamsActivities: { teamData: TeamData; refreshFunction: Reload };
  TeamsChat: { teamData: TeamData; refreshFunction: Reload };
  TeamsRanking: { teamId: string; rankingFilter: string };
  TeamsInvite: { teamData: TeamData };
  TeamMembersList: { team: TeamRecord; refreshFunction: Reload };
  TeamsOverview: object | undefined;
  TeamsJoin: { backToTeams: BackToTeams };
  TeamJoined: { teamname: string };
  NewPost: { teamData: TeamData };
  NewComment: { teamData: TeamData; messageData: TeamMessage };
  FilterRanking: {
    filterType: FilterType;
    activeFilter: RankingFilter;
    /** `WorkoutTypes` */
    sportsList: readonly number[];
    applyFilter(filter: RankingFilter): unknown;
    resetFilter(): unknown;
  };

  // Challenges
  CompetitionsTab: undefined;
  ChangeCompetition: object | undefined;
  CompetitionSignUp: { competitionId: string; competitionData?: CompetitionData };
  CompetitionSignUpTeam: { competitionId: string; competitionData?: CompetitionData };
  SelectCompetitionCreation: undefined;
  CompetitionRequestForm: { source: 'ORGANIZATION' | 'ASSOCIATION' };
  CreateOwnCompetition: undefined;
  JoinCompetition: undefined;
  ShareCompetition: { shortIdentifier: string };
  /**
   * `competitionName` as a link tells it; `isInvited`: that led here, and the member hasn't pressed anything;
   * `wasShown`: they signed in after they had read the invitation.
   */
  ConfigureCompetitionTeam: {
    competitionId: string;
    competitionName?: string;
    isInvited?: boolean;
    wasShown?: boolean;
  };
  ChallengeJoined: { teamname: string; challenge: string };
  QuizzesView: { competitionId: string; orgId: string; textColor: string; primaryTextColor: string };
  QuizView: { quiz: QuizDefinition };
  SurveyView: { survey: SurveyDefinition; competitionId: string };
  AdditionalInfoPopup: { competitionId?: string } | undefined;
  ChallengeBonusPopup: { bonus: { title: I18nText; description: I18nText } };
  CompetitionGallery: { competitionId: string; galleryId: string; galleryViewOptions?: GalleryViewOptions };
  GalleryPicture: {
    uri: string;
    color: ColorPair;
    createdAt?: number;
    userName?: string;
    galleryViewOptions?: GalleryViewOptions;
  };

  // Recording
  Running: { sport: string };
  AddNotTrackedTraining: ManualEntryParams;
  ThirdPartyTrackerImport: { trackerType: TrackerType };

  // Training
  StartTraining: undefined;
  StartTrainingGenerator: undefined;
  StartBodyweightTraining: { workout: WorkoutPlan; image?: ImageSourcePropType; movementSnack?: boolean };
  StartBodyweightTrainingCompetition: { workout: WorkoutPlan; image?: ImageSourcePropType; movementSnack?: boolean };
  /** `progress` of a workout that was interrupted */
  Training: { workout: WorkoutPlan; movementSnack?: boolean; progress?: TrainingProgress };
  Exercises: { targetGroup: number | string; backIcon?: boolean };
  Exercise: { exercise: Partial<ExerciseStep> & Pick<ExerciseStep, 'name'>; viewpoint?: string };
  OwnWorkouts: { more?: boolean } | undefined;
  OwnWorkoutBuilder: { workout?: OwnWorkoutTemplate; reloadOwnWorkouts: Reload };
  ShareOwnWorkout: { workout: OwnWorkoutTemplate; userId: string };
  TemplateWorkouts: { type: string; image?: ImageSourcePropType; title?: string; templateSourceUserId?: string };
  ResultViewLimitTraining: { limitType: string };
  MoreActivities: { trainingTabStructure: TrainingTabStructure; image?: ImageSourcePropType; title: string };
  Urls: { title: string; description: string; image?: ImageSourcePropType; urls: TrainingTabLink[] };

  // Mindfulness, yoga, recipes
  MindfulnessOverview: { courseKey: MindfulnessCourseKey };
  AudioWorkout: { exercise: MindfulnessSession };
  YogaWorkoutsOverview: { yogaCourseKey: YogaCourseKey };
  YogaWorkout: { yogaExercise: YogaSession };
  Recipes: {
    title: string;
    image?: ImageSourcePropType;
    recipeSource: string;
    hideDefaultRecipes: boolean;
    recipes: RecipeRecord[];
  } & GalleryTarget;
  StartRecipe: { recipe: RecipeRecord } & GalleryTarget;
  AddRecipeTraining: { recipe: RecipeRecord } & GalleryTarget;

  // Statistics
  Achievements: undefined;
  DoneBodyweightWorkout: { workout: WorkoutRecord };
  DoneRunningWorkout: { workout: WorkoutRecord };
  DoneIndividualWorkout: {
    workout: WorkoutRecord;
    isOwner: boolean;
    /** The address of its picture, where that is known already */
    picPath?: string;
    mindfulnessPath?: string;
  };
  ShareStatistics: { workout: WorkoutRecord };
  Share: { returnObject: BuiltWorkout };

  // Navigators that are opened by name: the first screen, or the one that was left there
  MainApp: undefined;
  TeamStack: undefined;
  CompetitionsStack: undefined;
  TrainingStack: undefined;
  StatisticStack: undefined;
  MoreStack: undefined;
};

export type RouteName = keyof Routes;

type Target<R extends RouteName> = undefined extends Routes[R]
  ? [name: R, params?: Routes[R]]
  : [name: R, params: Routes[R]];

/** What a screen does with the frame around it. Routes are opened by name alone, whichever navigator holds them. */
export type ScreenNavigation<Route extends RouteName = RouteName> = {
  /** Goes back to the route where it is open already, else opens it; closes what lies above. */
  navigate<R extends RouteName>(...target: Target<R>): void;
  /** Opens one more screen of a route that may be open already. */
  push<R extends RouteName>(...target: Target<R>): void;
  goBack(): void;
  /** Closes all screens of this stack but its first. */
  popToTop(): void;
  isFocused(): boolean;
  /** Returns the function that ends the subscription. */
  addListener(event: 'focus' | 'blur', listener: () => void): () => void;
  /** For rows, which get the navigation alone. */
  state: { routeName: Route; params: Routes[Route] };
};

export type ScreenProperties = { store: ApplicationStore };

export type ScreenProps<R extends RouteName> = {
  navigation: ScreenNavigation<R>;
  route: { name: R; params: Routes[R] };
  screenProps: ScreenProperties;
};
