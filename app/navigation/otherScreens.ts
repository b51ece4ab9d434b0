/*
 * Ties route names to the components that draw them, each behind a function that hands its
 * component over. `screens.ts` takes only the type of this map at the start. The map itself
 * arrives through a dynamic import inside `later`, which looks the route up by name, calls the
 * function and keeps the component. A normal import of this module there would pull all these
 * screens into the start of the app. A route of `tree` that is neither here nor among the first
 * screens fails to compile in `screens.ts`, because `loaded` accepts only keys of this map.
 */
import type { JSXElementConstructor } from 'react';
import { Login } from '../accounts/login/Login';
import { ChangeUserSetting } from '../accounts/profile/ChangeUserSetting';
import { RegistrationByEmail } from '../accounts/registration/RegistrationByEmail';
import { RegistrationProfile } from '../accounts/registration/RegistrationProfile';
import { PushNotifications } from '../accounts/settings/PushNotifications';
import { Settings } from '../accounts/settings/Settings';
import { MailVerification } from '../accounts/verification/MailVerification';
import { WebView } from '../accounts/webview/WebView';
import { Running } from '../activities/gps/Running';
import { ThirdPartyTrackerImport } from '../activities/import/ThirdPartyTrackerImport';
import { AddNotTrackedTraining } from '../activities/manual/AddNotTrackedTraining';
import { JoinCompetition } from '../challenges/codes/JoinCompetition';
import { ShareCompetition } from '../challenges/codes/ShareCompetition';
import { CompetitionRequestForm } from '../challenges/creation/CompetitionRequestForm';
import { CreateOwnCompetition } from '../challenges/creation/CreateOwnCompetition';
import { SelectCompetitionCreation } from '../challenges/creation/SelectCompetitionCreation';
import { CompetitionGallery } from '../challenges/galleries/CompetitionGallery';
import { GalleryPicture } from '../challenges/galleries/GalleryPicture';
import { ChallengeBonusPopup } from '../challenges/joining/ChallengeBonusPopup';
import { ChallengeJoined } from '../challenges/joining/ChallengeJoined';
import { ConfigureCompetitionTeam } from '../challenges/joining/ConfigureCompetitionTeam';
import { AdditionalInfoPopup } from '../challenges/questionnaire/AdditionalInfoPopup';
import { QuizView } from '../challenges/questions/QuizView';
import { QuizzesView } from '../challenges/questions/QuizzesView';
import { SurveyView } from '../challenges/questions/SurveyView';
import { CompetitionSignUp } from '../challenges/signUp/CompetitionSignUp';
import { ChangeCompetition } from '../challenges/tab/ChangeCompetition';
import { CompetitionsTab } from '../challenges/tab/CompetitionsTab';
import { AudioWorkout } from '../mindfulness/AudioWorkout';
import { MindfulnessOverview } from '../mindfulness/MindfulnessOverview';
import { YogaWorkout } from '../mindfulness/YogaWorkout';
import { YogaWorkoutsOverview } from '../mindfulness/YogaWorkoutsOverview';
import { AddRecipeTraining } from '../recipes/AddRecipeTraining';
import { Recipes } from '../recipes/Recipes';
import { StartRecipe } from '../recipes/StartRecipe';
import { Achievements } from '../statistics/Achievements';
import { Share } from '../statistics/share/Share';
import { DoneBodyweightWorkout } from '../statistics/workouts/DoneBodyweightWorkout';
import { DoneIndividualWorkout } from '../statistics/workouts/DoneIndividualWorkout';
import { DoneRunningWorkout } from '../statistics/workouts/DoneRunningWorkout';
import { NewComment } from '../teams/chat/NewComment';
import { NewPost } from '../teams/chat/NewPost';
import { TeamsChat } from '../teams/chat/TeamsChat';
import { TeamsActivities } from '../teams/feed/TeamsActivities';
import { CreateTeam } from '../teams/founding/CreateTeam';
import { CreateGoal } from '../teams/goals/CreateGoal';
import { TeamsInvite } from '../teams/invite/TeamsInvite';
import { TeamJoined } from '../teams/join/TeamJoined';
import { TeamsJoin } from '../teams/join/TeamsJoin';
import { TeamMembersList } from '../teams/members/TeamMembersList';
import { TeamsOverviewRoute } from '../teams/overview/TeamsOverviewRoute';
import { FilterRanking } from '../teams/ranking/FilterRanking';
import { TeamsRanking } from '../teams/ranking/TeamsRanking';
import { Exercise } from '../training/exercises/Exercise';
import { Exercises } from '../training/exercises/Exercises';
import { StartTrainingGenerator } from '../training/generator/StartTrainingGenerator';
import { StartBodyweightTraining } from '../training/guided/StartBodyweightTraining';
import { Training } from '../training/guided/Training';
import { MoreActivities } from '../training/MoreActivities';
import { OwnWorkoutBuilder } from '../training/ownWorkouts/OwnWorkoutBuilder';
import { OwnWorkouts } from '../training/ownWorkouts/OwnWorkouts';
import { ShareOwnWorkout } from '../training/ownWorkouts/ShareOwnWorkout';
import { ResultViewLimitTraining } from '../training/ResultViewLimitTraining';
import { TemplateWorkouts } from '../training/templates/TemplateWorkouts';
import { Urls } from '../training/Urls';
import type { ScreenProps } from './routes';
import type { ScreenName } from './tree';

/**
 * Every screen that isn't there from the start. Browsers fetch them in one piece, for what several pieces share would
 * have to come before the first screen. Behind these functions, each only runs when it is opened.
 */
export const otherScreens = {
  Login: () => Login,
  // One component under two names, because a route's name decides where it opens: `Login` belongs
  // to the start stack, while `LoginModal` is an outer modal and can lie over the whole app. Both
  // take the same parameters.
  LoginModal: () => Login,
  RegistrationByEmail: () => RegistrationByEmail,
  RegistrationProfile: () => RegistrationProfile,
  MailVerification: () => MailVerification,
  ChangeUserSetting: () => ChangeUserSetting,
  Settings: () => Settings,
  PushNotifications: () => PushNotifications,
  // `openAddress` comes here with web addresses, unless they are meant to open outside. As an
  // outer modal it has an empty list of routes above it, so `pathTo` gives just `['WebView']`.
  WebView: () => WebView,
  TeamsJoin: () => TeamsJoin,
  TeamJoined: () => TeamJoined,
  TeamsOverview: () => TeamsOverviewRoute,
  TeamsInvite: () => TeamsInvite,
  TeamsActivities: () => TeamsActivities,
  TeamsChat: () => TeamsChat,
  // An inner modal: `pathTo` gives `['SheetsOverApp', 'NewPost']`, so it is reached without naming
  // a tab.
  NewPost: () => NewPost,
  NewComment: () => NewComment,
  CreateTeam: () => CreateTeam,
  CreateGoal: () => CreateGoal,
  TeamsRanking: () => TeamsRanking,
  FilterRanking: () => FilterRanking,
  TeamMembersList: () => TeamMembersList,
  CompetitionsTab: () => CompetitionsTab,
  ChangeCompetition: () => ChangeCompetition,
  JoinCompetition: () => JoinCompetition,
  ShareCompetition: () => ShareCompetition,
  // It stands beside the tabs, not in one of them, so its path is `SheetsOverApp`, `StartOrApp`
  // and then its own name, whichever tab is open.
  ConfigureCompetitionTeam: () => ConfigureCompetitionTeam,
  ChallengeJoined: () => ChallengeJoined,
  ChallengeBonusPopup: () => ChallengeBonusPopup,
  CompetitionSignUp: () => CompetitionSignUp,
  // The sign-up under a second name for the team stack. With a name of its own, `pathTo` leads
  // into `TeamStack`, whereas `CompetitionSignUp` leads into `CompetitionsStack`. The component
  // must cope with both, and `tabs.tsx` hides the tab bar for this one by name.
  CompetitionSignUpTeam: () => CompetitionSignUp,
  SelectCompetitionCreation: () => SelectCompetitionCreation,
  CreateOwnCompetition: () => CreateOwnCompetition,
  CompetitionRequestForm: () => CompetitionRequestForm,
  QuizzesView: () => QuizzesView,
  QuizView: () => QuizView,
  SurveyView: () => SurveyView,
  // Its parameters may be missing altogether, so the component must accept `undefined`. The name
  // also stands in `WITHOUT_SWIPE` and `FREE`, which have to follow if it is renamed.
  AdditionalInfoPopup: () => AdditionalInfoPopup,
  CompetitionGallery: () => CompetitionGallery,
  GalleryPicture: () => GalleryPicture,
  Running: () => Running,
  StartTrainingGenerator: () => StartTrainingGenerator,
  StartBodyweightTraining: () => StartBodyweightTraining,
  // The same start page for the challenges tab. The plain name stands in the training and the More
  // stack, so opening that one from a challenge would leave the tab.
  StartBodyweightTrainingCompetition: () => StartBodyweightTraining,
  // `screens.ts` names the `exercises` texts for this route and for `Exercise`. `later` waits for
  // the code and the texts together, so neither screen is drawn before its texts are there.
  Training: () => Training,
  Exercises: () => Exercises,
  Exercise: () => Exercise,
  // It stands in both the training and the More stack, yet needs one entry, since `screens.ts`
  // removes duplicate names. `pathTo` prefers the stack that is open; from elsewhere it takes
  // `TrainingStack`, which comes first in `TABS`.
  OwnWorkouts: () => OwnWorkouts,
  OwnWorkoutBuilder: () => OwnWorkoutBuilder,
  ShareOwnWorkout: () => ShareOwnWorkout,
  TemplateWorkouts: () => TemplateWorkouts,
  MoreActivities: () => MoreActivities,
  Urls: () => Urls,
  ResultViewLimitTraining: () => ResultViewLimitTraining,
  ThirdPartyTrackerImport: () => ThirdPartyTrackerImport,
  AddNotTrackedTraining: () => AddNotTrackedTraining,
  Recipes: () => Recipes,
  StartRecipe: () => StartRecipe,
  AddRecipeTraining: () => AddRecipeTraining,
  Achievements: () => Achievements,
  // The three screens of finished workouts stand in the team and the statistics stack. Opened from
  // the training tab, they land in `TeamStack`, the first of the two in `TABS`.
  DoneBodyweightWorkout: () => DoneBodyweightWorkout,
  DoneRunningWorkout: () => DoneRunningWorkout,
  DoneIndividualWorkout: () => DoneIndividualWorkout,
  Share: () => Share,
  // Unlike the other shared components, this one gets different parameters by route:
  // `returnObject` under `Share`, `workout` under `ShareStatistics`. It has to tell them apart.
  // Only `Share` is listed in `WITHOUT_SWIPE`.
  ShareStatistics: () => Share,
  MindfulnessOverview: () => MindfulnessOverview,
  AudioWorkout: () => AudioWorkout,
  YogaWorkoutsOverview: () => YogaWorkoutsOverview,
  YogaWorkout: () => YogaWorkout,
} satisfies { [R in ScreenName]?: () => JSXElementConstructor<ScreenProps<R>> };
