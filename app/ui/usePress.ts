import { useRef } from 'react';
import type { GestureResponderEvent, PressableProps } from 'react-native';

/** Browsers tell more of it than phones do, but the time only in the event around it. */
type Press = { pageX: number; pageY: number; timestamp?: number; detail?: number; pointerType?: string };

const SECOND_TAP_MS = 300;

let last: { button: object; name?: string; at: number; x: number; y: number } = { button: {}, at: 0, x: 0, y: 0 };

/** Whether the last tap would press it too, now that it is there. Its neighbours wouldn't be. */
function hasComeUnderFinger({ currentTarget }: GestureResponderEvent) {
  const { left, right, top, bottom } = currentTarget.getBoundingClientRect();
  return last.x >= left && last.x <= right && last.y >= top && last.y <= bottom;
}

/**
 * Who taps twice means one button. When the first tap has brought another one under the finger, that one leaves the second
 * tap alone; so does one that has another name by now, as "Continue" in the place of "Pause". The same button takes as many
 * as it gets, and so do buttons beside each other.
 */
export function usePress(onPress: PressableProps['onPress'], name?: string) {
  const button = useRef(null);
  if (!onPress) return undefined;
  return (event: GestureResponderEvent) => {
    // Where a button holds another one, browsers give keys without an event around them.
    const press: Press = event.nativeEvent ?? event;
    const { pageX: x, pageY: y, timestamp: at = event.timeStamp, detail, pointerType } = press;
    // Browsers count the clicks of a mouse in one place themselves. Keys make none.
    const isSecond = (detail !== 0 && pointerType !== 'mouse') || Number(detail) > 1;
    const isQuick = at - last.at < SECOND_TAP_MS;
    const isAnother = last.button !== button || last.name !== name;
    const isMeantForAnother = isSecond && isQuick && isAnother && hasComeUnderFinger(event);
    // Whoever goes on pressing means this one.
    last = { button, name, at, x, y };
    if (!isMeantForAnother) onPress(event);
  };
}
