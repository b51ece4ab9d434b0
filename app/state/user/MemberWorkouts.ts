import type { UnsyncedWorkoutEntry, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { isWaiting } from '../../backend/WorkoutQueue';
import { getCreatedAt } from '../../core/getCreatedAt';
import { merge } from '../merge';
import type { Services } from '../services';
import type { MemberRecord } from './MemberRecord';

type Workouts = Record<string, WorkoutRecord>;

/** What the member did: as the backend last told it, and with what still waits for its upload. */
export class MemberWorkouts {
  private all: Workouts = {};
  private oldestFirst: WorkoutRecord[] | undefined;
  private fromBackend: Workouts | undefined;
  private isSameSession = () => false;

  constructor(
    private readonly member: MemberRecord,
    private readonly services: Pick<Services, 'queue' | 'stored'>,
    private readonly show: (workouts: Workouts) => void,
  ) {}

  /** Without what waits. Read from the device once for each member. */
  async known() {
    if (!this.fromBackend || !this.isSameSession()) {
      this.isSameSession = this.member.watchSession();
      this.fromBackend = await this.services.stored.loadWorkouts();
    }
    return this.fromBackend;
  }

  /** Takes over what the backend tells, and stores it when any of it is new. */
  async learn(fetched: Workouts) {
    const known = await this.known();
    const learnt = merge(known, fetched, ({ deleted }) => !!deleted);
    this.fromBackend = learnt;
    const { stored } = this.services;
    const deleted = Object.values(fetched).filter((workout) => workout.deleted);
    // Two phones whose trackers round differently would correct each other for ever.
    const corrected = Object.keys(fetched).flatMap((id) =>
      known[id] && known[id].type !== WorkoutTypes.STEPS && known[id].hash !== fetched[id].hash ? known[id] : [],
    );
    await stored.addDeletedWorkouts([...deleted, ...corrected].filter(({ hash }) => hash));
    if (learnt !== known) await stored.saveWorkouts(learnt);
  }

  async load() {
    this.put(withQueued(await this.known(), await this.queue()));
  }

  forget() {
    this.put({});
  }

  queue() {
    return this.services.queue.loadUnsyncedWorkouts(this.member.uid);
  }

  /** The oldest first */
  between(from: number, to = Number.POSITIVE_INFINITY) {
    this.oldestFirst ??= Object.entries(this.all)
      // With the id last, V8 gives each copy a hidden class of its own: reading them all takes some 30 times as long.
      .map(([Id, workout]) => ({ Id, ...workout }))
      .filter((workout) => Number.isFinite(getCreatedAt(workout)))
      .sort((one, other) => getCreatedAt(one) - getCreatedAt(other));
    const first = this.oldestFirst.findIndex((workout) => getCreatedAt(workout) >= from);
    const last = this.oldestFirst.findLastIndex((workout) => getCreatedAt(workout) <= to);
    return first < 0 ? [] : this.oldestFirst.slice(first, last + 1);
  }

  private put(workouts: Workouts) {
    if (workouts === this.all) return;
    this.all = workouts;
    this.oldestFirst = undefined;
    this.show(workouts);
  }
}

function withQueued(workouts: Workouts, queue: UnsyncedWorkoutEntry[]) {
  if (!queue.length) return workouts;
  const all = { ...workouts };
  for (const entry of queue) {
    const { syncType, key, workout } = entry;
    const known = all[key];
    // The backend's clock may be ahead of this device's.
    const isNewer = syncType === 'UPDATE' && isWaiting(entry) && (workout.count ?? 0) >= (known?.count ?? 0);
    if (syncType === 'DELETE') delete all[key];
    else if (!known || isNewer || known.timestamp <= workout.timestamp) all[key] = workout;
  }
  return all;
}
