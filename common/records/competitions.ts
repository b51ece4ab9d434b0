import type { InFields, Unit } from '../metrics';
import type { ColorPair, I18nText } from './basics';
import type { WorkoutPlan } from './ownWorkouts';
import type { TrainingTabStructure } from './trainingTab';

/** Averages rank the teams, and are what is shown unless they are "averageSum…". */
export type CompetitionMetric = Unit | `average${'' | 'Sum'}${Capitalize<Unit>}`;

/** competitions/<id>/data */
export type CompetitionData = Partial<InFields<'sum' | 'average'>> & {
  name: I18nText;
  description?: string;
  startTime: number;
  endTime: number;
  /** Workouts may still be uploaded for so long after the end; 12 when missing. */
  hoursToSyncAfter?: number;
  /** Names of the workouts that count; "ALL" for every one */
  activities?: string[];
  /** Entries made by hand need a picture. */
  restrictManual?: boolean;
  /** How many members a team may have */
  maxMembers?: number;
  teamCount?: number;
  /** So many more have ended without having done anything. */
  endedTeams?: number;
  /** How many members all teams have together */
  memberCount?: number;
  /** 15 for challenges of members; missing: any number */
  maxTeams?: number;
  logo?: string;
  customAppDesign?: CustomAppDesign;
  specialMetricFactor?: SpecialMetricFactor;
  specialMetricSymbol?: I18nText;
  specialMetricSymbolShort?: I18nText;
  trainingTabStructure?: TrainingTabStructure;
  trainingTabStructureTeam?: TrainingTabStructure;
  max24hValues?: Max24hValues;
  /** Id of the challenge that follows */
  nextCompetitionKey?: string;
  tos?: string;
  tosLink?: { text: string; target: string };
  i18nLinks?: CompetitionLinks;
  links?: CompetitionLinks;
  viewOptions?: CompetitionViewOptions;
};

export type CompetitionLinks = {
  title?: string | I18nText;
  links?: { text: string | I18nText; target: string | I18nText; internal?: boolean }[];
};

export type CompetitionViewOptions = {
  metric?: CompetitionMetric;
  /** Wins over `metric` */
  premiumMetric?: CompetitionMetric;
  light?: boolean;
  primaryColor?: string;
  primaryTextColor?: string;
  titleColor?: string;
  showDescription?: boolean;
  showDetails?: boolean;
  showLinks?: boolean;
  showPosts?: boolean;
  showTopRankings?: boolean;
  showDivisions?: boolean;
  showSubdivisions?: boolean;
  showGallery?: boolean;
  showOnlyDonation?: boolean;
  shareArea?: boolean;
  shareCode?: boolean;
  rankingCount?: number;
  rankingName?: I18nText;
  teamsDescription?: I18nText;
  divisionName?: string;
  subdivisionName?: string;
  divisionNameI18n?: I18nText;
  subdivisionNameI18n?: I18nText;
  hasDivisionRegistration?: boolean;
  divisionPosts?: boolean;
  subdivisionPosts?: boolean;
  filterQuiz?: boolean;
  /** Ids of the named galleries */
  galleries?: string[];
  /** Wins over `galleries`; `default` is the id. */
  galleriesI18n?: (string | I18nText)[];
  /** By gallery, or of the only one that has no name */
  galleryDetails?: Record<string, GalleryViewOptions> | GalleryViewOptions;
  goalValue?: number;
  /** From the metric to the amount donated */
  conversionFactor?: number;
  donationConfiguration?: {
    currency?: string;
    showOwnContribution?: boolean;
    numberOfDecimals?: number;
    texts?: { yourContribution?: I18nText; totalContribution?: I18nText; goalText?: I18nText };
  };
  hasQuarterlyGoal?: boolean;
  quarterText?: I18nText;
  longGoal?: number;
  longGoalStartValue?: number;
  longGoalText?: I18nText;
  showLongGoal?: boolean;
  smallGoal?: number;
  smallGoalText?: I18nText;
  showSmallGoal?: boolean;
  additionalInfosButtonText?: I18nText;
  editAdditionalInfos?: boolean;
  hideMoreButton?: boolean;
  isZorvaChallenge?: boolean;
};

export type GalleryViewOptions = { showDate?: boolean; showUsername?: boolean };

/** Colours and logo that a challenge imposes; three empty texts impose nothing. */
export type CustomAppDesign = ColorPair & { logo: string };

/** How a challenge counts: a rule for all, rules for single `WorkoutTypes`, and one in which its goals are set. */
export type SpecialMetricFactor = {
  default: SpecialMetricRule;
  goal?: SpecialMetricRule;
  [workoutType: number]: SpecialMetricRule;
};
export type SpecialMetricRule = {
  base: 'points' | 'seconds' | 'km';
  factor: number;
  /** Only for "km": km that a minute without distance counts */
  distanceMinutesFallback?: number;
};

/** The most that counts within any 24 hours; `time` in milliseconds. */
export type Max24hValues = { time: number; points: number };

/** teams/<teamId>/competitions/<competitionId>: what a team's phones need of a challenge, copied when it joins. */
export type TeamCompetitionSummary = Pick<
  CompetitionData,
  | 'specialMetricFactor'
  | 'specialMetricSymbol'
  | 'specialMetricSymbolShort'
  | 'trainingTabStructure'
  | 'trainingTabStructureTeam'
  | 'customAppDesign'
  | 'max24hValues'
> & {
  name: I18nText;
  endTime: number;
  competitionEnteredAt: number;
  /** The challenge has a questionnaire. */
  additionalInfo?: boolean;
};

/** competitions/<id>/teams/<teamId> */
export type TeamCompetitionEntry = InFields<'teamSum' | 'average'> & {
  teamName: string;
  /** Keys in the challenge's divisions */
  division?: string;
  subdivision?: string;
  /** Whom a team takes that members are put into: what they chose, joined by slashes. */
  unit?: string;
  /** Who is in the team, or was and did something for it */
  members?: number;
  runningKm: number;
  bikingKm: number;
  swimmingKm: number;
  rowingKm: number;
  skatingKm: number;
  hikingKm: number;
  /** Seconds */
  bodyWorkoutTime: number;
  /** Seconds */
  trackedTime: number;
};

/** What a division has done, by unit ("km", "seconds" …) */
export type DivisionValues = { [unit: string]: number };
export type Division = {
  name: I18nText;
  members?: number;
  /** By ISO week */
  weekly?: Record<string, DivisionValues>;
} & { [unit: string]: number | I18nText | Record<string, DivisionValues> | undefined };

/** competitions/<id>/divisions */
export type CompetitionDivisions = {
  list?: Record<string, Division>;
  infoText?: I18nText;
  link?: I18nLink;
  subdivisions?: { list?: Record<string, Record<string, Division>>; infoText?: I18nText; link?: I18nLink };
};

export type I18nLink = { url: string | I18nText; text: I18nText };

/** competitions/<id>/posts/<key>; the texts ending in V2 win. */
export type CompetitionPost = {
  /** Negative, so that the newest comes first */
  createdAt: number;
  headline?: string;
  headlineV2?: I18nText;
  description?: string;
  descriptionV2?: I18nText;
  image?: string;
  buttonText?: string;
  buttonTextV2?: I18nText;
  buttonTarget?: string;
  buttonTargetV2?: I18nText;
  externalLink?: boolean;
  buttonWorkout?: WorkoutPlan;
  quiz?: QuizDefinition;
  survey?: SurveyDefinition;
};

type QuestionPage = {
  /** Becomes the `hash` of the workout that answering it earns. */
  key: string;
  topTitle?: I18nText;
  title?: I18nText;
  description?: I18nText;
  link?: I18nText;
  externalLink?: boolean;
};

export type QuizDefinition = QuestionPage & {
  showAnswers?: boolean;
  questions: { question: I18nText; points: number; answers: { answer: I18nText; correct?: boolean }[] }[];
  resultText?: I18nText;
  resultLink?: I18nText;
  externalResultLink?: boolean;
};

export type SurveyDefinition = QuestionPage & {
  questions: {
    question: I18nText;
    optional?: boolean;
    points: number;
    answers: { answer?: I18nText; answerImage?: string }[];
  }[];
};

/** surveyAnswers/<competitionId>/<surveyKey>/<uid>: index of the question to index of the answer */
export type SurveyAnswers = Record<number, number>;

/** competitions/<id>/gallery/<workoutId> or galleries/<galleryId>/<workoutId> */
export type GalleryEntry = { createdAt: number; userId: string; userName: string; teamIds?: string[] };

/** competitions/<id>/registration: a question at sign-up */
export type RegistrationOption = {
  /** The answer is sent under this name. */
  parameter: string;
  type: 'select' | 'phone' | 'email' | 'text' | 'textarea';
  question: I18nText;
  optional?: boolean;
  required?: boolean;
  placeholder?: string | I18nText;
  itemList?: { name: I18nText; value: string }[];
  infoText?: I18nText;
};

/** competitions/<id>/additionalInfo: the questionnaire */
export type AdditionalInfoDefinition = {
  title?: I18nText;
  description?: I18nText;
  /** Can't be skipped */
  required?: boolean;
  /** Earned by the first answer; without `points` it is only announced. */
  bonus?: { title: I18nText; description: I18nText; points?: number };
  questions: Record<string, AdditionalInfoQuestion>;
};

export type AdditionalInfoQuestion = {
  type: 'Select' | 'Tel' | 'Mail' | 'Text' | 'ValidatedText' | 'List';
  question: I18nText;
  optional?: boolean;
  ordering: number;
  /** Asked only while that question has that answer */
  relatedTo?: { questionId: string; answerId: string };
  link?: I18nLink;
  answers?: Record<string, { answerId: string; answer: I18nText; ordering: number }>;
  list?: AdditionalInfoLevel;
  /** What a "ValidatedText" must match whole */
  pattern?: string;
};

export type AdditionalInfoLevel = {
  question: I18nText;
  entries: Record<string, { name: I18nText; ordering?: number; list?: AdditionalInfoLevel }>;
};

/** `answerId` is "" for a typed text. */
export type AdditionalInfoAnswer = { answerId: string; answerText: string };

/** competitionsAdditionalInfoUserAnswers/<competitionId>/<uid>, by question */
export type AdditionalInfoAnswers = Record<string, AdditionalInfoAnswer>;

/** competitionsTeamCreationRules/<competitionId>: how members come into a team */
export type TeamCreationRules = {
  createTeam?: boolean;
  type: 'random' | 'structured';
  /** The first choice of a "structured" one */
  list?: TeamCreationLevel;
};

export type TeamCreationLevel = {
  name: I18nText;
  link?: I18nLink;
  additionalInfoKey?: string;
  entries: Record<string, TeamCreationEntry>;
};

export type TeamCreationEntry = {
  name?: string;
  nameI18n?: I18nText;
  ordering?: number;
  list?: TeamCreationLevel;
  additionalInfoKey?: string;
  additionalInfoValue?: string;
};

/** featuredCompetitions/<competitionId> */
export type FeaturedCompetition = {
  presentationImage?: string;
  description?: string | I18nText;
  name: I18nText;
  teamCount?: number;
};

/** cooperationRequests/<requestID>: someone asks for a challenge for their company or club. */
export type CooperationRequest = {
  requestID: string;
  source: 'ORGANIZATION' | 'ASSOCIATION';
  userName: string;
  emailAddress: string;
  phoneNumber: string;
  /** Spelled as stored */
  oranizationName: string;
  numberOfMembers: string;
  positionOfMember: string;
  cooperationIdea: string;
};

/** competitionUsers/<competitionId>/<uid>: what a member contributed */
export type CompetitionUserValues = Partial<Record<Unit, number>>;
