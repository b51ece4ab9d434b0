const LEAST_SECONDS = 30;

/** Tells when another whole kilometre is done, by the odometer of the location service. */
export class DistanceReports {
  private newest = { metres: 0, seconds: 0 };
  /** Where the last report was, or the start */
  private last = this.newest;

  /**
   * To be called with every position on the way, and the seconds that the way has taken. Answers with the speed since the
   * last report, in km/h, when it is time for one.
   */
  speedAtKilometre(metres: number, seconds: number): number | undefined {
    const before = this.newest;
    this.newest = { metres, seconds };
    // What seemed to be on the way has turned out to be a rest or a ride.
    if (seconds <= before.seconds) this.last = this.newest;
    const { last } = this;
    if (metres % 1000 >= before.metres % 1000 || seconds - last.seconds <= LEAST_SECONDS) return undefined;
    this.last = this.newest;
    return (3.6 * (metres - last.metres)) / (seconds - last.seconds);
  }
}
