/*
 * Lets somebody choose a date or a time with the browser's own input. `write` turns a `Date` into
 * the text such an input takes, and `read` turns the chosen text back into a `Date`.
 */
import { type CSSProperties, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { DateFieldProps } from './DateField.types';

const two = (value: number) => String(value).padStart(2, '0');

/** In local time; reading such a text with `new Date` would take it for another time zone. */
const write = {
  date: (value: Date) => `${value.getFullYear()}-${two(value.getMonth() + 1)}-${two(value.getDate())}`,
  time: (value: Date) => `${two(value.getHours())}:${two(value.getMinutes())}`,
};

/**
 * Needs a complete text: an emptied field gives '', which the input's handler doesn't pass on.
 */
function read(text: string, mode: DateFieldProps['mode'], before: Date) {
  // A copy, so that the parent's object stays as it is and the half not being edited is kept: 5
  // March 14:30 with "2024-04-10" becomes 10 April 2024, 14:30.
  const value = new Date(before);
  const [a, b, c] = text.split(/[-:]/).map(Number);
  // Months count from 0, so "04" is set as 3. Setting all three together keeps a day such as 31
  // from spilling into the next month halfway.
  if (mode === 'date') value.setFullYear(a, b - 1, c);
  else value.setHours(a, b);
  return value;
}

export function DateField({ value, mode, onChange, minimum, maximum, label, style }: DateFieldProps) {
  const look = useMemo(() => {
    // Browsers have other words for these two.
    const { paddingHorizontal, paddingVertical, ...rest } = StyleSheet.flatten(style) ?? {};
    return { ...rest, paddingInline: paddingHorizontal, paddingBlock: paddingVertical } as CSSProperties;
  }, [style]);
  return (
    <input
      type={mode}
      aria-label={label}
      value={write[mode](value)}
      min={minimum && write[mode](minimum)}
      max={maximum && write[mode](maximum)}
      onChange={({ target }) => target.value && onChange(read(target.value, mode, value))}
      style={{ background: 'none', border: 0, colorScheme: 'light dark', ...look }}
    />
  );
}
