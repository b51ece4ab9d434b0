import type { GarminActivity, GarminDay } from '../../../common/records';
import { hashdata } from '../../core/utilities';
import { candidatesOf, inKilometres, newestFirst, type SportRule, sportByRule, stepsOfDate } from './candidates';

const rules: SportRule[] = [
  [/RUNNING/, 'individualRunning'],
  [/CYCLING|BMX|CYCLOCROSS|ROAD_BIKING|DOWNHILL_BIKING/, 'individualBiking'],
  [/SWIMMING/, 'individualSwimming'],
  [/HIKING|WALKING/, 'individualHiking'],
  [/E_BIKE/, 'bikingEBike'],
  [/BOULDERING|CLIMBING/, 'bouldern'],
  [/GYM|STRENGTH/, 'weightTraining'],
  [/YOGA/, 'individualYogaIntermediate'],
  [/PILATES/, 'pilates'],
  [/CARDIO/, 'cardio'],
  [/GOLF/, 'golf'],
  [/PADDLEBOARDING/, 'standupPaddel'],
  [/SAILING/, 'sailing'],
  [/TENNIS/, 'tennis'],
  [/CLASSIC_SKIING/, 'skiingAlpin'],
  [/SNOWBOARDING/, 'snowboarding'],
  [/BREATHWORK/, 'mindfulness'],
  [/MOUNTAIN_BIKING/, 'bikingMountainBike'],
  [/ELLIPTICAL/, 'elliptical'],
  [/ROWING/, 'individualRowing'],
  [/STEPPER/, 'stepper'],
  [/HANG_GLIDING/, 'paragliding'],
  [/HORSEBACK_RIDING/, 'equestrianSports'],
  [/SKATING/, 'iceSkating'],
  [/WINDSURFING|KITEBOARDING/, 'kitesurfing'],
  [/SURFING/, 'surfing'],
  [/DIVING|DIVE/, 'diving'],
  [/CROSS_COUNTRY/, 'skiingCrossCountry'],
  [/SNOWSHOEING/, 'snowshoeing'],
  [/WAKEBOARDING/, 'wakeboarding'],
  [/HIIT/, 'hiit'],
];

/** A node of the database; nothing when it is empty */
type Node<Child> = Record<string, Child> | null;

// The hash depends on the order of all these fields.
export const garminWorkouts = (activities: Node<GarminActivity>) =>
  newestFirst(
    candidatesOf(Object.values(activities ?? {}), (activity) => {
      const { activityType, durationInSeconds, startTimeInSeconds } = activity;
      const { distanceInMeters, totalElevationGainInMeters } = activity;
      if (!activityType || !durationInSeconds || !startTimeInSeconds) return null;
      const { name, type } = sportByRule(activityType, rules);
      return hashdata({
        time: 1000 * durationInSeconds,
        createdAt: 1000 * startTimeInSeconds,
        proofPhotoPath: '',
        name,
        hash: '',
        type,
        workoutSource: 'GARMIN' as const,
        ...(distanceInMeters && inKilometres(distanceInMeters / 1000)),
        ...(totalElevationGainInMeters && { gainedAltitude: totalElevationGainInMeters }),
      });
    }),
  );

export const garminSteps = (days: Node<GarminDay>) =>
  newestFirst(
    candidatesOf(Object.values(days ?? {}), ({ calendarDate, steps }) => stepsOfDate('GARMIN', calendarDate, steps)),
  );
