import type { MindfulnessCourse } from '../courses';

/** In the order in which a course is looked up by its label */
export const MINDFULNESS_COURSES = {
  TIMEOUT: {
    info: {
      name: { default: 'Timeouts', de: 'Auszeiten' },
      image: require('../../assets/img/mindfulness/meditation/voice/timeout.jpg'),
    },
    course: 'Timeouts',
  },
  SLEEP: {
    info: {
      name: { default: 'Sleep', de: 'Schlaf' },
      image: require('../../assets/img/mindfulness/meditation/voice/sleep.jpg'),
    },
    course: 'Sleep',
  },
  BREATH: {
    info: {
      name: { default: 'Breathing', de: 'Atmen' },
      image: require('../../assets/img/mindfulness/meditation/voice/breath.jpg'),
    },
    course: 'Breath',
  },
  BGNOISES: {
    info: {
      name: { default: 'Background sounds', de: 'Geräusche zum Entspannen' },
      image: require('../../assets/img/mindfulness/meditation/bgaudio/sounds.jpg'),
    },
    course: 'BGAudio',
  },
  MUSIC_S: {
    info: {
      name: { default: 'Mini sound holiday', de: 'Musikalischer Miniurlaub' },
      image: require('../../assets/img/mindfulness/meditation/music/short.jpg'),
    },
    course: 'Relaxation music',
  },
  MUSIC_L: {
    info: {
      name: { default: 'Long sound holiday', de: 'Musikalischer Urlaub' },
      image: require('../../assets/img/mindfulness/meditation/music/long.jpg'),
    },
    course: 'Long relaxation music',
  },
  BINAURAL: {
    info: {
      name: { default: 'Binaural beats', de: 'Binaurale Klänge' },
      image: require('../../assets/img/mindfulness/meditation/binaural/binaural.jpg'),
    },
    course: 'Brainwave entrainment',
  },
  BODYSCAN: {
    info: {
      name: { default: 'Body scan', de: 'Bodyscan' },
      image: require('../../assets/img/mindfulness/meditation/voice/bodyscan.jpg'),
    },
    course: 'Body scan',
  },
  DREAMJOURNEYS: {
    info: {
      name: { default: 'Dream journeys', de: 'Traumreisen' },
      image: require('../../assets/img/mindfulness/meditation/voice/dream.jpg'),
    },
    course: 'Dream journeys',
  },
} satisfies Record<string, MindfulnessCourse>;
