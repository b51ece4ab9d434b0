import type { YogaCourse } from '../courses';

export const YOGA_COURSES = {
  YOGA_BEGINNERS: {
    info: {
      name: { default: 'Yoga Beginners', de: 'Anfänger' },
      image: require('../../assets/img/yoga/beginner/00-title.jpg'),
    },
  },
  YOGA_ADVANCED: {
    info: {
      name: { default: 'Yoga Advanced', de: 'Fortgeschritten' },
      image: require('../../assets/img/yoga/advanced/00-title.jpg'),
    },
  },
  YOGA_STRENGTH: {
    info: {
      name: { default: 'Yoga for strength', de: 'Kräftigung durch Yoga' },
      image: require('../../assets/img/yoga/strength/00-title.jpg'),
    },
  },
  YOGA_MOBILITY: {
    info: {
      name: { default: 'Yoga for mobility', de: 'Beweglichkeit durch Yoga' },
      image: require('../../assets/img/yoga/mobility/00-title.jpg'),
    },
  },
  YOGA_STRESSRELIEF: {
    info: {
      name: { default: 'Yoga against stress', de: 'Yoga gegen Stress' },
      image: require('../../assets/img/yoga/stress-relief/00-title.jpg'),
    },
  },
  YOGA_BALANCE: {
    info: {
      name: { default: 'Yoga for balance', de: 'Gleichgewicht durch Yoga' },
      image: require('../../assets/img/yoga/balance/00-title.jpg'),
    },
  },
} satisfies Record<string, YogaCourse>;
