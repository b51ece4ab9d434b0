/**
 * The app's own files. A path begins with "documents/" (kept) or "caches/" (the system may remove it), and stays valid
 * when the app is updated or the page is loaded again. Wherever something is read, the address of a picture that the
 * camera or the photo library gave is good too.
 */
export type Files = {
  write(path: string, content: string | Uint8Array): Promise<void>;
  copy(from: string, path: string): Promise<void>;
  download(url: string, path: string): Promise<void>;
  readText(path: string): Promise<string>;
  readBase64(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** For uploads: phones can't make one from bytes. */
  readBlob(path: string): Promise<Blob>;
  exists(path: string): Promise<boolean>;
  /** Removes a file, or a folder with everything in it. Nothing happens when it isn't there. */
  remove(path: string): Promise<void>;
  /** The names of the files and folders in a folder. */
  list(folder: string): Promise<string[]>;
  /** The address with which pictures, sounds and videos are shown. It is good for this run of the app. */
  address(path: string): Promise<string>;
};
