/*
 * Lays a view in front of its siblings and makes them inert until it is unmounted, so that neither
 * pointer nor keyboard reaches them. The view can take the focus itself, through its `tabIndex` of
 * -1.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { InFrontProps } from './InFront.types';
import { useReturnedFocus } from './returnFocus';

export function InFront({ label, ...view }: InFrontProps) {
  const layer = useRef<View>(null);
  useReturnedFocus();
  useLayoutEffect(() => {
    const shown = layer.current as unknown as HTMLElement;
    const neighbours = [...(shown.parentElement?.children ?? [])] as HTMLElement[];
    // What was inert already is left out; otherwise closing this layer would free what another one
    // still covers.
    const covered = neighbours.filter((other) => other !== shown && !other.inert);
    for (const other of covered) other.inert = true;
    // A field in it may have it already.
    if (!shown.contains(document.activeElement)) shown.focus({ preventScroll: true });
    return () => {
      for (const other of covered) other.inert = false;
    };
  }, []);
  return <View ref={layer} role="group" aria-label={label} tabIndex={-1} {...view} />;
}
