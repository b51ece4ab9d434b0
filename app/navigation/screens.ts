import type { ComponentType } from 'react';
import { More } from '../accounts/more/More';
import { Onboarding } from '../accounts/start/Onboarding';
import type { Subject } from '../core/translation';
import { Teams } from '../teams/home/Teams';
import { StartTraining } from '../training/StartTraining';
import { later } from './later';
import type { otherScreens } from './otherScreens';
import type { ScreenProps } from './routes';
import type { ScreenName } from './tree';

/** One from otherScreens.ts, with the texts that only such screens show */
const other = <R extends keyof typeof otherScreens>(name: R, texts?: Subject) =>
  later(async () => {
    const { otherScreens } = await import('./otherScreens');
    return otherScreens[name]() as ComponentType<object> as ComponentType<ScreenProps<R>>;
  }, texts);

/**
 * The screen of each route. The first screens of the five tabs open together and at once, so they are imported; the
 * others are loaded when first needed.
 */
export const screens: { [R in ScreenName]: ComponentType<ScreenProps<R>> } = {
  Onboarding,
  Login: other('Login'),
  LoginModal: other('LoginModal'),
  RegistrationByEmail: other('RegistrationByEmail'),
  RegistrationProfile: other('RegistrationProfile'),
  MailVerification: other('MailVerification'),
  More,
  ChangeUserSetting: other('ChangeUserSetting'),
  Settings: other('Settings'),
  PushNotifications: other('PushNotifications'),
  WebView: other('WebView'),
  Teams,
  TeamsJoin: other('TeamsJoin'),
  TeamJoined: other('TeamJoined'),
  TeamsOverview: other('TeamsOverview'),
  TeamsInvite: other('TeamsInvite'),
  TeamsActivities: other('TeamsActivities'),
  TeamsChat: other('TeamsChat'),
  NewPost: other('NewPost'),
  NewComment: other('NewComment'),
  CreateTeam: other('CreateTeam'),
  CreateGoal: other('CreateGoal'),
  TeamsRanking: other('TeamsRanking'),
  FilterRanking: other('FilterRanking'),
  TeamMembersList: other('TeamMembersList'),
  CompetitionsTab: other('CompetitionsTab'),
  ChangeCompetition: other('ChangeCompetition'),
  JoinCompetition: other('JoinCompetition'),
  ShareCompetition: other('ShareCompetition'),
  ConfigureCompetitionTeam: other('ConfigureCompetitionTeam'),
  ChallengeJoined: other('ChallengeJoined'),
  ChallengeBonusPopup: other('ChallengeBonusPopup'),
  CompetitionSignUp: other('CompetitionSignUp'),
  CompetitionSignUpTeam: other('CompetitionSignUpTeam'),
  SelectCompetitionCreation: other('SelectCompetitionCreation'),
  CreateOwnCompetition: other('CreateOwnCompetition'),
  CompetitionRequestForm: other('CompetitionRequestForm'),
  QuizzesView: other('QuizzesView'),
  QuizView: other('QuizView'),
  SurveyView: other('SurveyView'),
  AdditionalInfoPopup: other('AdditionalInfoPopup'),
  CompetitionGallery: other('CompetitionGallery'),
  GalleryPicture: other('GalleryPicture'),
  Running: other('Running'),
  StartTraining,
  StartTrainingGenerator: other('StartTrainingGenerator'),
  StartBodyweightTraining: other('StartBodyweightTraining'),
  StartBodyweightTrainingCompetition: other('StartBodyweightTrainingCompetition'),
  Training: other('Training', 'exercises'),
  Exercises: other('Exercises'),
  Exercise: other('Exercise', 'exercises'),
  OwnWorkouts: other('OwnWorkouts'),
  OwnWorkoutBuilder: other('OwnWorkoutBuilder'),
  ShareOwnWorkout: other('ShareOwnWorkout'),
  TemplateWorkouts: other('TemplateWorkouts'),
  MoreActivities: other('MoreActivities'),
  Urls: other('Urls'),
  ResultViewLimitTraining: other('ResultViewLimitTraining'),
  ThirdPartyTrackerImport: other('ThirdPartyTrackerImport'),
  AddNotTrackedTraining: other('AddNotTrackedTraining'),
  Recipes: other('Recipes'),
  StartRecipe: other('StartRecipe'),
  AddRecipeTraining: other('AddRecipeTraining'),
  Achievements: other('Achievements'),
  DoneBodyweightWorkout: other('DoneBodyweightWorkout'),
  DoneRunningWorkout: other('DoneRunningWorkout'),
  DoneIndividualWorkout: other('DoneIndividualWorkout'),
  Share: other('Share'),
  ShareStatistics: other('ShareStatistics'),
  MindfulnessOverview: other('MindfulnessOverview'),
  AudioWorkout: other('AudioWorkout'),
  YogaWorkoutsOverview: other('YogaWorkoutsOverview'),
  YogaWorkout: other('YogaWorkout'),
};
