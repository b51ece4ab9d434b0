import { ImageManipulator } from 'expo-image-manipulator';

const CORNER = { originX: 0, originY: 0, width: 1, height: 1 };

/** Whether the device can read the picture. People also choose damaged ones, and in browsers any file. */
export async function isPicture(address: string): Promise<boolean> {
  try {
    await ImageManipulator.manipulate(address).crop(CORNER).renderAsync();
    return true;
  } catch {
    return false;
  }
}
