/*
 * Gives each tracker type the label and the two images by which the interface shows it. The
 * `Record` over `TrackerType` makes the compiler demand an entry for each type, so a new tracker
 * needs its look here before the app compiles. The images are required with literal paths because
 * the bundler resolves them while building and can't follow a computed one.
 */
import type { ImageSourcePropType } from 'react-native';
import type { TrackerType } from '../../../common/records';

type TrackerLook = {
  /** The name of its app */
  label: string;
  mark: ImageSourcePropType;
  /** Somebody who looks at their watch */
  figure: ImageSourcePropType;
};

/** What members know each tracker by */
export const trackerLooks: Record<TrackerType, TrackerLook> = {
  FITBIT: {
    label: 'Fitbit',
    mark: require('../../assets/img/training/add-fitbit.png'),
    figure: require('../../assets/img/training/add-workout-fitbit.jpg'),
  },
  GARMIN: {
    label: 'Garmin Connect',
    mark: require('../../assets/img/training/add-garmin-connect.png'),
    figure: require('../../assets/img/training/add-workout-garmin.jpg'),
  },
  POLAR: {
    label: 'Polar Flow',
    mark: require('../../assets/img/training/add-polar.png'),
    figure: require('../../assets/img/training/add-polar-bg.jpg'),
  },
  APPLE_HEALTH: {
    label: 'Apple Health',
    mark: require('../../assets/img/training/health-icon.png'),
    figure: require('../../assets/img/training/add-apple-health.jpg'),
  },
  GOOGLE_FIT: {
    label: 'Google Fit',
    mark: require('../../assets/img/training/google-fit.png'),
    figure: require('../../assets/img/training/add-google-fit.jpg'),
  },
};
