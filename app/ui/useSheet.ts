import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { move } from './motion';

export const SHEET_MS = 400;

/**
 * A sheet comes in when it is first drawn. It never hides itself: it leaves, then tells its caller, who takes it away.
 * What is pressed while it leaves counts no more.
 */
export function useSheet() {
  const [progress] = useState(() => new Animated.Value(0));
  const isLeaving = useRef(false);
  useEffect(() => move(progress, 1, SHEET_MS), [progress]);

  return {
    progress,
    /** Runs the action at once, unless the sheet is on its way out. */
    act(action?: () => unknown) {
      if (!isLeaving.current) action?.();
    },
    leaveThen(action?: () => unknown, durationMs = SHEET_MS) {
      if (isLeaving.current) return;
      isLeaving.current = true;
      move(progress, 0, durationMs, () => action?.());
    },
  };
}
