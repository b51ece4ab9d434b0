import type { TeamRecord, TeamWorkout } from '../../common/records';
import { isSame } from '../core/isSame';
import { TEAM_COMS_LAST_OPENED, TEAM_STORAGE_NAME, TEAM_WORKOUTS_STORAGE_NAME } from '../core/storedNames';
import type { DeviceStores } from './device';
import { forgetPictures } from './pictureNotes';
import { TrackerStorage } from './TrackerStorage';

type Workouts = Record<string, TeamWorkout>;

/** In characters of JSON */
const TEAM_WORKOUTS_CHUNK = 1048576;
/** What is new joins the last chunk up to this size, and begins another one after that. */
const OPEN_CHUNK = 65536;

/** What each device has of a team, with the text of its last chunk */
type StoredTeam = { team: TeamRecord; last: string | null };
const storedTeams = new WeakMap<DeviceStores, Map<string, StoredTeam>>();

const chunkKey = (teamId: string, part: number) => `${teamId}${TEAM_WORKOUTS_STORAGE_NAME}${part}`;
const isChunk = (key: string) => new RegExp(`${TEAM_WORKOUTS_STORAGE_NAME}\\d+$`).test(key);

/** What the device keeps of the member's teams. Their workouts lie apart, in chunks. */
export class TeamStorage extends TrackerStorage {
  /** Writes only what is new: a large team is as long as a book, and hardly anything of it changes. */
  saveTeam(teamId: string, team: TeamRecord) {
    return this.inTurn(async () => {
      const { workouts, ...record } = team;
      const count = await this.countChunks(teamId);
      const last = count ? await this.device.storage.get(chunkKey(teamId, count - 1)) : null;
      if (last !== this.teams.get(teamId)?.last) {
        // Another window of the browser has written since.
        this.teams.delete(teamId);
        await this.loadTeam(teamId);
      }
      const { workouts: known, ...before } = this.teams.get(teamId)?.team ?? {};
      const changes = last && known && workouts && changesOf(known, workouts);
      const hasMostlyOld = changes && 2 * Object.keys(changes).length <= Object.keys(workouts).length;
      const written = hasMostlyOld
        ? await this.addToChunks(teamId, count, last, changes)
        : await this.replaceChunks(teamId, workouts);
      if (!last || !isSame(record, before)) await this.write(TEAM_STORAGE_NAME + teamId, record);
      this.teams.set(teamId, { team, last: written });
    });
  }

  async loadTeam(teamId: string) {
    const stored = await this.read<TeamRecord>(TEAM_STORAGE_NAME + teamId);
    if (!stored || stored.workouts || !Object.keys(stored).length) return stored;
    const workouts: Workouts = {};
    let last: string | null = null;
    for (let part = 0; ; part++) {
      const chunk = await this.device.storage.get(chunkKey(teamId, part));
      if (!chunk) break;
      Object.assign(workouts, JSON.parse(chunk));
      last = chunk;
    }
    for (const [id, { deleted }] of Object.entries(workouts)) if (deleted) delete workouts[id];
    const team = { ...stored, workouts };
    this.teams.set(teamId, { team, last });
    return team;
  }

  deleteTeam(teamId: string) {
    return this.inTurn(async () => {
      this.teams.delete(teamId);
      await this.remove(TEAM_STORAGE_NAME + teamId);
      await this.removeChunks(teamId, 0);
      await forgetPictures(this.device);
    });
  }

  /** A little later than now, so that what arrives while the chat closes counts as read. */
  setComsLastOpenedForTeam(teamId: string) {
    return this.write(TEAM_COMS_LAST_OPENED + teamId, Date.now() + 10000);
  }

  async getComsLastOpenedForTeam(teamId: string) {
    return (await this.read<number>(TEAM_COMS_LAST_OPENED + teamId)) ?? 0;
  }

  /** For a logout */
  protected async forgetTeams() {
    this.teams.clear();
    const isOfTeam = (name: string) => name.startsWith(TEAM_STORAGE_NAME) || isChunk(name);
    for (const name of await this.names('')) if (isOfTeam(name)) await this.remove(name);
  }

  // `replaceChunks` and `addToChunks` give the text of the chunk that is the last one afterwards.

  private async replaceChunks(teamId: string, workouts?: Workouts) {
    const [first, ...others] = workouts ? chunksOf(workouts) : [];
    // Should the app end in between, the first is missing, and the team's workouts are fetched again.
    if (!first || others.length || (await this.countChunks(teamId)) > 1) await this.remove(chunkKey(teamId, 0));
    for (const [i, chunk] of others.entries()) await this.device.storage.set(chunkKey(teamId, i + 1), chunk);
    await this.removeChunks(teamId, others.length + 1);
    if (first) await this.device.storage.set(chunkKey(teamId, 0), first);
    return others.at(-1) ?? first ?? null;
  }

  /** In one step, and at the end: what is fetched next begins with the newest workout that the device has. */
  private async addToChunks(teamId: string, count: number, last: string, changes: Workouts) {
    if (!Object.keys(changes).length) return last;
    const isOpen = last.length < OPEN_CHUNK;
    const text = JSON.stringify(isOpen ? { ...JSON.parse(last), ...changes } : changes);
    await this.device.storage.set(chunkKey(teamId, isOpen ? count - 1 : count), text);
    return text;
  }

  /** Chunks that are left of a longer save would bring back its workouts. */
  private async removeChunks(teamId: string, from: number) {
    for (const part of await this.partsOf(teamId)) if (part >= from) await this.remove(chunkKey(teamId, part));
  }

  /** 0 when the first chunk is missing: the others belong to a save that the app has ended in. */
  private async countChunks(teamId: string) {
    const parts = await this.partsOf(teamId);
    return parts.includes(0) ? parts.length : 0;
  }

  private async partsOf(teamId: string) {
    const start = `${teamId}${TEAM_WORKOUTS_STORAGE_NAME}`;
    return (await this.names(start)).map((name) => Number(name.slice(start.length)));
  }

  private get teams() {
    const known = storedTeams.get(this.device) ?? new Map<string, StoredTeam>();
    storedTeams.set(this.device, known);
    return known;
  }
}

/** Later chunks win over earlier ones, so that what is gone has to be marked. */
function changesOf(known: Workouts, workouts: Workouts): Workouts {
  const changed = Object.entries(workouts).filter(([id, workout]) => !isSame(workout, known[id]));
  const gone = Object.keys(known).filter((id) => !(id in workouts));
  const mark = { deleted: true } as TeamWorkout;
  return Object.fromEntries([...changed, ...gone.map((id): [string, TeamWorkout] => [id, mark])]);
}

function chunksOf(workouts: Workouts) {
  const text = JSON.stringify(workouts);
  if (text.length <= TEAM_WORKOUTS_CHUNK) return [text];
  const entries = Object.entries(workouts);
  const count = Math.ceil(text.length / TEAM_WORKOUTS_CHUNK);
  const size = Math.ceil(entries.length / count);
  return Array.from({ length: count }, (_, part) =>
    JSON.stringify(Object.fromEntries(entries.slice(part * size, (part + 1) * size))),
  );
}
