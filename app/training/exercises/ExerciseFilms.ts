import { unzipSync } from 'fflate';
import { type Device, thisDevice } from '../../backend/device';
import { ErrorModel } from '../../backend/ErrorModel';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { Logger } from '../../core/Logger';

const FOLDER = 'documents/videos';
/** An archive of fewer bytes holds nothing. */
const LEAST_BYTES = 50;

/** The films of exercises: each is fetched when somebody first wants to see it, and stays on the device. */
export class ExerciseFilms {
  private readonly storage: FirebaseStorageService;

  constructor(private readonly device: Device = thisDevice) {
    this.storage = new FirebaseStorageService(device);
  }

  /** The address of a film that is on the device */
  async find(video: string): Promise<string | undefined> {
    const path = `${FOLDER}/${video}`;
    return (await this.device.files.exists(path)) ? this.device.files.address(path) : undefined;
  }

  /** Fetches it, and gives its address. `showProgress` gets a share of 1 now and then. */
  async fetch(video: string, showProgress: (share: number) => void = () => {}): Promise<string> {
    const { files } = this.device;
    Logger.logEvent('download_video', { name: video });
    showProgress(0.1);
    const archive = await this.storage.getFilePath(`exerciseVideos/${video.split('.')[0]}.zip`);
    showProgress(0.6);
    try {
      const bytes = await files.readBytes(archive);
      // Nothing else in the archive has a place on the device.
      const film = bytes.length > LEAST_BYTES && unzipSync(bytes, { filter: ({ name }) => name === video })[video];
      if (!film) throw ErrorModel.createFromParams(111, 'Cannot unzip the file!');
      showProgress(0.8);
      await files.write(`${FOLDER}/${video}`, film);
    } finally {
      await files.remove(archive).catch(Logger.logError);
    }
    showProgress(1);
    Logger.logEvent('video_downloaded', { name: video });
    return files.address(`${FOLDER}/${video}`);
  }
}
