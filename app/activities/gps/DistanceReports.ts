const LEAST_SECONDS = 30;

/** Tells when another whole kilometre is done, by the odometer of the location service. */
export class DistanceReports {
  private odometer = 0;
  /** Where the last one was, or "Start" */
  private last = { metres: 0, seconds: 0 };

  /**
   * To be called with every position on the way, and the seconds that the way has taken. Answers with the speed since the
   * last report, in km/h, when it is time for one.
   */
  speedAtKilometre(metres: number, seconds: number): number | undefined {
    const isPassed = metres % 1000 < this.odometer % 1000;
    this.odometer = metres;
    const { last } = this;
    if (!isPassed || seconds - last.seconds <= LEAST_SECONDS) return undefined;
    this.last = { metres, seconds };
    return (3.6 * (metres - last.metres)) / (seconds - last.seconds);
  }
}
