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
    onChange: (_event: unknown, chosen?: Date) => chosen && onChange(chosen),
  };
  if (Platform.OS === 'ios') return <DateTimePicker {...choice} accessibilityLabel={label} />;
  return (
    <Pressable role="button" aria-label={label} onPress={() => DateTimePickerAndroid.open(choice)}>
      <Text style={style}>{(format ?? inWords[mode])(value)}</Text>
    </Pressable>
  );
}
