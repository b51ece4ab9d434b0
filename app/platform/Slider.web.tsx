/*
 * Shows the browser's range input as a slider whose value the parent keeps. `onChange` follows the
 * movement, and `onChosen` gets the value when a pointer or key is released.
 */
import { type CSSProperties, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { SliderProps } from './Slider.types';

/** The browser's own, since it follows the pointer in a turned frame too */
export function Slider({ value, maximum, color, label, onChange, onChosen, style }: SliderProps) {
  const look = useMemo(() => StyleSheet.flatten(style) as CSSProperties, [style]);
  // Inputs give their value as text. A released key counts even if it moved nothing, so the same
  // value can come twice.
  const chosen = ({ currentTarget }: { currentTarget: HTMLInputElement }) => onChosen?.(Number(currentTarget.value));
  return (
    <input
      type="range"
      aria-label={label}
      min={0}
      max={maximum}
      step="any"
      value={value}
      onChange={({ target }) => onChange(Number(target.value))}
      onPointerUp={chosen}
      onKeyUp={chosen}
      style={{ accentColor: color, minWidth: 0, ...look }}
    />
  );
}
