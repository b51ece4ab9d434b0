import type { StyleProp, TextStyle } from 'react-native';

export type DateFieldProps = {
  value: Date;
  mode: 'date' | 'time';
  onChange: (value: Date) => void;
  minimum?: Date;
  maximum?: Date;
  /** What it is for; read out, not shown. */
  label: string;
  /** How the value is written on phones; browsers write it in the person's own way. */
  format?: (value: Date) => string;
  style?: StyleProp<TextStyle>;
};
