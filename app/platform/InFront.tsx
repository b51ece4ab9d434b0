import { useEffect, useEffectEvent, useRef } from 'react';
import { AccessibilityInfo, Platform, View } from 'react-native';
import type { InFrontProps } from './InFront.types';
import { tellScreenReader } from './tellScreenReader';

/** Most come in from below the display. A screen reader passes over what isn't there yet. */
const ENTRY_MS = 500;

export function InFront({ label, ...view }: InFrontProps) {
  const layer = useRef<View>(null);
  const tell = useEffectEvent(() => {
    // Android's screen reader goes to the layer by itself when it finds nothing else.
    if (Platform.OS === 'ios' && layer.current) AccessibilityInfo.sendAccessibilityEvent(layer.current, 'focus');
    tellScreenReader(label);
  });
  useEffect(() => {
    const timer = setTimeout(() => tell(), ENTRY_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    // An iPhone knows from `accessibilityViewIsModal` what to pass over.
    if (Platform.OS !== 'android') return;
    let covered: Element[] = [];
    // Android takes apart and rebuilds what is hidden so. That is only worth it for whoever hears the screen.
    AccessibilityInfo.isScreenReaderEnabled().then((isHeard) => {
      if (isHeard) covered = neighboursOf(layer.current);
      for (const other of covered) other.setNativeProps({ importantForAccessibility: 'no-hide-descendants' });
    });
    return () => {
      for (const other of covered) other.setNativeProps({ importantForAccessibility: 'auto' });
    };
  }, []);
  return <View ref={layer} accessibilityViewIsModal {...view} />;
}

/** React Native's views know each other as elements of a page do. Only its types leave that out. */
type Element = View & { parentElement: { children: Iterable<Element> } | null };

const neighboursOf = (view: View | null) =>
  [...((view as Element | null)?.parentElement?.children ?? [])].filter((other) => other !== view);
