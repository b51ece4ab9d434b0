import { Switch as PlainSwitch } from 'react-native';
import { colors } from '../core/colors';

type Props = { label: string; value: boolean; color: string; onValueChange: (value: boolean) => void };

/** On or off, in the member's colour */
export const Switch = ({ label, value, color, onValueChange }: Props) => (
  <PlainSwitch
    // Phones don't know it as "aria-label" here.
    accessibilityLabel={label}
    value={value}
    onValueChange={onValueChange}
    thumbColor={value ? color : '#f4f3f4'}
    // Browsers know the colour of the knob by another name.
    {...{ activeThumbColor: color }}
    trackColor={{ true: `${color}66`, false: colors.backgroundG3 }}
  />
);
