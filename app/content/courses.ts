import type { ImageSourcePropType } from 'react-native';
import type { I18nText } from '../../common/records';

export type CourseInfo = {
  name: I18nText;
  /** Shown on the tile, and at the top of the course */
  image: ImageSourcePropType;
  description?: I18nText;
};

export type MindfulnessCourse = {
  info: CourseInfo;
  /** What its sessions, and the workouts saved from them, call the course */
  course: string;
};
export type YogaCourse = { info: CourseInfo };
