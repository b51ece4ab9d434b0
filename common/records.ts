/**
 * Everything stored in the database, as it comes back from there: what is empty isn't stored, so that each map, list or
 * text that can be empty may be missing. Moments are milliseconds since 1970 unless their line says otherwise.
 */

/** A text in several languages: two-letter codes beside `default`. */
export type I18nText = { default: string; [languageCode: string]: string };

/** Main colour, and its darker companion for pressed buttons and accents. */
export type ColorPair = { colorCode: string; colorCode2: string };

/** Set to true at the ids of those it holds for. */
type Marks = Record<string, boolean>;

// Members

/** users/<uid>/data */
export type UserRecord = {
  /** The account's uid; "0000" while nobody is signed in. */
  Id: string;
  name: string;
  picture?: string;
  gender: 'm' | 'f';
  /** Chose "d", which counts as "f" wherever only two are known. */
  genderD?: boolean;
  focus: TrainingFocus;
  points: number;
  reps: number;
  km: number;
  fitnessScore: number;
  initialFitnessScore: number;
  /** 0 to 100 */
  activityScore: number;
  /** Scores are computed up to here. */
  lastScoreAdaption: number;
  registrationDate: number;
  registered: number;
  settings: UserSettings;
  pushNotification: boolean;
  pushPreferences?: PushPreferences;
  messagingToken?: string;
  loginProvider?: LoginProvider | '';
  rules?: AcceptedRules;
  teams?: Record<string, UserTeamEntry>;
  feedbackStatus?: boolean;
  /** By challenge: whether its questionnaire is answered. */
  additionalInfo?: Marks;
  /** False hides the button that shares a result picture. */
  socialMedia?: boolean;
  /** In the database a map from id to link. */
  ownWorkouts?: OwnWorkoutLink[];
};

export type TrainingFocus = 'upperBody' | 'core' | 'legs' | 'fullBody';
export type LoginProvider = 'Mail' | 'Apple' | 'Google' | 'Facebook';
export type DistanceFormat = 'kilometer' | 'miles';
export type AcceptedRules = { agb: boolean; dsgvo: boolean; timestamp: number };

export type UserSettings = {
  /** Such as "de-DE" */
  language: string;
  distanceFormat: DistanceFormat;
  color: ColorPair;
  voiceCoachGPS: boolean;
  voiceCoachBodyweight: boolean;
};

export type PushPreference =
  'GLOBAL' | 'WORKOUTS' | 'NEWSTEAM' | 'NEWSCOACH' | 'TEAMINFOS' | 'COMMENTCOACH' | 'COMMENTTEAM';
export type PushPreferences = Record<PushPreference, boolean>;

/** users/<uid>/data/teams/<teamId> */
export type UserTeamEntry = { name: string; isCreator: boolean };

/** users/<uid>/data/ownWorkouts/<ownWorkoutId> */
export type OwnWorkoutLink = {
  id: string;
  name: string;
  creatorName?: string;
  isCreator: boolean;
  averages: ExerciseAverages;
  /** Seconds; only the creator's link has it. */
  duration?: number;
};

/** users/<uid>/competitions/<competitionId> */
export type CreatedCompetition = { name: I18nText; shortIdentifier: string };

// Workouts

export type WorkoutSource =
  'PULSARO' | 'PULSARO_MANUELL' | 'FITBIT' | 'GARMIN' | 'POLAR' | 'APPLE_HEALTH' | 'GOOGLE_FIT';

/** users/<uid>/workouts/<workoutId>; the phone holds the same record. */
export type WorkoutRecord = {
  /** Known wherever the record isn't found under its key. */
  Id?: string;
  name: string;
  points: number;
  reps: number;
  km: number;
  /** Metres of climb */
  gainedAltitude?: number;
  /** When it was done. */
  createdAt: number;
  /** When the phone built it; once stored, when it last changed by the server's clock. */
  timestamp: number;
  time: WorkoutDuration;
  /** Added to the member's fitness score. */
  scoreAdaption?: number;
  /** One of `WorkoutTypes`; old records have none. */
  type?: number;
  workoutSource?: WorkoutSource;
  hasPicture?: boolean;
  /** Two workouts of a member with the same one are the same workout. */
  hash?: string;
  /** Steps of a day */
  count?: number;
  course?: string;
  private?: { mindfulness?: { name: string } };
  correctAnswers?: number;
  gainedAltitudeOptimized?: number;
  optimized?: boolean;
  /** A challenge's factor that time and points contain. */
  bonus?: number;
  exclude?: boolean;
  deleted?: boolean;
};

/** The moment this long after 1970 began; stored as its ISO 8601 text, in old records as plain milliseconds. */
export type WorkoutDuration = Date | string | number;

/** teams/<teamId>/workouts/<workoutId>: what a member did, while `exclude` marks what the captain took out. */
export type TeamWorkout = WorkoutRecord & { userId: string };

/** What remains of a team's copy once its owner deleted the workout, so that other phones learn of it. */
export type TeamWorkoutTombstone = { deleted: true; exclude: true; km: 0; points: 0; reps: 0 };

export type SyncType = 'ADD' | 'UPDATE' | 'DELETE';

/** A change of a workout that waits on the phone for its upload. */
export type UnsyncedWorkoutEntry = {
  syncType: SyncType;
  /** The workout's id */
  key: string;
  teamIds?: string[];
  workout: WorkoutRecord;
  userId: string;
  /** Only for DELETE: when it was deleted. */
  timestamp?: number;
  /** Only for DELETE: by the path of each team's copy. */
  teamsWorkouts?: Record<string, TeamWorkoutTombstone>;
  /** "sent": the backend may know a change of this workout; "stored": there is nothing that it doesn't know. */
  upload?: 'sent' | 'stored';
};

/** What belongs to a workout but lies in file storage; the rest depends on how it was done. */
export type QueuedDetails = {
  /** Where the device keeps the picture that proves it */
  proofPhotoPath?: string;
  /** Has nothing beside the picture */
  individualWorkout?: boolean;
  /** The challenge in whose gallery the picture appears */
  galleryCompetitionId?: string;
  galleryId?: string;
  createdAt?: number;
  [member: string]: unknown;
};

/** A change of a workout's files that waits on the phone for its upload. */
export type UnsyncedDetailEntry = { workoutId: string; userId: string } & (
  | { syncType: 'ADD'; details: QueuedDetails }
  | { syncType: 'DELETE'; deleteProofPhoto?: boolean; deleteExerciseZip?: boolean }
);

// Teams

/** teams/<teamId> */
export type TeamRecord = {
  data?: TeamData;
  members?: Record<string, TeamMember>;
  workouts?: Record<string, TeamWorkout>;
  goals?: Record<string, TeamGoal>;
  competitions?: Record<string, TeamCompetitionSummary>;
  /** Ids of own workouts */
  sharedWorkouts?: string[];
};

/** teams/<teamId>/data */
export type TeamData = {
  name: string;
  /** The captain's uid */
  creator?: string;
  /** Six characters by which others join. */
  shortIdentifier: string;
  points: number;
  reps: number;
  km: number;
  activeGoal?: TeamGoal & { key: string };
  /** Has no captain, and a member may become it. */
  overtakable?: boolean;
  /** Only on the phone */
  Id?: string;
};

/** teams/<teamId>/members/<uid>; who left keeps `left` and `lastModified`. */
export type TeamMember = {
  name?: string;
  picture?: string;
  lastModified: number;
  left?: boolean;
  messagingToken?: string;
  pushPreferences?: Partial<PushPreferences>;
};

/** teams/<teamId>/goals/<key>: targets, where missing or 0 means none. */
export type TeamGoal = {
  startTime: number;
  endTime: number;
  points?: number;
  pointsV2?: number;
  endurancePoints?: number;
  strengtheningPoints?: number;
  reps?: number;
  runningKm?: number;
  bikingKm?: number;
  skatingKm?: number;
  hikingKm?: number;
  swimmingKm?: number;
  rowingKm?: number;
  /** Only in old goals */
  km?: number;
  /** Endurance sports that don't count */
  unacceptableEnduranceSports?: number[];
};

/** messages/<teamId>/<Id> */
export type TeamMessage = {
  Id: string;
  message: string;
  senderName: string;
  userId: string;
  timestamp: number;
  name: 'MESSAGE';
  comments?: TeamMessageComment[];
  /** By the uids of those who like it. */
  love?: Marks;
  deleted?: boolean;
};

/** Has no key: its time and sender's name tell it from others. */
export type TeamMessageComment = { message: string; senderName: string; userId: string; timestamp: number };

// Own workouts

/** ownWorkouts/<id> */
export type OwnWorkoutTemplate = {
  exercises: ExerciseStep[];
  warmup?: ExerciseStep[];
  cooldown?: ExerciseStep[];
  averages: ExerciseAverages;
  reps: number;
  points: number;
  /** Seconds, with a fraction */
  duration: number;
  id: string;
  /** uid */
  creator: string;
  /** uids of all who have it in their list */
  users?: string[];
  creatorName: string;
  isCreator: boolean;
  name: string;
  teams?: string[];
};

/** Mean ratings from 1 to 5; all 0 without an exercise. */
export type ExerciseAverages = { difficulty: number; upperBody: number; core: number; endurance: number; legs: number };

/** An exercise as a stored workout holds it: its entry in the catalogue, and how much of it. */
export type ExerciseStep = ExerciseAverages & {
  id: string | number;
  name: string;
  nameI18n?: I18nText;
  /** One of `ExerciseKind` */
  type: number;
  reps?: number;
  /** Seconds */
  time?: number;
  /** For each repetition, or each second of a timed exercise */
  points: number;
  repsPerSecond?: number;
  video?: string;
  videoText?: { time: number; text: string }[];
  sides?: 1;
  asym?: 1;
  targetGroups?: number[];
  muscleGroups?: number[];
  probability?: { m: number; f: number };
};

/** A bodyweight workout to do. */
export type WorkoutPlan = Partial<Omit<OwnWorkoutTemplate, 'name' | 'exercises' | 'points' | 'reps'>> &
  Pick<OwnWorkoutTemplate, 'name' | 'exercises' | 'points' | 'reps'>;

// Trackers

/** garmin/activities/<uid>/<key> */
export type GarminActivity = {
  /** Contains "RUNNING", "CYCLING" … */
  activityType: string;
  durationInSeconds: number;
  startTimeInSeconds: number;
  distanceInMeters?: number;
  totalElevationGainInMeters?: number;
};

/** garmin/dailiesV2/<uid>/<key>; the day as "yyyy-MM-dd" */
export type GarminDay = { calendarDate: string; steps: number };

// Challenges

export type CompetitionMetric =
  | 'seconds'
  | 'km'
  | 'points'
  | 'custom'
  | 'averageSeconds'
  | 'averageKm'
  | 'averagePoints'
  | 'averageCustom'
  | 'averageSumSeconds'
  | 'averageSumKm'
  | 'averageSumPoints'
  | 'averageSumCustom';

/** competitions/<id>, as far as it is read in parts */
export type CompetitionRecord = {
  data: CompetitionData;
  shortIdentifier?: string;
  additionalInfo?: AdditionalInfoDefinition;
  divisions?: CompetitionDivisions;
  teams?: Record<string, TeamCompetitionEntry>;
  posts?: Record<string, CompetitionPost>;
  organizationPosts?: Record<string, Record<string, CompetitionPost>>;
  registration?: RegistrationOption[];
  gallery?: Record<string, GalleryEntry>;
  galleries?: Record<string, Record<string, GalleryEntry>>;
};

/** competitions/<id>/data */
export type CompetitionData = {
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
  /** Of one team */
  maxMembers?: number;
  teamCount?: number;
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
  totalSeconds?: number;
  totalKm?: number;
  totalPoints?: number;
  custom?: number;
  averageSeconds?: number;
  averageKm?: number;
  averagePoints?: number;
  averageCustom?: number;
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
  rankingName?: string;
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
  galleryDetails?: Record<string, GalleryViewOptions>;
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
  longGoalText?: string;
  showLongGoal?: boolean;
  smallGoal?: number;
  smallGoalText?: string;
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
export type TeamCompetitionEntry = {
  teamName: string;
  /** Keys in the challenge's divisions */
  division?: string;
  subdivision?: string;
  /** Whom a team takes that members are put into: what they chose, joined by slashes. */
  unit?: string;
  totalSeconds: number;
  totalKm: number;
  points: number;
  custom: number;
  averageSeconds: number;
  averageKm: number;
  averagePoints: number;
  averageCustom: number;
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
export type CompetitionUserValues = { seconds?: number; km?: number; points?: number; custom?: number };

// Training tab

/** What the training tab offers; a challenge can bring its own. */
export type TrainingTabStructure = TrainingTabSection[];

export type TrainingTabSection = {
  title?: SectionText;
  description?: SectionText;
  isSubtitle?: boolean;
  /** Plain keys, or keys with more said about them */
  content: (string | TrainingTabItem)[];
};

export type SectionText = { I18nKey: string } | I18nText;

export type TrainingTabItem = {
  key: string;
  containerName?: I18nText;
  /** Address; wins over `localImage` */
  image?: string;
  localImage?: string;
  /** Whose own workouts the tile lists */
  userId?: string;
  url?: string;
  i18nUrl?: I18nText;
  externalLink?: boolean;
  description?: I18nText;
  urls?: TrainingTabLink[];
  trainingTabStructure?: TrainingTabStructure;
  sportsList?: SportsListEntry[];
  customTexts?: Partial<Record<ManualEntryText, I18nText>>;
  /** Missing: a photo is optional */
  addPicture?: 'yes' | 'no';
  /** What a photo must show */
  validatePicture?: string;
  /** One entry for each day, week or month; anything else means once ever. */
  limit?: { key: string; type: string };
  excludedTrainingTypes?: string[];
  recipeList?: RecipeRecord[];
  hideDefaultRecipes?: boolean;
  galleryCompetitionId?: string;
  galleryId?: string;
};

export type ManualEntryText =
  | 'title'
  | 'categoryDescription'
  | 'chooseCategory'
  | 'dateDescription'
  | 'durationDescription'
  | 'distanceDescription'
  | 'imageDescription';

export type TrainingTabLink = { i18nName: I18nText; i18nUrl: I18nText; externalLink?: boolean };

export type SportsListEntry = {
  /** One of `WorkoutTypes` */
  type: number;
  nameI18n: I18nText;
  I18nKey?: string;
  points?: number;
  pointsPerMinute?: number;
  pointsPerKm?: number;
};

export type RecipeRecord = {
  id?: number;
  type?: string;
  name: I18nText;
  /** Address, or a picture that ships with the app */
  image: string | number;
  points: number;
  /** For a serving, in kcal and grams; "-" where unknown */
  info: Record<'kcal' | 'fat' | 'carbs' | 'sugar' | 'protein' | 'fiber', number | '-'>;
  label?: string[];
  servings?: number;
  ingredients: I18nText[];
  preparation: I18nText[];
  tip?: I18nText;
  /** Minutes */
  duration?: number;
  author?: { name: string; url: I18nText };
  video?: string;
};
