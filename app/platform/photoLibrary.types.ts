import type { Permission } from './permission.types';

export type PhotoPage = {
  /** For pictures of them on the screen */
  addresses: string[];
  /** Where the next page starts; null on the last page. */
  next: number | null;
};

/** The photos on the device, the newest first. Where they are unavailable, `pickPictures` offers them. */
export type PhotoLibrary = {
  permission(): Promise<Permission>;
  requestPermission(): Promise<Permission>;
  page(count: number, start?: number): Promise<PhotoPage>;
  /** The address of the photo's own file, which an iPhone may have to get from the cloud first */
  fileOf(address: string): Promise<string>;
};
