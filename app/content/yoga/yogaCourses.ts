import type { ImageSourcePropType } from 'react-native';
import { pictures } from './pictures';
import { type YogaSession as RecordedSession, yogaSessions } from './yogaSessions';

export type YogaCourseKey = keyof typeof yogaSessions;
export type YogaSession = RecordedSession & { image: ImageSourcePropType };

const folderOf = ({ videoPath }: RecordedSession) => videoPath.default.split('/')[0];

/** The classes of a course, day by day */
export const yogaCourse = (key: YogaCourseKey): YogaSession[] =>
  yogaSessions[key].map((session, i) => ({ ...session, image: pictures[folderOf(session)][i] }));
