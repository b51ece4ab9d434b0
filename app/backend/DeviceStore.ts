import { type DeviceStores, thisDevice } from './device';

/** Reads and writes records in the device's two stores. */
export class DeviceStore {
  constructor(protected readonly device: DeviceStores = thisDevice) {}

  protected async read<Value>(key: string): Promise<Value | null> {
    return parse<Value>(await this.device.storage.get(key));
  }

  protected write(key: string, value: unknown) {
    return this.device.storage.set(key, JSON.stringify(value));
  }

  protected remove(key: string) {
    return this.device.storage.remove(key);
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
