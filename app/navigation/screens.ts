import type { ComponentType } from 'react';
import { More } from '../accounts/more/More';
import { Onboarding } from '../accounts/start/Onboarding';
import { Teams } from '../teams/home/Teams';
import { StartTraining } from '../training/StartTraining';
import { later } from './later';
import type { ScreenProps } from './routes';
import type { ScreenName } from './tree';

/**
 * The screen of each route. The first screens of the five tabs open together and at once, so they are imported; the
 * others are loaded when first needed:
 *
 *   CreateTeam: later(async () => (await import('../teams/CreateTeam')).CreateTeam),
 */
export const screens: { [R in ScreenName]?: ComponentType<ScreenProps<R>> } = {
  Onboarding,
  Login: later(async () => (await import('../accounts/login/Login')).Login),
  LoginModal: later(async () => (await import('../accounts/login/Login')).Login),
  RegistrationByEmail: later(
    async () => (await import('../accounts/registration/RegistrationByEmail')).RegistrationByEmail,
  ),
  RegistrationProfile: later(
    async () => (await import('../accounts/registration/RegistrationProfile')).RegistrationProfile,
  ),
  MailVerification: later(async () => (await import('../accounts/verification/MailVerification')).MailVerification),
  More,
  ChangeUserSetting: later(async () => (await import('../accounts/profile/ChangeUserSetting')).ChangeUserSetting),
  Settings: later(async () => (await import('../accounts/settings/Settings')).Settings),
  PushNotifications: later(async () => (await import('../accounts/settings/PushNotifications')).PushNotifications),
  WebView: later(async () => (await import('../accounts/webview/WebView')).WebView),
  Teams,
  TeamsJoin: later(async () => (await import('../teams/join/TeamsJoin')).TeamsJoin),
  TeamJoined: later(async () => (await import('../teams/join/TeamJoined')).TeamJoined),
  TeamsOverview: later(async () => (await import('../teams/overview/TeamsOverviewRoute')).TeamsOverviewRoute),
  TeamsInvite: later(async () => (await import('../teams/invite/TeamsInvite')).TeamsInvite),
  TeamsActivities: later(async () => (await import('../teams/feed/TeamsActivities')).TeamsActivities),
  TeamsChat: later(async () => (await import('../teams/chat/TeamsChat')).TeamsChat),
  NewPost: later(async () => (await import('../teams/chat/NewPost')).NewPost),
  NewComment: later(async () => (await import('../teams/chat/NewComment')).NewComment),
  CreateTeam: later(async () => (await import('../teams/founding/CreateTeam')).CreateTeam),
  CreateGoal: later(async () => (await import('../teams/goals/CreateGoal')).CreateGoal),
  TeamsRanking: later(async () => (await import('../teams/ranking/TeamsRanking')).TeamsRanking),
  FilterRanking: later(async () => (await import('../teams/ranking/FilterRanking')).FilterRanking),
  TeamMembersList: later(async () => (await import('../teams/members/TeamMembersList')).TeamMembersList),
  CompetitionsTab: later(async () => (await import('../challenges/tab/CompetitionsTab')).CompetitionsTab),
  ChangeCompetition: later(async () => (await import('../challenges/tab/ChangeCompetition')).ChangeCompetition),
  JoinCompetition: later(async () => (await import('../challenges/codes/JoinCompetition')).JoinCompetition),
  ShareCompetition: later(async () => (await import('../challenges/codes/ShareCompetition')).ShareCompetition),
  ConfigureCompetitionTeam: later(
    async () => (await import('../challenges/joining/ConfigureCompetitionTeam')).ConfigureCompetitionTeam,
  ),
  ChallengeJoined: later(async () => (await import('../challenges/joining/ChallengeJoined')).ChallengeJoined),
  ChallengeBonusPopup: later(
    async () => (await import('../challenges/joining/ChallengeBonusPopup')).ChallengeBonusPopup,
  ),
  CompetitionSignUp: later(async () => (await import('../challenges/signUp/CompetitionSignUp')).CompetitionSignUp),
  CompetitionSignUpTeam: later(async () => (await import('../challenges/signUp/CompetitionSignUp')).CompetitionSignUp),
  SelectCompetitionCreation: later(
    async () => (await import('../challenges/creation/SelectCompetitionCreation')).SelectCompetitionCreation,
  ),
  CreateOwnCompetition: later(
    async () => (await import('../challenges/creation/CreateOwnCompetition')).CreateOwnCompetition,
  ),
  CompetitionRequestForm: later(
    async () => (await import('../challenges/creation/CompetitionRequestForm')).CompetitionRequestForm,
  ),
  Running: later(async () => (await import('../activities/gps/Running')).Running),
  StartTraining,
  StartTrainingGenerator: later(
    async () => (await import('../training/generator/StartTrainingGenerator')).StartTrainingGenerator,
  ),
  StartBodyweightTraining: later(
    async () => (await import('../training/guided/StartBodyweightTraining')).StartBodyweightTraining,
  ),
  StartBodyweightTrainingCompetition: later(
    async () => (await import('../training/guided/StartBodyweightTraining')).StartBodyweightTraining,
  ),
  Training: later(async () => (await import('../training/guided/Training')).Training, 'exercises'),
  Exercises: later(async () => (await import('../training/exercises/Exercises')).Exercises),
  Exercise: later(async () => (await import('../training/exercises/Exercise')).Exercise, 'exercises'),
  OwnWorkouts: later(async () => (await import('../training/ownWorkouts/OwnWorkouts')).OwnWorkouts),
  OwnWorkoutBuilder: later(async () => (await import('../training/ownWorkouts/OwnWorkoutBuilder')).OwnWorkoutBuilder),
  ShareOwnWorkout: later(async () => (await import('../training/ownWorkouts/ShareOwnWorkout')).ShareOwnWorkout),
  TemplateWorkouts: later(async () => (await import('../training/templates/TemplateWorkouts')).TemplateWorkouts),
  MoreActivities: later(async () => (await import('../training/MoreActivities')).MoreActivities),
  Urls: later(async () => (await import('../training/Urls')).Urls),
  ResultViewLimitTraining: later(
    async () => (await import('../training/ResultViewLimitTraining')).ResultViewLimitTraining,
  ),
  ThirdPartyTrackerImport: later(
    async () => (await import('../activities/import/ThirdPartyTrackerImport')).ThirdPartyTrackerImport,
  ),
  AddNotTrackedTraining: later(
    async () => (await import('../activities/manual/AddNotTrackedTraining')).AddNotTrackedTraining,
  ),
  Recipes: later(async () => (await import('../recipes/Recipes')).Recipes),
  StartRecipe: later(async () => (await import('../recipes/StartRecipe')).StartRecipe),
  AddRecipeTraining: later(async () => (await import('../recipes/AddRecipeTraining')).AddRecipeTraining),
  Achievements: later(async () => (await import('../statistics/Achievements')).Achievements),
  DoneBodyweightWorkout: later(
    async () => (await import('../statistics/workouts/DoneBodyweightWorkout')).DoneBodyweightWorkout,
  ),
  DoneRunningWorkout: later(async () => (await import('../statistics/workouts/DoneRunningWorkout')).DoneRunningWorkout),
  DoneIndividualWorkout: later(
    async () => (await import('../statistics/workouts/DoneIndividualWorkout')).DoneIndividualWorkout,
  ),
  Share: later(async () => (await import('../statistics/share/Share')).Share),
  ShareStatistics: later(async () => (await import('../statistics/share/Share')).Share),
  MindfulnessOverview: later(async () => (await import('../mindfulness/MindfulnessOverview')).MindfulnessOverview),
  AudioWorkout: later(async () => (await import('../mindfulness/AudioWorkout')).AudioWorkout),
  YogaWorkoutsOverview: later(async () => (await import('../mindfulness/YogaWorkoutsOverview')).YogaWorkoutsOverview),
  YogaWorkout: later(async () => (await import('../mindfulness/YogaWorkout')).YogaWorkout),
};
