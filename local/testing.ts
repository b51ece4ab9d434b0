import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { execPath } from 'node:process';
import { runInThisContext } from 'node:vm';
import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import { signOut } from 'firebase/auth';
import {
  connectDatabaseEmulator,
  type Database,
  get,
  getDatabase,
  goOffline,
  goOnline,
  ref,
  update,
} from 'firebase/database';
import { connect } from '../app/backend/connection';
import type { Device } from '../app/backend/device';
import type { Files } from '../app/platform/files.types';
import type { Storage } from '../app/platform/storage.types';

// Expo replaces it by one that needs a phone, and browsers in tests have none. It can only be ended by a signal of its own kind.
Object.assign(globalThis, runInThisContext('({ fetch, AbortController })'));
// Tests of refusals would fill the page with what the client thinks of them.
setLogLevel('silent');

/** A backend of its own for a test file, and as many phones as the test needs. */
export async function startTestBackend() {
  const dataFolder = mkdtempSync(join(tmpdir(), 'pulsaro-'));
  let backend = await launch(0, dataFolder);
  const address = `http://127.0.0.1:${backend.port}`;
  const phones: Device[] = [];
  let admin: Database | undefined;
  return {
    address,

    /** With nothing stored, and nobody signed in */
    newPhone(): Device {
      const files = memoryFiles();
      const phone = {
        connection: connect(`phone ${phones.length + 1}`, address),
        storage: memoryStorage(),
        secureStore: memoryStorage(),
        files,
        isPicture: files.exists,
        resizePicture: async (picture: string) => picture,
      };
      phones.push(phone);
      return phone;
    },

    /** Writes what only the backend may write, by path. */
    async seed(values: Record<string, unknown>) {
      admin ??= connectAsAdmin(backend.port);
      await update(ref(admin), values);
    },
    /** Also what no phone may read */
    async read(path: string) {
      admin ??= connectAsAdmin(backend.port);
      return (await get(ref(admin, path))).val();
    },

    /** Uses the switches of `/emulator/switches`. */
    async set(switches: Record<string, string | boolean>) {
      const headers = { 'content-type': 'application/json' };
      await fetch(`${address}/emulator/switches`, { method: 'POST', headers, body: JSON.stringify(switches) });
    },

    /** Takes the backend away from all phones, at any moment. */
    async disconnect() {
      backend.process.kill('SIGKILL');
      await once(backend.process, 'exit');
    },
    /** It no longer answers, and the connections of the phones stay as they are. */
    fallSilent: () => backend.process.kill('SIGSTOP'),
    speakAgain: () => backend.process.kill('SIGCONT'),
    async reconnect() {
      backend = await launch(backend.port, dataFolder);
      if (!admin) return;
      // It would wait the longer, the more often this happens.
      goOffline(admin);
      goOnline(admin);
    },

    async stop() {
      for (const { connection } of phones) {
        await signOut(connection.auth);
        await deleteApp(connection.auth.app);
      }
      if (admin) await deleteApp(admin.app);
      backend.process.kill('SIGKILL');
      rmSync(dataFolder, { recursive: true });
    },
  };
}

function connectAsAdmin(port: number) {
  const database = getDatabase(initializeApp({ projectId: 'demo-pulsaro' }, 'admin'));
  connectDatabaseEmulator(database, '127.0.0.1', port, { mockUserToken: 'owner' });
  return database;
}

/** In a process of its own, where our functions find what they need whatever device a test plays. */
async function launch(port: number, dataFolder: string) {
  const options = JSON.stringify({ port, dataFolder });
  const script = `require('./local/server').start(${options}).then(({ port }) => console.log(port))`;
  const process = spawn(execPath, ['--import', 'tsx', '--eval', script], { stdio: ['ignore', 'pipe', 'inherit'] });
  const [line] = await once(process.stdout, 'data');
  return { process, port: Number(line) };
}

/** Now and then, a workout doesn't reach the backend, or its answer is lost. Gives what ends that. */
export function makeWorkoutsUnreliable(roll: () => number) {
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    const luck = String(request[0]).endsWith('/saveWorkout') ? roll() : 1;
    const answer = luck > 0.1 && (await fetch(...request));
    if (answer && luck > 0.2) return answer;
    throw new TypeError('Failed to fetch');
  };
  return () => {
    globalThis.fetch = fetch;
  };
}

export function memoryStorage(): Storage {
  const texts = new Map<string, string>();
  return {
    get: async (name) => texts.get(name) ?? null,
    set: async (name, text) => void texts.set(name, text),
    remove: async (name) => void texts.delete(name),
    names: async () => [...texts.keys()],
  };
}

export function memoryFiles(): Files {
  const contents = new Map<string, Uint8Array<ArrayBuffer>>();
  const below = (folder: string) => [...contents.keys()].filter((path) => path.startsWith(`${folder}/`));
  const read = async (path: string) => {
    const bytes = contents.get(path);
    if (!bytes) throw new Error(`No such file: ${path}`);
    return bytes;
  };
  const write = async (path: string, content: string | Uint8Array) =>
    void contents.set(path, new Uint8Array(Buffer.from(content)));
  return {
    write,
    copy: async (from, path) => write(path, await read(from)),
    download: async (url, path) => write(path, new Uint8Array(await (await fetch(url)).arrayBuffer())),
    readText: async (path) => Buffer.from(await read(path)).toString(),
    readBase64: async (path) => Buffer.from(await read(path)).toString('base64'),
    readBytes: read,
    readBlob: async (path) => new Blob([await read(path)]),
    exists: async (path) => contents.has(path) || below(path).length > 0,
    remove: async (path) => {
      for (const gone of [path, ...below(path)]) contents.delete(gone);
    },
    list: async (folder) => [...new Set(below(folder).map((path) => path.slice(folder.length + 1).split('/')[0]))],
    address: async (path) => path,
  };
}
