import type { ImageSourcePropType } from 'react-native';
import { meditationBackgrounds } from './meditationBackgrounds';
import { nameOf, RECORDS, type Session } from './mindfulnessSessions';

/** The English one serves every language without its own. */
export type ByLanguage<Value> = { en: Value; de?: Value; default?: Value };

type Pictures = {
  image: ImageSourcePropType | ByLanguage<ImageSourcePropType>;
  imageLarge: ImageSourcePropType;
  /** Behind the player, where it isn't the large one */
  bgImage?: ImageSourcePropType;
};

/** A guided recording, a piece of music, or a sound without an end */
export type MindfulnessSession = Omit<Session, 'videoPath'> &
  Pictures & {
    /** Addresses below that of the media host, or a sound that ships with the app */
    videoPath: { default: string | number; en?: string; de?: string };
    artistLink?: string;
  };
export type MindfulnessCourseKey = keyof typeof RECORDS;

const large = require('../../assets/img/mindfulness/meditation/voice/meditation-large.jpg');
const stress = require('../../assets/img/mindfulness/meditation/voice/meditation-stress.jpg');
const bodyscan = require('../../assets/img/mindfulness/meditation/voice/bodyscan.jpg');
const dream = require('../../assets/img/mindfulness/meditation/voice/dream.jpg');

const byMinutes: Record<number, ImageSourcePropType> = {
  3: require('../../assets/img/mindfulness/meditation/voice/meditation-3-min.jpg'),
  4: require('../../assets/img/mindfulness/meditation/voice/meditation-4-min.jpg'),
  5: require('../../assets/img/mindfulness/meditation/voice/meditation-5-min.jpg'),
  8: require('../../assets/img/mindfulness/meditation/voice/meditation-8-min.jpg'),
  9: require('../../assets/img/mindfulness/meditation/voice/meditation-9-min.jpg'),
  10: require('../../assets/img/mindfulness/meditation/voice/meditation-10-min.jpg'),
  11: require('../../assets/img/mindfulness/meditation/voice/meditation-11-min.jpg'),
  12: require('../../assets/img/mindfulness/meditation/voice/meditation-12-min.jpg'),
  13: require('../../assets/img/mindfulness/meditation/voice/meditation-13-min.jpg'),
  15: require('../../assets/img/mindfulness/meditation/voice/meditation-15-min.jpg'),
  17: require('../../assets/img/mindfulness/meditation/voice/meditation-17-min.jpg'),
  20: require('../../assets/img/mindfulness/meditation/voice/meditation-20-min.jpg'),
};
const ofLength = (seconds: number) => byMinutes[Math.round(seconds / 60)];

/** The small picture of a spoken recording shows how many minutes it takes. */
const spoken =
  (imageLarge: ImageSourcePropType) =>
  ({ duration = 0, videoPath }: Session): Pictures => {
    // After eleven minutes only a last word follows.
    if (videoPath.de?.includes('Gut-einschlafen-12')) {
      return { image: { default: byMinutes[15], en: byMinutes[15], de: byMinutes[11] }, imageLarge };
    }
    if (typeof duration === 'number') return { image: ofLength(duration), imageLarge };
    const [en, de] = [ofLength(duration.en), ofLength(duration.de)];
    return { image: { default: en, en, de }, imageLarge };
  };

const smoke: ImageSourcePropType[] = [
  require('../../assets/img/mindfulness/meditation/music/bg-smoke-1.jpg'),
  require('../../assets/img/mindfulness/meditation/music/bg-smoke-2.jpg'),
  require('../../assets/img/mindfulness/meditation/music/bg-smoke-3.jpg'),
  require('../../assets/img/mindfulness/meditation/music/bg-smoke-4.jpg'),
  require('../../assets/img/mindfulness/meditation/music/bg-smoke-5.jpg'),
];
const music = (_session: Session, place: number): Pictures => {
  const image = smoke[place % smoke.length];
  return { image, imageLarge: image, bgImage: image };
};

const scenes: Record<string, [list: ImageSourcePropType, player: ImageSourcePropType]> = {
  fire: [
    require('../../assets/img/mindfulness/meditation/bgaudio/fire.jpg'),
    require('../../assets/img/mindfulness/meditation/bgaudio/fire-large.jpg'),
  ],
  rainLoop: [
    require('../../assets/img/mindfulness/meditation/bgaudio/rain.jpg'),
    require('../../assets/img/mindfulness/meditation/bgaudio/rain-large.jpg'),
  ],
  forest: [
    require('../../assets/img/mindfulness/meditation/bgaudio/forest.jpg'),
    require('../../assets/img/mindfulness/meditation/bgaudio/forest-large.jpg'),
  ],
  waves: [
    require('../../assets/img/mindfulness/meditation/bgaudio/waves.jpg'),
    require('../../assets/img/mindfulness/meditation/bgaudio/waves-large.jpg'),
  ],
  rainforest: [
    require('../../assets/img/mindfulness/meditation/bgaudio/rainforest.jpg'),
    require('../../assets/img/mindfulness/meditation/bgaudio/rainforest-large.jpg'),
  ],
  'This-Moment_long': [
    require('../../assets/img/mindfulness/meditation/binaural/this-moment.jpg'),
    require('../../assets/img/mindfulness/meditation/binaural/two-tones.jpg'),
  ],
  'Clear-View': [
    require('../../assets/img/mindfulness/meditation/binaural/clear-view.jpg'),
    require('../../assets/img/mindfulness/meditation/binaural/northern-lights.jpg'),
  ],
  'Half-Dreaming': [
    require('../../assets/img/mindfulness/meditation/binaural/half-dreaming.jpg'),
    require('../../assets/img/mindfulness/meditation/binaural/listening-moon.jpg'),
  ],
  'Deep-Night': [
    require('../../assets/img/mindfulness/meditation/binaural/deep-night.jpg'),
    require('../../assets/img/mindfulness/meditation/binaural/deep-night.jpg'),
  ],
};
const scene = ({ videoPath }: Session): Pictures => {
  const [image, bgImage] = scenes[nameOf(videoPath.default) || videoPath.default];
  return { image, imageLarge: image, bgImage };
};

const pictures: Record<MindfulnessCourseKey, (session: Session, place: number) => Pictures> = {
  TIMEOUT: spoken(large),
  SLEEP: spoken(large),
  BREATH: spoken(stress),
  BGNOISES: scene,
  MUSIC_S: music,
  MUSIC_L: music,
  BINAURAL: scene,
  BODYSCAN: spoken(bodyscan),
  DREAMJOURNEYS: spoken(dream),
};

const sounds: Record<string, number | undefined> = meditationBackgrounds;

/** The sessions of a course, in the order in which they are shown */
export const mindfulnessCourse = (key: MindfulnessCourseKey): MindfulnessSession[] =>
  RECORDS[key].map((session, place) => ({
    ...session,
    ...pictures[key](session, place),
    videoPath: { ...session.videoPath, default: sounds[session.videoPath.default] ?? session.videoPath.default },
  }));
