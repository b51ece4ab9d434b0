import type { RouteName } from './routes';

/** The screens of each navigator, in order. The first one is where it starts. */
export const tree = {
  outerModals: [
    'Exercise',
    'WebView',
    'TeamJoined',
    'ChallengeJoined',
    'TeamsJoin',
    'LoginModal',
    'QuizzesView',
    'QuizView',
    'SurveyView',
    'AdditionalInfoPopup',
    'ChallengeBonusPopup',
    'CompetitionGallery',
    'GalleryPicture',
  ],
  innerModals: ['NewPost', 'NewComment', 'FilterRanking'],
  start: ['Onboarding', 'Login', 'RegistrationProfile', 'RegistrationByEmail', 'MailVerification'],
  besideTabs: ['Settings', 'ChangeUserSetting', 'ConfigureCompetitionTeam'],
  TeamStack: [
    'Teams',
    'CreateTeam',
    'CreateGoal',
    'TeamsActivities',
    'TeamsChat',
    'DoneBodyweightWorkout',
    'DoneRunningWorkout',
    'DoneIndividualWorkout',
    'TeamsRanking',
    'TeamsInvite',
    'TeamMembersList',
    'TeamsOverview',
    'CompetitionSignUpTeam',
    'ShareStatistics',
  ],
  CompetitionsStack: [
    'CompetitionsTab',
    'ChangeCompetition',
    'CompetitionSignUp',
    'SelectCompetitionCreation',
    'CompetitionRequestForm',
    'CreateOwnCompetition',
    'JoinCompetition',
    'ShareCompetition',
    'StartBodyweightTrainingCompetition',
  ],
  TrainingStack: [
    'StartTraining',
    'StartTrainingGenerator',
    'StartBodyweightTraining',
    'StartRecipe',
    'Training',
    'OwnWorkouts',
    'TemplateWorkouts',
    'OwnWorkoutBuilder',
    'MindfulnessOverview',
    'AudioWorkout',
    'YogaWorkoutsOverview',
    'YogaWorkout',
    'ShareOwnWorkout',
    'Share',
    'Recipes',
    'ResultViewLimitTraining',
    'Running',
    'AddNotTrackedTraining',
    'AddRecipeTraining',
    'ThirdPartyTrackerImport',
    'MoreActivities',
    'Urls',
  ],
  StatisticStack: [
    'Achievements',
    'DoneBodyweightWorkout',
    'DoneRunningWorkout',
    'DoneIndividualWorkout',
    'ShareStatistics',
  ],
  MoreStack: [
    'More',
    'Exercises',
    'PushNotifications',
    'OwnWorkouts',
    'OwnWorkoutBuilder',
    'ShareOwnWorkout',
    'StartBodyweightTraining',
  ],
} as const satisfies Record<string, readonly RouteName[]>;

export const TABS = ['TeamStack', 'CompetitionsStack', 'TrainingStack', 'StatisticStack', 'MoreStack'] as const;
export type TabName = (typeof TABS)[number];

/** Their back key asks first, or does more than leave. An iPhone's swipe would leave at once. */
export const WITHOUT_SWIPE: readonly RouteName[] = [
  'AdditionalInfoPopup',
  'ChallengeJoined',
  'OwnWorkoutBuilder',
  'Running',
  'Share',
  'Training',
];

/** Who is there can be asked something: in a tab, and neither at a workout nor being welcomed. */
export const FREE: readonly string[] = [
  ...TABS.flatMap((tab) => (tab === 'TrainingStack' ? tree[tab].slice(0, 1) : tree[tab])),
  'AdditionalInfoPopup',
];

/** Every route that shows a screen, not a navigator. */
export type ScreenName = (typeof tree)[keyof typeof tree][number];

/** What lies below modal screens and below sheets */
export const BELOW = ['SheetsOverApp', 'StartOrApp'];

/** The routes above each route, the outermost first: one list for each place where it stands. */
function placesOf(name: string): string[][] {
  const isIn = (screens: readonly string[]) => screens.includes(name);
  if (isIn(tree.outerModals)) return [[]];
  if (isIn(tree.innerModals)) return [BELOW.slice(0, 1)];
  if (isIn(tree.besideTabs) || name === 'MainApp') return [BELOW];
  if (isIn(tree.start)) return [[...BELOW, 'StartStack']];
  if (isIn(TABS)) return [[...BELOW, 'MainApp']];
  return TABS.filter((tab) => isIn(tree[tab])).map((tab) => [...BELOW, 'MainApp', tab]);
}

/** The way to a route. Of several places it takes the one that is open, say the tab in which the person is. */
export function pathTo(name: string, openRoutes: string[]): string[] {
  const places = placesOf(name);
  const isOpen = (place: string[]) => place.every((route, level) => route === openRoutes[level]);
  return [...(places.find(isOpen) ?? places[0] ?? []), name];
}
