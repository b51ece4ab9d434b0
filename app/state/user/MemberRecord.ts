import type { UserRecord } from '../../../common/records';
import type { Services } from '../services';
import { NOBODY } from './defaultUser';

type Change = Partial<UserRecord>;

/**
 * The record of the signed-in member. It is replaced before anything is waited for, so that two changes in a row both
 * count; the screens, the device and the backend follow, in this order.
 */
export class MemberRecord {
  /** Changes that the backend hasn't confirmed yet */
  private readonly unconfirmed = new Set<Change>();
  /** For each record that is being read: what changed meanwhile, which it can't contain. */
  private readonly changedMeanwhile = new Set<Change>();
  /** Fields of which the backend gets the present values before the record is read again */
  private readonly unsent = new Set<keyof UserRecord>();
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

  /** Earlier versions also stored teams without an id. */
  get teamIds() {
    return Object.keys(this.record.teams ?? {}).filter((id) => id && id !== 'undefined');
  }

  /** On this device only. Whoever has signed out is not brought back by what was still under way. */
  async change(change: Change) {
    if (!this.session) return;
    for (const changes of this.changedMeanwhile) Object.assign(changes, change);
    await this.take({ ...this.record, ...change });
  }

  /** `alsoWrite` goes to the backend in the same step. */
  async changeEverywhere(change: Change, alsoWrite: Record<string, unknown> = {}) {
    this.unconfirmed.add(change);
    try {
      await this.change(change);
      if (this.uid === NOBODY || !this.session) return;
      const fields = Object.entries(change).map(([field, value]) => [`users/${this.uid}/data/${field}`, value ?? null]);
      await this.services.database.multiPathUpdate({ ...Object.fromEntries(fields), ...alsoWrite });
    } finally {
      this.unconfirmed.delete(change);
    }
  }

  /** For what concerns nobody else. Should the network or the app end too early, the next synchronisation sends it. */
  async changeForSure(change: Change) {
    const isSameSession = this.watchSession();
    const fields = Object.keys(change) as (keyof UserRecord)[];
    for (const field of fields) this.unsent.add(field);
    await this.changeEverywhere(change);
    if (!isSameSession()) return;
    // One that has changed again is still on its way.
    for (const field of fields) if (this.record[field] === change[field]) this.unsent.delete(field);
    await this.save();
  }

  private async sendUnsent() {
    if (!this.unsent.size) return;
    await this.changeForSure(Object.fromEntries([...this.unsent].map((field) => [field, this.record[field]])));
  }

  /** Someone signs in. */
  begin(record: UserRecord) {
    this.end();
    this.session = {};
    this.put(record);
    return this.services.stored.saveUser(this.toStore);
  }

  /** What is still on its way for this member may no longer be taken over. */
  end() {
    this.session = null;
    this.unconfirmed.clear();
    this.unsent.clear();
  }

  /** Returns what tells whether the same member is still signed in. */
  watchSession() {
    const { session } = this;
    return () => session !== null && session === this.session;
  }

  async loadFromDevice() {
    const { session } = this;
    const stored = await this.read(() => this.services.stored.loadUser());
    if (session !== this.session) return null;
    if (stored && stored.Id !== NOBODY) {
      // Browsers: somebody else may have signed in in another window.
      if (stored.Id !== this.uid) this.end();
      this.session ??= {};
      const { unsent = [], ...record } = stored;
      for (const field of unsent) this.unsent.add(field);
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
      await this.sendUnsent();
      const record = await this.services.database.getUserData(uid);
      return record && complete(record);
    });
    if (stored && isSameSession()) await this.take({ ...stored, Id: uid });
    return !!stored;
  }

  private async read<Stored extends UserRecord>(load: () => Promise<Stored | null>) {
    const changes: Change = Object.assign({}, ...this.unconfirmed);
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
    return { ...this.record, ...(this.unsent.size && { unsent: [...this.unsent] }) };
  }

  private put(record: UserRecord) {
    this.record = record;
    this.show(record);
  }
}
