import type { I18nText } from './basics';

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
