import { screenSize } from '../../ui/screenSize';

const { width, height } = screenSize;
const share = height / width > 1.5 ? 0.36 : 0.32;
export const ring = { size: Math.round(share * width), thickness: Math.round(0.02 * width) };
