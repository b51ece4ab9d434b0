import type { AsyncStorageService } from '../../backend/AsyncStorageService';
import { gpsSport } from '../../core/distanceSports';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { LEAST_ACCURACY } from '../../platform/fixLog';
import type { Fix, LocationAuthorization, LocationRecorder } from '../../platform/location.types';
import type { BuiltWorkout, RunTracks, TrackingData } from '../../state/model/workouts';
import { saveWorkout, type WorkoutOwner } from '../../state/saveWorkout';
import type { UserContextValue } from '../../state/UserContextValue';
import { withClimb } from '../../state/user/climbCorrection';
import { optimizeAltitude } from '../altitude/RunningHelper';
import type { VoiceCoach } from '../voiceCoach/VoiceCoach';
import { DistanceReports } from './DistanceReports';
import { gotOn, isOnTheWay, isWithinReach, LONGEST_GAP_MS, LONGEST_REST_MS } from './interruptions';
import type { KeptRun } from './keepRunsApart';
import { PositionFilter } from './PositionFilter';
import { getStartState, NO_ACCESS, type RunningState, TrackingLifecycle } from './RunningState';

const { READY, TRACKING, PAUSED, FINISHED } = TrackingLifecycle;

const CLOCK_MS = 1000;
/** Two clocks that differ by more than before: one of them was set, or the fix has been kept for a while. */
const LATEST_FIX_MS = 60_000;
/** Fixes that were kept come together, so that each is late by another while. */
const SAME_DELAY_MS = 1000;
/** Deliveries of fixes between two saves, at least */
const UNSAVED_DELIVERIES = 11;
/** Saving writes the whole track: at this share of new points, a fix costs the same at the end of a marathon. */
const LEAST_NEW_SHARE = 0.05;

type RecordingSurroundings = {
  location: LocationRecorder;
  stored: Pick<AsyncStorageService, 'getRunningActive' | 'getRunningState' | 'setRunningActive' | 'setRunningState'>;
  coach: VoiceCoach;
  user: WorkoutOwner & Pick<UserContextValue, 'buildEnduranceWorkout'>;
  now?: () => number;
  /** Gets the state whenever there is something new to see. */
  show: (state: RunningState) => void;
};

/** Whoever has seen the system's settings for it in this run of the app isn't asked again. */
let hasSeenBatterySettings = false;

type Options = { sport: string; userId: string; voiceCoach: boolean };

/**
 * A workout that is recorded by GPS. It outlives the app: what was measured is stored every now and then, and the location
 * service keeps each fix that came after that. Nothing is let go before the workout is saved.
 *
 * All times are those of the fixes, for the phone's clock may be wrong, or be set in a run.
 */
export class Recording {
  private record: RunningState;
  private readonly filter: PositionFilter;
  private reports = new DistanceReports();
  private readonly now: () => number;
  private pauseStart = 0;
  private unsavedDeliveries = 0;
  /** Without that mark nobody would look for what is stored. */
  private isMarkedActive = false;
  private hasNoAccess = false;
  /** Whether the phone has recorded ever since the screen opened */
  private isPhoneAwake = false;
  /** `clockAheadMs` as the newest fix has it */
  private lastAheadMs = 0;
  /** Off while the app is away; what comes then is added later, all at once. */
  private doTrack = false;
  private clock?: ReturnType<typeof setInterval>;
  private ends: (() => void)[] = [];
  private isAway = false;
  private isClosed = false;

  constructor(
    private readonly options: Options,
    private readonly surroundings: RecordingSurroundings,
  ) {
    this.now = surroundings.now ?? Date.now;
    this.record = getStartState(options.sport, options.userId, this.now(), options.voiceCoach);
    this.filter = new PositionFilter(gpsSport(options.sport).metresPerPoint);
  }

  get state(): RunningState {
    const { data } = this.record;
    return { ...this.record, data: { ...data, time: { ...data.time }, distance: { ...data.distance } } };
  }

  get positionReceived() {
    return this.filter.positionReceived;
  }

  /** Goes on with a recording that was interrupted, if there is one. */
  async open() {
    const { location } = this.surroundings;
    this.ends = [location.onAuthorizationChange(this.checkProviderStatus), location.onFix(this.onLocation)];
    await this.restore().catch(Logger.logError);
    if (this.isClosed) return;
    // Someone may take their time to answer what the system asks them.
    this.startLocation();
    if (this.isFinishInterrupted) return;
    // Only now, since where nobody moves there may be a single fix.
    this.doTrack = true;
    this.isPhoneAwake = location.outlivesApp;
    this.startClock();
    await this.checkPhone();
  }

  close() {
    this.isClosed = true;
    this.stopClock();
    for (const end of this.ends.splice(0)) end();
    if (this.record.lifecycle === READY) this.stopLocation();
  }

  /** Shows changes at once; the rest waits for the clock. */
  change(changes: Partial<RunningState> = {}) {
    Object.assign(this.record, changes);
    this.surroundings.show(this.state);
  }

  // What the member does

  async start() {
    if (this.record.lifecycle !== READY || this.record.locked) return;
    const { location, coach } = this.surroundings;
    Logger.logEvent('tracking_started', { sport: this.options.sport });
    this.change({ locked: true });
    this.speak(() => coach.playWorkoutStarted());
    await location.clearStored().catch(Logger.logError);
    await location.resetOdometer().catch(Logger.logError);
    const { data, tracks } = this.record;
    const { workoutId } = this.surroundings.user.buildEnduranceWorkout({ ...data, tracks }, 0);
    const { time } = data;
    time.timePerDistance_km.push({ start: 0, end: null });
    time.timePerDistance_mile.push({ start: 0, end: null });
    this.filter.timeStart = this.time;
    this.change({ lifecycle: TRACKING, workoutId });
    await this.save();
  }

  async pause() {
    if (this.record.lifecycle !== TRACKING || this.record.workoutFinished) return;
    Logger.logEvent('tracking_paused', { sport: this.options.sport });
    this.speak(() => this.surroundings.coach.playWorkoutPaused());
    this.beginPause(this.time);
    this.change();
    await this.save();
  }

  async goOn() {
    if (this.record.lifecycle !== PAUSED || this.record.workoutFinished) return;
    Logger.logEvent('tracking_continued', { sport: this.options.sport });
    this.speak(() => this.surroundings.coach.playWorkoutContinued());
    this.endPause(this.time);
    this.change({ locked: true });
    await this.save();
  }

  /**
   * Saves the workout, and forgets the recording only after that. When it fails, the recording is paused as it was, and
   * the error is the caller's to show; finishing again saves the same workout, also after the app was closed.
   */
  async finish() {
    const { record } = this;
    if (record.workoutFinished || (record.lifecycle !== TRACKING && record.lifecycle !== PAUSED)) return;
    const { location, stored } = this.surroundings;
    // Also what the clock hasn't counted yet; a finish that was interrupted keeps its time.
    if (record.finishedAt === undefined) this.updateTime();
    const { clockAheadMs } = record;
    // What is finished in the morning may have been done in the evening.
    const doneAt = record.lifecycle === PAUSED ? this.pauseStart : this.time;
    const finishedAt = record.finishedAt ?? doneAt + clockAheadMs;
    this.doTrack = false;
    this.stopClock();
    this.change({ workoutFinished: true, finishedAt });
    try {
      const data = withClosedSplits(record.data);
      const built = await this.saveWorkout({ ...data, tracks: record.tracks }, finishedAt);
      this.change({ data, lifecycle: FINISHED, returnObject: built });
    } catch (error) {
      if (record.lifecycle === TRACKING) this.beginPause(finishedAt - clockAheadMs);
      this.change({ workoutFinished: false, finishedAt: undefined });
      this.doTrack = true;
      this.startClock();
      await this.save();
      throw error;
    }
    Logger.logEvent('tracking_completed', { sport: this.options.sport, duration: record.data.time.total });
    await stored.setRunningActive(false).catch(Logger.logError);
    await location.clearStored().catch(Logger.logError);
    await location.stop().catch(Logger.logError);
  }

  /** What follows a saved workout */
  async sumUp() {
    await this.optimizeAltitude();
    const { data, voiceCoach } = this.record;
    if (!voiceCoach) return;
    const { coach } = this.surroundings;
    await coach.playWorkoutCompleted();
    await coach.playSummary(data.distance.total, data.time.total);
  }

  /** Nothing is saved. */
  async abort() {
    await this.surroundings.stored.setRunningActive(false).catch(Logger.logError);
    this.change({ showPopUp: false });
  }

  async openBatteryOptimization() {
    hasSeenBatterySettings = true;
    this.change({ energyWarningRequest: false });
    await this.surroundings.location.openBatterySettings().catch(Logger.logError);
  }

  async startLocation() {
    await this.surroundings.location.start().catch(Logger.logError);
    // Left, or over, while the system was still asking
    const { lifecycle } = this.record;
    if (lifecycle >= FINISHED || (lifecycle === READY && this.isClosed)) await this.stopLocation();
  }

  stopLocation = () => this.surroundings.location.stop().catch(Logger.logError);

  forgetWeakSignal() {
    this.filter.positionsDumped = 0;
    this.change({ noGPSWarning: false });
  }

  // What the phone does

  async appIsBack() {
    this.isAway = false;
    if (this.record.lifecycle === TRACKING && !this.record.workoutFinished) {
      this.change({ calculatingTrack: true });
      await this.replay().catch(Logger.logError);
      this.doTrack = true;
      this.updateTime();
      this.change({ calculatingTrack: false, locked: true });
    }
    if (!this.record.workoutFinished) this.startClock();
    if (this.record.lifecycle === READY) {
      this.doTrack = true;
      // Android leads away from the app to ask, and back here: whoever refused would be asked for ever.
      const authorization = await this.surroundings.location.authorization().catch(Logger.logError);
      if (authorization !== 'denied' && authorization !== 'off') await this.startLocation();
    }
    await this.checkPhone();
  }

  appIsAway() {
    const { lifecycle, locked } = this.record;
    this.isAway = true;
    this.stopClock();
    if (lifecycle !== READY && lifecycle !== TRACKING) return;
    // Locked while it is ready, it is about to begin.
    if (lifecycle === TRACKING || locked) this.doTrack = false;
    else this.stopLocation();
  }

  /** What the phone's settings say about recording in the background */
  private async checkPhone() {
    const { location } = this.surroundings;
    try {
      await this.checkProviderStatus(await location.authorization());
      const isOptimized = await location.isBatteryOptimized();
      if (!isOptimized || !hasSeenBatterySettings) this.change({ energyWarningRequest: isOptimized });
    } catch (error) {
      Logger.logError(error);
    }
  }

  private checkProviderStatus = async (authorization: LocationAuthorization) => {
    const { location } = this.surroundings;
    this.change({ locationServiceWarning: authorization !== 'always', authorization });
    const hadNoAccess = this.hasNoAccess;
    this.hasNoAccess = NO_ACCESS.includes(authorization);
    if (this.hasNoAccess || this.isClosed || this.record.lifecycle >= FINISHED) return;
    // Android takes a start while the location is switched off, and then never looks for anything.
    if (hadNoAccess || !(await location.isRecording())) await this.startLocation();
  };

  private onLocation = (fix: Fix) => {
    this.followClock(fix);
    if (this.doTrack) this.addPositions([fix]);
    const { lifecycle, workoutFinished } = this.record;
    if (lifecycle > TRACKING || workoutFinished) return;
    const kmPerHour = this.reports.speedAtKilometre(fix);
    if (kmPerHour === undefined || lifecycle !== TRACKING) return;
    const seconds = (this.time - this.filter.timeStart - this.filter.timePaused) / 1000;
    this.speak(() => this.surroundings.coach.playRunningInfo(fix.odometer, seconds, kmPerHour));
  };

  private addPositions(fixes: Fix[]) {
    for (const fix of [...fixes].sort((a, b) => a.timestamp - b.timestamp)) this.addPosition(fix);
    if (this.record.lifecycle !== TRACKING) return;
    this.unsavedDeliveries++;
    const points = this.record.tracks.reduce((sum, segment) => sum + segment.length, 0);
    if (this.unsavedDeliveries <= Math.max(UNSAVED_DELIVERIES, points * LEAST_NEW_SHARE)) return;
    if (this.isMarkedActive) this.saveState();
    else this.save();
  }

  private addPosition(fix: Fix) {
    const { record } = this;
    const { lastLocation } = record;
    if (record.lifecycle === TRACKING && lastLocation && this.isRested(fix.timestamp) && !gotOn(lastLocation, fix))
      this.beginPause(this.lastSeenAt, true);
    if (record.isPauseAssumed && !this.goOnIfMoving(fix)) record.lastLocation = fix;
    else {
      this.filter.isStartGuessed ||= this.isOutOfReach(fix);
      this.filter.updatePositions([fix], record);
    }
  }

  /** Whoever is so far away so soon after "Start" or "Continue" wasn't where the phone had seen them last. */
  private isOutOfReach(fix: Fix) {
    const { lifecycle, tracks, lastPositionSaved, maxSpeed } = this.record;
    const segment = tracks[tracks.length - 1];
    if (lifecycle !== TRACKING || segment.length > 1 || fix.timestamp <= lastPositionSaved) return false;
    if ((fix.coords.accuracy ?? 0) > LEAST_ACCURACY) return false;
    const timestamp = Math.max(this.filter.timeStart, this.lastPauseEnd);
    return !isWithinReach({ timestamp, coords: segment[0] }, fix, maxSpeed);
  }

  /** False while nobody can say yet */
  private goOnIfMoving(fix: Fix) {
    const { record } = this;
    const [coords] = record.tracks[record.tracks.length - 1];
    const timestamp = record.lastPositionSaved;
    if ((fix.coords.accuracy ?? 0) > LEAST_ACCURACY) return false;
    const isMoving = isOnTheWay({ timestamp, coords }, fix, record.maxSpeed);
    if (isMoving) {
      this.endPause(Math.max(timestamp, this.pauseStart));
      record.locked = true;
    }
    return isMoving !== undefined;
  }

  /** Adds what was recorded while nobody looked. */
  private async replay(unseen: Fix[] = []) {
    this.addPositions([...unseen, ...(await this.surroundings.location.stored(this.record.lastPositionSaved))]);
    // The phone was off, the page closed, or "Finish" forgotten.
    if (this.record.lifecycle === TRACKING && this.isRested(this.time)) this.beginPause(this.lastSeenAt, true);
  }

  /** Whether nobody was seen for too long until then */
  private isRested(until: number) {
    return until - this.lastSeenAt > (this.isPhoneAwake ? LONGEST_REST_MS : LONGEST_GAP_MS);
  }

  /** The end of what is known */
  private get lastSeenAt() {
    const { lastLocation, data } = this.record;
    const counted = this.filter.timeStart + this.filter.timePaused + data.time.total * 1000;
    return Math.max(counted, lastLocation?.timestamp ?? 0);
  }

  // The clock

  /** Now, by the clock of the fixes */
  private get time() {
    return Math.max(this.now() - this.record.clockAheadMs, this.record.lastLocation?.timestamp ?? 0);
  }

  /** Learns from each fix by how much the two clocks differ. */
  private followClock(fix: Fix) {
    const { record, filter } = this;
    if (record.workoutFinished) return;
    const clockAheadMs = this.now() - fix.timestamp;
    const change = clockAheadMs - record.clockAheadMs;
    const isSteady = Math.abs(clockAheadMs - this.lastAheadMs) < SAME_DELAY_MS;
    this.lastAheadMs = clockAheadMs;
    const isFirst = record.lifecycle === READY && !filter.positionReceived;
    if (!isFirst) {
      // The fixes go by the phone's clock, and that was set back. Else it is an old one.
      if (this.knownUntil - fix.timestamp > LATEST_FIX_MS && change < LATEST_FIX_MS) {
        if (this.doTrack) this.setBack(fix).catch(Logger.logError);
        return;
      }
      if (fix.timestamp <= record.lastPositionSaved) return;
      // Fixes may come late, but never early.
      if (change >= 0 && (change < LATEST_FIX_MS || !isSteady)) return;
    }
    record.clockAheadMs = clockAheadMs;
    if (record.lifecycle === TRACKING && record.tracks.length === 1 && record.tracks[0].length === 1) {
      // Only now it is known how old the position was with which the member has started.
      filter.timeStart -= change;
    } else if (record.lifecycle !== READY && Math.abs(change) > LATEST_FIX_MS) {
      // The phone's clock was set, and has counted since.
      this.updateTime();
      this.saveState();
    }
  }

  /** The last position, or the end of a pause after it */
  private get knownUntil() {
    return Math.max(this.record.lastPositionSaved, this.lastPauseEnd);
  }

  private get lastPauseEnd() {
    return this.pauseStart + (this.record.data.time.paused.at(-1) ?? 0);
  }

  /** All that was measured stays as long as it was, and goes on from this fix. */
  private async setBack(fix: Fix) {
    const ms = this.knownUntil - fix.timestamp;
    this.record.lastPositionSaved -= ms;
    this.record.lastLocation = fix;
    this.pauseStart -= ms;
    this.filter.timeStart -= ms;
    this.filter.lastTpdKmUpdate -= ms;
    this.filter.lastTpdMileUpdate -= ms;
    this.reports = new DistanceReports();
    if (this.record.lifecycle === READY) return;
    // What the phone has kept until now would seem to come later.
    await this.saveState();
    await this.surroundings.location.clearStored();
  }

  private startClock() {
    this.stopClock();
    // Nobody runs as long as a forgotten clock.
    if (this.isClosed || this.isAway) return;
    this.clock = setInterval(() => {
      this.updateTime();
      this.change();
    }, CLOCK_MS);
  }

  private stopClock() {
    clearInterval(this.clock);
  }

  private updateTime(now = this.time) {
    const { lifecycle, data } = this.record;
    const { timeStart, timePaused } = this.filter;
    if (lifecycle === PAUSED) data.time.paused[data.time.paused.length - 1] = now - this.pauseStart;
    if (lifecycle === TRACKING) data.time.total = Math.round((now - timeStart - timePaused) / 1000);
  }

  private beginPause(since: number, isPauseAssumed = false) {
    const { record } = this;
    this.updateTime(since);
    this.pauseStart = since;
    record.lifecycle = PAUSED;
    record.isPauseAssumed = isPauseAssumed;
    record.data.time.paused.push(0);
    const lastPoint = record.tracks.at(-1)?.at(-1);
    if (lastPoint) record.tracks.push([{ ...lastPoint }]);
  }

  private endPause(until: number) {
    this.updateTime(until);
    this.filter.timePaused += until - this.pauseStart;
    this.record.lifecycle = TRACKING;
    this.record.isPauseAssumed = false;
  }

  // What is stored

  /** A device that is full doesn't keep anybody from running on: the state is still here. */
  private async saveState() {
    this.unsavedDeliveries = 0;
    const { timeStart, timePaused, lastTpdKmUpdate, lastTpdMileUpdate } = this.filter;
    await this.surroundings.stored
      .setRunningState({ ...this.record }, timeStart, lastTpdKmUpdate, lastTpdMileUpdate, this.pauseStart, timePaused)
      .catch(Logger.logError);
  }

  private async save() {
    await this.saveState();
    try {
      await this.surroundings.stored.setRunningActive(this.options.sport);
      this.isMarkedActive = true;
    } catch (error) {
      Logger.logError(error);
    }
  }

  private async restore() {
    const { stored } = this.surroundings;
    const interrupted = (await stored.getRunningActive()) && (await stored.getRunningState<KeptRun>());
    if (!interrupted || (interrupted.userId && interrupted.userId !== this.options.userId)) return;
    const { startTime, lastTpdKmUpdate, lastTpdMileUpdate, pauseStart, timePaused, unseen, ...record } = interrupted;
    if (record.lifecycle !== TRACKING && record.lifecycle !== PAUSED) return;
    this.isMarkedActive = true;
    // Earlier versions counted by the phone's clock.
    const aheadMs = record.isPauseAssumed === undefined ? (record.clockAheadMs ?? 0) : 0;
    this.pauseStart = (pauseStart ?? 0) - aheadMs;
    Object.assign(this.filter, { timeStart: (startTime ?? 0) - aheadMs, timePaused: timePaused || 0 });
    Object.assign(this.filter, { lastTpdKmUpdate, lastTpdMileUpdate });
    this.change({ ...record, showPopUp: false, workoutFinished: false, calculatingTrack: true });
    // What came after the end doesn't count.
    if (record.finishedAt === undefined) {
      await this.replay(unseen).catch(Logger.logError);
      this.updateTime();
    }
    this.change({ calculatingTrack: false });
  }

  /** Whether the app was closed while the workout was being saved */
  get isFinishInterrupted() {
    return this.record.finishedAt !== undefined && this.record.lifecycle < FINISHED;
  }

  private async saveWorkout(data: TrackingData & { tracks: RunTracks }, finishedAt: number): Promise<BuiltWorkout> {
    const { user } = this.surroundings;
    const fresh = user.buildEnduranceWorkout(data, 0);
    this.record.workoutId ??= fresh.workoutId;
    const { workoutId } = this.record;
    const built = { ...fresh, newWorkout: { ...fresh.newWorkout, createdAt: finishedAt }, workoutId };
    await this.save();
    await saveWorkout(user, built);
    return built;
  }

  private async optimizeAltitude() {
    this.change({ optimizingAltitude: true });
    const { data, points, returnObject } = this.record;
    const copy = this.record.tracks.map((segment) => segment.map((point) => ({ ...point })));
    const { tracks, altitudeOptimized } = await optimizeAltitude(copy);
    if (altitudeOptimized < 0 || !tracks.length) return this.change({ optimizingAltitude: false });
    // The pages that follow hold the same object. What waits for its upload is corrected then.
    if (returnObject) Object.assign(returnObject.newWorkout, withClimb(returnObject.newWorkout, altitudeOptimized));
    const more = (altitudeOptimized - data.gainedAltitude) * SharedConstants.ALTITUDE_POINTS;
    this.change({
      tracks,
      data: { ...data, gainedAltitude: altitudeOptimized },
      points: points + Math.round(more),
      optimizingAltitude: false,
      optimizedAltitude: true,
    });
  }

  private speak(say: () => Promise<void>) {
    if (this.record.voiceCoach) say().catch((error) => console.warn(error));
  }
}

function withClosedSplits(data: RunningState['data']): RunningState['data'] {
  const { time } = data;
  const closed = (splits: typeof time.timePerDistance_km) =>
    splits.map((split, i) => (i < splits.length - 1 ? split : { ...split, end: Math.max(time.total, split.start) }));
  return {
    ...data,
    time: {
      ...time,
      timePerDistance_km: closed(time.timePerDistance_km),
      timePerDistance_mile: closed(time.timePerDistance_mile),
    },
  };
}
