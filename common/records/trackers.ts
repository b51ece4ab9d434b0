/** garmin/activities/<uid>/<key> */
export type GarminActivity = {
  /** Contains "RUNNING", "CYCLING" … */
  activityType: string;
  durationInSeconds: number;
  startTimeInSeconds: number;
  distanceInMeters?: number;
  totalElevationGainInMeters?: number;
};

/** garmin/dailiesV2/<uid>/<key>; the day as "yyyy-MM-dd" */
export type GarminDay = { calendarDate: string; steps: number };
