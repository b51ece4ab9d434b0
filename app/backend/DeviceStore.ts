import { Logger } from '../core/Logger';
import { type DeviceStores, thisDevice } from './device';

/** What had no room on a device, and which text it was to replace there */
const withoutRoom = new WeakMap<DeviceStores, Map<string, { text: string; replaced: string | null }>>();

/** Reads and writes records in the device's two stores. */
export class DeviceStore {
  constructor(protected readonly device: DeviceStores = thisDevice) {}

  protected async read<Value>(key: string): Promise<Value | null> {
    return parse<Value>(await this.readText(key));
  }

  protected async readText(key: string) {
    const stored = await this.device.storage.get(key);
    const newer = withoutRoom.get(this.device)?.get(key);
    // Another window of the browser may have changed it since.
    return newer?.replaced === stored ? newer.text : stored;
  }

  protected write(key: string, value: unknown) {
    return this.writeText(key, JSON.stringify(value));
  }

  protected async writeText(key: string, text: string) {
    await this.device.storage.set(key, text);
    withoutRoom.get(this.device)?.delete(key);
  }

  /** For what the backend has as well: on a device without room it lasts until the app ends. */
  protected cache(key: string, value: unknown) {
    return this.cacheText(key, JSON.stringify(value));
  }

  protected async cacheText(key: string, text: string) {
    try {
      await this.writeText(key, text);
    } catch (error) {
      Logger.logError(error);
      const texts = withoutRoom.get(this.device) ?? new Map();
      withoutRoom.set(this.device, texts.set(key, { text, replaced: await this.device.storage.get(key) }));
    }
  }

  protected async remove(key: string) {
    withoutRoom.get(this.device)?.delete(key);
    await this.device.storage.remove(key);
  }

  protected async names(prefix: string) {
    const all = [...(await this.device.storage.names()), ...(withoutRoom.get(this.device)?.keys() ?? [])];
    return [...new Set(all)].filter((name) => name.startsWith(prefix));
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
