/*
 * Derives a ring's size and thickness from the screen's width and proportions.
 */
import { useScreenSize } from '../../ui/screenSize';

export function useRing() {
  const { width, height } = useScreenSize();
  const share = height / width > 1.5 ? 0.36 : 0.32;
  return { size: Math.round(share * width), thickness: Math.round(0.02 * width) };
}
