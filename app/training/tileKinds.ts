/*
 * Maps the key of a training tile to its picture, its title and what a press on it does. Small
 * factories build families of similar kinds, and helpers settle whether an item's own picture or
 * name goes before the built-in one. A caller finds a kind with `tileKind`, asks it for image and
 * title, and hands both back to `open` along with navigation and user state. The table is built
 * once when the module loads, so whether a tracker is offered is settled then, while titles are
 * translated and limits checked at each call.
 */
import { type ImageSourcePropType, Platform } from 'react-native';
import type { TrackerType, TrainingTabItem } from '../../common/records';
import { TEMPLATE_OWNERS } from '../../common/templateOwners';
import { MINDFULNESS_COURSES } from '../content/mindfulness/MINDFULNESS_COURSES';
import { YOGA_COURSES } from '../content/yoga/YOGA_COURSES';
import { type GpsTile, gpsSport } from '../core/distanceSports';
import { env } from '../core/env';
import { isOffered } from '../core/outsideService';
import type { AccountTracker } from '../core/storedNames';
import { currentLanguage, localized, type TranslationKey, translate } from '../core/translation';
import { openAddress } from '../navigation/openAddress';
import type { ScreenNavigation } from '../navigation/routes';
import { type ManualEntryParams, STEPS } from '../state/model/manualEntry';
import type { UserContextValue } from '../state/UserContext';
import { trackerLooks } from '../ui/pictures/trackerLooks';
import { SystemAlert } from '../ui/SystemAlert';
import { isUsedUp } from './periodLimit';
import { TrainingTileImages } from './TrainingTileImages';
import { defaultMoreStructure } from './trainingTabStructure';

/** Nothing where this device or build can't offer it */
type Offer = TileKind | false | undefined;

type Picture = ImageSourcePropType | undefined;
/** A plain key says nothing more. */
type Item = Partial<TrainingTabItem>;
/** What the tile shows, and the screen behind it too */
type Shown = { image: Picture; title: string };

/**
 * What opening a tile needs from its surroundings. It is passed in with each call, so the kinds
 * themselves can be constants of the module.
 */
type Surroundings = {
  navigation: Pick<ScreenNavigation, 'navigate' | 'push'>;
  userState: Pick<UserContextValue, 'getHashedWorkouts'>;
  hocProcessUrl(address?: string): string | undefined;
};

/**
 * Image and title are functions so that an item can bring its own, and so that texts are looked up
 * in the language of the moment.
 */
type TileKind = {
  image(item: Item): Picture;
  title(item: Item): string;
  /** Who made what it offers */
  publisherLogo?: ImageSourcePropType;
  healthIcon?: ImageSourcePropType;
  /** Marked as new for a while */
  isNew?: boolean;
  /**
   * `shown` holds the picture and title as the tile has them. Kinds that spread it into the
   * parameters give the next screen the same ones.
   */
  open(around: Surroundings, shown: Shown, item: Item): unknown;
};

/**
 * A function, because the language may change after the module has loaded.
 */
const homePage = () => env.links.website.replace('{languageCode}', currentLanguage());

// Which picture and name a tile has

const always = (picture: Picture) => () => picture;
/**
 * Without a picture of its own, a kind built with this shows nothing unless the item links one.
 */
const unlessLinked =
  (picture?: Picture) =>
  ({ image }: Item): Picture =>
    image ? { uri: image } : picture;
/**
 * A linked picture goes first, then the bundled one that the item names, then the default. Once
 * `localImage` is set, the default is no longer tried.
 */
const unlessNamed =
  (picture: Picture) =>
  ({ image, localImage }: Item): Picture => {
    if (image) return { uri: image };
    return localImage ? TrainingTileImages[localImage] : picture;
  };
/**
 * Translating is put off until the title is asked for; calling `translate` here directly would fix
 * the language at load.
 */
const called = (key: TranslationKey) => () => translate(key);
const unlessCalled =
  (key: TranslationKey) =>
  ({ containerName }: Item) =>
    localized(containerName) || translate(key);

// Families of tiles

const templates = (type: string, name: TranslationKey, picture: Picture): TileKind => ({
  image: always(picture),
  title: called(name),
  // The type is enough: `TemplateWorkouts` has the title and picture for these kinds itself, and
  // without a source user it fetches by type.
  open: ({ navigation }) => navigation.navigate('TemplateWorkouts', { type }),
});

/**
 * `more` is spread last, so it can add a logo or the mark for new courses, and could also replace
 * the image, title or action.
 */
const meditation = (courseKey: keyof typeof MINDFULNESS_COURSES, more?: Partial<TileKind>): TileKind => ({
  image: always(MINDFULNESS_COURSES[courseKey].info.image),
  title: () => localized(MINDFULNESS_COURSES[courseKey].info.name),
  open: ({ navigation }) => navigation.navigate('MindfulnessOverview', { courseKey }),
  ...more,
});
/**
 * Shared by the courses that show a publisher; those for noises, music and binaural sounds are
 * built without it.
 */
const spoken = { publisherLogo: require('../assets/img/mindfulness/meditation/publisher.png') };

const yoga = (yogaCourseKey: keyof typeof YOGA_COURSES): TileKind => ({
  image: always(YOGA_COURSES[yogaCourseKey].info.image),
  title: () => localized(YOGA_COURSES[yogaCourseKey].info.name),
  open: ({ navigation }) => navigation.navigate('YogaWorkoutsOverview', { yogaCourseKey }),
});

/**
 * The sport is looked up while the module loads, and only the translation of its title waits. A
 * sport that `gpsSport` doesn't know would therefore show up at start, not at the press.
 */
const gps = (sport: string, picture: Picture): TileKind => ({
  image: unlessNamed(picture),
  title: called(gpsSport(sport).title),
  open: ({ navigation }) => navigation.navigate('Running', { sport }),
});

/**
 * The title's key is put together from the type: FITBIT gives IMPORT_WORKOUT_FROM_FITBIT. A new
 * tracker needs a translation under such a key and an entry in `trackerLooks`.
 */
const tracker = (trackerType: TrackerType): TileKind => ({
  image: always(trackerLooks[trackerType].figure),
  title: called(`IMPORT_WORKOUT_FROM_${trackerType}`),
  healthIcon: trackerLooks[trackerType].mark,
  open: ({ navigation }) => navigation.navigate('ThirdPartyTrackerImport', { trackerType }),
});

/** Browsers have none. */
const healthStore: Partial<Record<typeof Platform.OS, TileKind>> = {
  ios: tracker('APPLE_HEALTH'),
  android: tracker('GOOGLE_FIT'),
};

/**
 * Ids that the item lacks become empty strings, so the screens behind get a string in either case.
 */
const gallery = ({ galleryCompetitionId = '', galleryId = '' }: Item) => ({ galleryCompetitionId, galleryId });

/**
 * The three kinds of manual entry differ in how they treat steps, and in their default name and
 * picture. The form and the check of the limit are the same for all of them.
 */
const manualEntry = (steps: ManualEntryParams['steps'], name: TranslationKey, picture: Picture): TileKind => ({
  image: unlessLinked(picture),
  title: unlessCalled(name),
  open({ navigation, userState }, _shown, item) {
    const { sportsList, customTexts, addPicture, validatePicture, limit, excludedTrainingTypes } = item;
    // Checked at the press and not when the tile is drawn, so an entry made in between counts.
    // `getHashedWorkouts` is handed over as a bare function and must work without `userState` as
    // its `this`.
    if (limit && isUsedUp(limit, userState.getHashedWorkouts)) {
      return navigation.navigate('ResultViewLimitTraining', { limitType: limit.type });
    }
    // Only the fields listed here reach the form; a new setting of the item has to be added to
    // both lists.
    const wishes = { sportsList, customTexts, addPicture, validatePicture, limit, excludedTrainingTypes };
    return navigation.navigate('AddNotTrackedTraining', { ...wishes, ...gallery(item), steps });
  },
});

const recipes = (
  recipeSource: string,
  name: TranslationKey,
  picture: Picture,
  publisherLogo?: ImageSourcePropType,
): TileKind => ({
  image: unlessLinked(picture),
  title: unlessCalled(name),
  publisherLogo,
  // An item without recipes of its own passes an empty list, and the default recipes are hidden
  // only if the item says so.
  open: ({ navigation }, shown, item) =>
    navigation.navigate('Recipes', {
      ...shown,
      ...gallery(item),
      recipeSource,
      recipes: item.recipeList ?? [],
      hideDefaultRecipes: item.hideDefaultRecipes ?? false,
    }),
});

const addWorkout = require('../assets/img/training/add-workout.jpg');
const recipesCover = require('../assets/img/recipes/recipes-cover.jpg');
const noodles = require('../assets/img/recipes/vitalwerk/005noodles-with-salmon.jpg');

/**
 * The `satisfies` at the end checks the entries but keeps the exact keys for
 * `TrainingTabContentKey`. It also demands an entry for each GPS tile and account tracker, so a
 * new one can't be forgotten.
 */
const kinds = {
  MOVEMENT_SNACKS: {
    image: unlessNamed(require('../assets/img/training/movement-snacks.jpg')),
    title: unlessCalled('MOVEMENT_SNACKS'),
    // The item may name whose workouts are shown; otherwise the standard owner is used. The list
    // screen fetches by that user and not by the type.
    open: ({ navigation }, shown, { userId }) =>
      navigation.navigate('TemplateWorkouts', {
        ...shown,
        type: 'movementSnacks',
        templateSourceUserId: userId || TEMPLATE_OWNERS.movementSnacks,
      }),
  },
  PREDEFINED_WORKOUTS: templates('predefined', 'PREDEFINED_WORKOUTS', require('../assets/img/training/predefined.jpg')),
  CHALLENGE_WORKOUTS: templates('challenge', 'CHALLENGE_WORKOUTS', require('../assets/img/training/challenge.jpg')),
  OWN_WORKOUTS: {
    image: always(require('../assets/img/training/own-workout.jpg')),
    title: called('OWN_WORKOUTS'),
    open: ({ navigation }) => navigation.navigate('OwnWorkouts'),
  },
  WORKOUTS_FOR_KIDS: {
    ...templates('child', 'CHILD_WORKOUTS', require('../assets/img/training/tech-hard.jpg')),
    publisherLogo: require('../assets/img/training/logo_dravik.png'),
  },
  SIGNATURE_WORKOUTS: {
    image: unlessLinked(),
    title: called('SIGNATURE_WORKOUTS'),
    // The screen has no picture of its own for this kind, so the item's is passed on. The user is
    // needed only if the user state has no signature workouts at hand.
    open: ({ navigation }, _shown, { image = '', userId }) =>
      navigation.navigate('TemplateWorkouts', {
        type: 'signature',
        image: { uri: image },
        templateSourceUserId: userId,
      }),
  },
  TRAININGS_GENERATOR: {
    image: always(require('../assets/img/training/trainer.jpg')),
    title: called('TRAINING_GENERATOR'),
    open: ({ navigation }) => navigation.navigate('StartTrainingGenerator'),
  },

  MEDITATION_TIMEOUT: meditation('TIMEOUT', spoken),
  MEDITATION_BREATH: meditation('BREATH', spoken),
  MEDITATION_SLEEP: meditation('SLEEP', spoken),
  MEDITATION_BGNOISES: meditation('BGNOISES'),
  MEDITATION_MUSIC_L: meditation('MUSIC_L'),
  MEDITATION_MUSIC_S: meditation('MUSIC_S'),
  MEDITATION_BINAURAL: meditation('BINAURAL'),
  MEDITATION_BODYSCAN: meditation('BODYSCAN', { ...spoken, isNew: true }),
  MEDITATION_DREAMJOURNEYS: meditation('DREAMJOURNEYS', { ...spoken, isNew: true }),

  YOGA_BEGINNERS: yoga('YOGA_BEGINNERS'),
  YOGA_ADVANCED: yoga('YOGA_ADVANCED'),
  YOGA_STRENGTH: yoga('YOGA_STRENGTH'),
  YOGA_MOBILITY: yoga('YOGA_MOBILITY'),
  YOGA_STRESSRELIEF: yoga('YOGA_STRESSRELIEF'),
  YOGA_BALANCE: yoga('YOGA_BALANCE'),

  RUNNING: gps('RUNNING', TrainingTileImages.running),
  BIKING: gps('BIKING', TrainingTileImages.biking),
  HIKING: gps('HIKING', TrainingTileImages.hiking),
  FREE_SKATE: gps('FREE_SKATE', TrainingTileImages.skating),
  FREE_RACING_BIKING: gps('FREE_RACING_BIKING', require('../assets/img/training/gpsWorkouts/racing-bike.jpeg')),
  FREE_E_BIKING: gps('FREE_E_BIKING', require('../assets/img/training/gpsWorkouts/e-biking.jpg')),
  FREE_BIKING_HAND_CYCLING: gps(
    'FREE_BIKING_HAND_CYCLING',
    require('../assets/img/training/gpsWorkouts/handcycling.jpg'),
  ),
  FREE_WHEEL_CHAIR_RIDING: gps(
    'FREE_WHEEL_CHAIR_RIDING',
    require('../assets/img/training/gpsWorkouts/wheelchair-riding.jpeg'),
  ),
  FREE_NORDIC_WALKING: gps('FREE_NORDIC_WALKING', require('../assets/img/training/gpsWorkouts/nordic-walking.jpeg')),
  FREE_MOUNTAIN_BIKING: gps('FREE_MOUNTAIN_BIKING', TrainingTileImages.biking),
  FREE_ROLLER_SKIING: gps('FREE_ROLLER_SKIING', require('../assets/img/training/gpsWorkouts/rollerski.jpeg')),
  FREE_ROWING: gps('FREE_ROWING', require('../assets/img/training/gpsWorkouts/rowing.jpeg')),
  FREE_SKIING_CROSS_COUNTRY: gps(
    'FREE_SKIING_CROSS_COUNTRY',
    require('../assets/img/training/gpsWorkouts/cross-country-skiing.jpeg'),
  ),
  FREE_SNOWSHOEING: gps('FREE_SNOWSHOEING', require('../assets/img/training/gpsWorkouts/snowshoeing.jpeg')),
  FREE_SWIMMING: gps('FREE_SWIMMING', require('../assets/img/training/gpsWorkouts/schwimmen.jpeg')),
  FREE_WALKING: gps('FREE_WALKING', require('../assets/img/training/gpsWorkouts/walking.jpeg')),
  MORE: {
    image: unlessNamed(require('../assets/img/training/gpsWorkouts/rollerski.jpeg')),
    title: unlessCalled('MORE_GPS_TRACKABLE_WORKOUT_TYPES'),
    // One more screen: a group may hold further groups.
    open: ({ navigation }, shown, { trainingTabStructure = defaultMoreStructure() }) =>
      navigation.push('MoreActivities', { ...shown, trainingTabStructure }),
  },

  WATCH: healthStore[Platform.OS],
  FITBIT: isOffered(env.fitbit_client_id) && tracker('FITBIT'),
  GARMIN: isOffered(process.env.EXPO_PUBLIC_GARMIN) && tracker('GARMIN'),
  POLAR: isOffered(env.polar_client_id) && tracker('POLAR'),

  MANUAL_STEPS: manualEntry(STEPS.ONLY, 'ADD_STEPS', require('../assets/img/training/steps.jpg')),
  OWN_WORKOUT_WITH_STEPS: manualEntry(STEPS.ADD, 'ADD_OWN_WORKOUT', addWorkout),
  OWN_WORKOUT: manualEntry(STEPS.NONE, 'ADD_OWN_WORKOUT', addWorkout),

  URL: {
    image: unlessLinked(),
    title: unlessCalled('URL_LINK'),
    // The address for the current language goes before the plain one. The home page opens if
    // nothing is left after `hocProcessUrl`, so the press leads somewhere even for an item without
    // an address.
    open: ({ navigation, hocProcessUrl }, _shown, { i18nUrl, url, externalLink }) =>
      openAddress(navigation, hocProcessUrl(localized(i18nUrl) || url) || homePage(), externalLink),
  },
  URLS: {
    image: unlessLinked(),
    title: unlessCalled('URL_LINK'),
    // The description is put into the current language here, so the next screen gets finished
    // text.
    open: ({ navigation }, shown, { description, urls = [] }) =>
      navigation.navigate('Urls', { ...shown, description: localized(description), urls }),
  },

  RECIPES: recipes('GREENPOT', 'RECIPES', recipesCover, require('../assets/img/recipes/greenpot/greenpot.png')),
  RECIPES_VITALWERK: recipes(
    'VITALWERK',
    'RECIPES',
    recipesCover,
    require('../assets/img/recipes/vitalwerk/vitalwerk.png'),
  ),
  RECIPES_VITALWERK_BREAKFAST: recipes(
    'VITALWERK_BREAKFAST',
    'BREAKFAST',
    require('../assets/img/recipes/vitalwerk/000berrymix-bowl.jpg'),
  ),
  RECIPES_VITALWERK_LUNCH: recipes('VITALWERK_LUNCH', 'LUNCH', noodles),
  RECIPES_VITALWERK_DINNER: recipes(
    'VITALWERK_DINNER',
    'DINNER',
    require('../assets/img/recipes/vitalwerk/010gnocchi-pan.jpg'),
  ),
  RECIPES_VITALWERK_LUNCH_DINNER: recipes('VITALWERK_LUNCH_DINNER', 'LUNCH_DINNER', noodles),
  RECIPES_VITALWERK_SNACK: recipes(
    'VITALWERK_SNACK',
    'SNACK',
    require('../assets/img/recipes/vitalwerk/015lentil-orange-soup.jpg'),
  ),

  GALLERY: {
    image: unlessLinked(),
    title: unlessCalled('GALLERY'),
    // Without a competition there is no gallery to open, so a message under the tile's title takes
    // its place. A missing `galleryId` doesn't prevent opening and is passed as an empty string.
    open({ navigation }, { title }, { galleryCompetitionId, galleryId = '' }) {
      if (!galleryCompetitionId) return SystemAlert.alert(title, translate('NO_GALLERY_IMAGE'));
      return navigation.navigate('CompetitionGallery', { competitionId: galleryCompetitionId, galleryId });
    },
  },
} satisfies Record<string, Offer> & Record<GpsTile | AccountTracker, Offer>;

/**
 * Contains keys whose entry is `false` or undefined on this device, so a known key doesn't
 * guarantee a tile. `tileKind` turns both into undefined, and its `hasOwn` check keeps inherited
 * names such as `toString` from being taken for tiles.
 */
type TrainingTabContentKey = keyof typeof kinds;

/** Nothing for keys that this version of the app doesn't know, or that this device or build can't offer */
export const tileKind = (key: string): TileKind | undefined =>
  (Object.hasOwn(kinds, key) && kinds[key as TrainingTabContentKey]) || undefined;
