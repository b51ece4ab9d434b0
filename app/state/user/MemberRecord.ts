import type { UserRecord, UserSettings } from '../../../common/records';
import type { Unsent } from '../../backend/AsyncStorageService';
import { isPermissionError } from '../../backend/firebaseErrors';
import { isSame } from '../../core/isSame';
import type { Services } from '../services';
import { NOBODY } from './defaultUser';

type Change = Partial<UserRecord>;

/**
 * The record of the signed-in member. It is replaced before anything is waited for, so that two changes in a row both
 * count; the screens, the device and the backend follow, in this order.
 */
export class MemberRecord {
  /** For each record that is being read: what changed meanwhile, which it can't contain. */
  private readonly changedMeanwhile = new Set<Change>();
  private unsent: Unsent = {};
  /** Null after a logout, until someone signs in. */
  private session: object | null = {};

  constructor(
    private readonly services: Pick<Services, 'database' | 'stored'>,
    private record: UserRecord,
    private readonly show: (record: UserRecord) => void,
  ) {}

  get current() {
    return this.record;
  }

  get uid() {
    return this.record.Id;
  }

  get teamIds() {
    return teamIdsOf(this.record);
  }

  /** On this device only. Whoever has signed out is not brought back by what was still under way. */
  async change(change: Change) {
    if (!this.session) return;
    for (const changes of this.changedMeanwhile) Object.assign(changes, change);
    await this.take({ ...this.record, ...change });
  }

  /** For what the member waits for: the device has it once the backend does. `alsoWrite` goes there in the same step. */
  async changeInBackend(change: Change, alsoWrite: Record<string, unknown>) {
    if (this.uid === NOBODY || !this.session) return;
    const isSameSession = this.watchSession();
    await this.services.database.multiPathUpdate({ ...inRecordOf(this.uid, change), ...alsoWrite });
    if (isSameSession()) await this.change(change);
  }

  /**
   * For what concerns nobody else. Should the network or the app end too early, the next synchronisation sends it, even
   * after a logout. `places` in the record are all that is sent.
   */
  async changeForSure(change: Change, places = placesOf(change, this.record.settings)) {
    if (!this.session) return;
    const isSameSession = this.watchSession();
    const before = Object.fromEntries(Object.keys(places).map((place) => [place, at(place, this.record)]));
    Object.assign(this.unsent, places, { before: { ...before, ...this.unsent.before } });
    await this.change(change);
    if (isSameSession() && this.uid !== NOBODY) await this.sendUnsent(this.uid);
  }

  private async sendUnsent(uid: string) {
    const { stored, database } = this.services;
    const unsent: Unsent = { ...(await this.sinceLogout(uid)), ...this.unsent };
    if (!Object.keys(unsent).length) return;
    const { beginning, before: _, ...places } = unsent;
    if (beginning) await database.setUserData(uid, beginning);
    let refusal: Error | undefined;
    if (Object.keys(places).length) {
      await database.multiPathUpdate(inRecordOf(uid, places)).catch((error) => {
        // What is refused now always will be, and the record is only read once everything is sent.
        if (!isPermissionError(error)) throw error;
        refusal = error;
      });
    }
    // What has changed again is still on its way.
    for (const place of Object.keys(unsent)) if (this.unsent[place] === unsent[place]) delete this.unsent[place];
    await stored.removeUnsent(uid);
    await this.save();
    if (refusal) throw refusal;
  }

  /** What a logout has left here, but for what was chosen on another phone since */
  private async sinceLogout(uid: string) {
    const { stored, database } = this.services;
    const unsent = await stored.loadUnsent(uid);
    const { before = {} } = unsent ?? {};
    const record = Object.keys(before).length ? await database.getUserData(uid) : null;
    const isOutdated = ([place]: [string, unknown]) => place in before && !isSame(at(place, record), before[place]);
    return Object.fromEntries(Object.entries(unsent ?? {}).filter((change) => !record || !isOutdated(change)));
  }

  /** Someone signs in. */
  begin(record: UserRecord, unsent: Unsent = {}) {
    this.end();
    this.session = {};
    this.unsent = unsent;
    this.put(record);
    return this.services.stored.saveUser(this.toStore);
  }

  /** What is still on its way for this member may no longer be taken over. */
  end() {
    this.session = null;
    this.unsent = {};
  }

  /** Returns what tells whether the same member is still signed in. */
  watchSession() {
    const { session } = this;
    return () => session !== null && session === this.session;
  }

  async loadFromDevice() {
    const { session } = this;
    const stored = await this.read(() => this.services.stored.loadUser());
    if (session !== this.session || !stored) return null;
    if (stored.Id !== NOBODY) {
      // Browsers: somebody else may have signed in in another window.
      if (stored.Id !== this.uid) this.end();
      this.session ??= {};
      const { unsentChanges, ...record } = stored;
      this.unsent = { ...unsentChanges, ...this.unsent };
      this.put(record);
    }
    return stored;
  }

  /** False when the account has no record. `complete` adds what the backend can't know yet. */
  async loadFromBackend(complete = async (record: UserRecord) => record) {
    const uid = this.uid === NOBODY ? (await this.services.stored.loadUser())?.Id : this.uid;
    if (!uid || uid === NOBODY) throw new Error('Nobody is signed in');
    const isSameSession = this.watchSession();
    const stored = await this.read(async () => {
      await this.sendUnsent(uid);
      const record = await this.services.database.getUserData(uid);
      return record && complete(record);
    });
    if (stored && isSameSession()) await this.take({ ...stored, Id: uid });
    return !!stored;
  }

  private async read<Stored extends UserRecord>(load: () => Promise<Stored | null>) {
    const changes: Change = {};
    this.changedMeanwhile.add(changes);
    try {
      const record = await load();
      const isOfAnother = record?.Id && record.Id !== this.uid;
      return record && !isOfAnother ? { ...record, ...changes } : record;
    } finally {
      this.changedMeanwhile.delete(changes);
    }
  }

  private take(record: UserRecord) {
    this.put(record);
    return this.save();
  }

  private async save() {
    if (this.session) await this.services.stored.changeUser(this.toStore);
  }

  private get toStore() {
    return { ...this.record, unsentChanges: this.unsent };
  }

  private put(record: UserRecord) {
    this.record = record;
    this.show(record);
  }
}

/** What a record has at a place such as "settings/language" */
const at = (place: string, record: UserRecord | null) =>
  place.split('/').reduce<unknown>((value, key) => (value as Record<string, unknown> | undefined)?.[key], record);

/** A record may have teams without an id. */
const teamIdsOf = ({ teams = {} }: Change) => Object.keys(teams).filter((id) => id && id !== 'undefined');

/** By place in the record. Of the settings only what is new: another phone may have changed the others. */
function placesOf({ settings, ...fields }: Change, before: Partial<UserSettings> = {}): Record<string, unknown> {
  const isNew = ([name, choice]: [string, unknown]) => !isSame(choice, before[name as keyof UserSettings]);
  const chosen = Object.entries(settings ?? {}).filter(isNew);
  return { ...fields, ...Object.fromEntries(chosen.map(([name, choice]) => [`settings/${name}`, choice])) };
}

const inRecordOf = (uid: string, places: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(places).map(([place, value]) => [`users/${uid}/data/${place}`, value ?? null]));
