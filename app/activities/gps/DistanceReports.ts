import type { Fix } from '../../platform/location.types';

const LEAST_SECONDS = 30;
const LEAST_METRES = 900;

/** Tells when another whole kilometre is done, by the odometer of the location service. */
export class DistanceReports {
  private lastOdometer = 0;
  private lastReport?: number;

  /** To be called with every fix. Answers with the speed since the last report, in km/h, when it is time for one. */
  speedAtKilometre({ timestamp, odometer }: Fix): number | undefined {
    this.lastReport ??= timestamp;
    const seconds = (timestamp - this.lastReport) / 1000;
    const isPassed = odometer % 1000 < this.lastOdometer % 1000 && odometer > LEAST_METRES;
    this.lastOdometer = odometer;
    if (!isPassed || seconds <= LEAST_SECONDS) return undefined;
    this.lastReport = timestamp;
    return 3600 / seconds;
  }
}
