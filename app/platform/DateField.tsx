/*
 * Lets somebody choose a date or a time with the system's picker. On iOS the picker itself stands
 * in the layout; otherwise a text shows the value and opens Android's dialog when pressed. Both
 * get the same `choice`, and the value belongs to the parent, which must pass the new one back
 * after `onChange`.
 */
import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { Platform, Pressable, Text } from 'react-native';
import type { DateFieldProps } from './DateField.types';

const inWords = {
  date: (value: Date) => value.toLocaleDateString(),
  time: (value: Date) => value.toLocaleTimeString(),
};

export function DateField({ value, mode, onChange, minimum, maximum, label, format, style }: DateFieldProps) {
  const choice = {
    value,
    mode,
    minimumDate: minimum,
    maximumDate: maximum,
    onValueChange: (_event: unknown, chosen: Date) => onChange(chosen),
  };
  // `format` and `style` have no effect in this branch, since the picker writes the value itself.
  if (Platform.OS === 'ios') {
    // It writes times as is usual in a country, and a time has no words that would need another language.
    return <DateTimePicker {...choice} locale={mode === 'time' ? 'en-GB' : undefined} accessibilityLabel={label} />;
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => DateTimePickerAndroid.open({ ...choice, is24Hour: true })}
    >
      <Text style={style}>{(format ?? inWords[mode])(value)}</Text>
    </Pressable>
  );
}
