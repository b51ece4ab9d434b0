import { Logger } from '../core/Logger';
import { createQueue } from '../platform/createQueue';
import { type DeviceStores, thisDevice } from './device';

/** What a device without room could not store, and which text it was to replace there */
const unstored = new WeakMap<DeviceStores, Map<string, { text: string; replaced: string | null }>>();

/** Members do things while a synchronisation runs, and may sign out: they take turns, so that nothing is lost or left. */
const queues = new WeakMap<DeviceStores, ReturnType<typeof createQueue>>();

/** Reads and writes records in the device's two stores. */
export class DeviceStore {
  constructor(protected readonly device: DeviceStores = thisDevice) {}

  protected async read<Value>(key: string): Promise<Value | null> {
    const text = await this.device.storage.get(key);
    const newer = unstored.get(this.device)?.get(key);
    // Another window of the browser may have changed it since.
    return parse<Value>(newer?.replaced === text ? newer.text : text);
  }

  protected async write(key: string, value: unknown) {
    await this.device.storage.set(key, JSON.stringify(value));
    unstored.get(this.device)?.delete(key);
  }

  protected async remove(key: string) {
    await this.device.storage.remove(key);
    unstored.get(this.device)?.delete(key);
  }

  /** For what the backend knows as well; null removes it. On a device without room it holds until the app ends. */
  protected async cache(key: string, value: unknown) {
    try {
      await (value === null ? this.remove(key) : this.write(key, value));
    } catch (error) {
      Logger.logError(error);
      const texts = unstored.get(this.device) ?? new Map();
      const replaced = await this.device.storage.get(key);
      unstored.set(this.device, texts.set(key, { text: JSON.stringify(value), replaced }));
    }
  }

  protected async names(prefix: string) {
    const names = [...(await this.device.storage.names()), ...(unstored.get(this.device)?.keys() ?? [])];
    return [...new Set(names)].filter((name) => name.startsWith(prefix));
  }

  protected inTurn<Result>(work: () => Promise<Result>) {
    const queue = queues.get(this.device) ?? createQueue();
    queues.set(this.device, queue);
    return queue(work);
  }

  protected async readEncrypted<Value>(key: string): Promise<Value | null> {
    return parse<Value>(await this.device.secureStore.get(key));
  }

  protected writeEncrypted(key: string, value: unknown) {
    return this.device.secureStore.set(key, JSON.stringify(value));
  }

  protected removeEncrypted(key: string) {
    return this.device.secureStore.remove(key).catch(() => {});
  }
}

const parse = <Value>(text: string | null) => (text ? (JSON.parse(text) as Value) : null);
