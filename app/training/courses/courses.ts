import type { ImageSourcePropType } from 'react-native';
import type { I18nText } from '../../../common/records';

/** Pictures, numbers or addresses that differ by language. The English one serves every language without its own. */
export type ByLanguage<Value> = { en: Value; de?: Value; default?: Value };

export type CourseInfo = {
  name: I18nText;
  /** Of the tile, and at the top of the course */
  image: ImageSourcePropType;
  description?: I18nText;
};

export type MindfulnessCourse = {
  info: CourseInfo;
  /** What its sessions, and the workouts saved from them, call the course */
  course: string;
};
export type YogaCourse = { info: CourseInfo };

/** A guided recording, a piece of music, or a sound without an end */
export type MindfulnessSession = {
  name: I18nText;
  /** Addresses below that of the media host, or a sound that ships with the app */
  videoPath: { default: string | number; en?: string; de?: string };
  /** Marks a recording in two lengths. */
  videoPath_short?: { default: string; en?: string; de?: string };
  /** Seconds; missing for sounds without an end */
  duration?: number | ByLanguage<number>;
  duration_short?: number;
  /** For the whole recording; the others earn by the time played. */
  points?: number | ByLanguage<number>;
  pointsPerMinute?: number;
  pointsPerMinute_short?: number;
  image: ImageSourcePropType | ByLanguage<ImageSourcePropType>;
  imageLarge: ImageSourcePropType;
  bgImage?: ImageSourcePropType;
  course: string;
  description: I18nText;
  focus: I18nText;
  /** Counts only when most of it was played. */
  playingType?: 'full';
  audioType?: 'loop';
  /** Other sounds may be mixed in. */
  chooseBackground: boolean;
  artist?: string;
  artistLink?: string;
};
