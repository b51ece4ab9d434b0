import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { Button, type ButtonProps } from './Button';
import { Text } from './Text';

type Props = Omit<ButtonProps, 'children' | 'color' | 'style'> & {
  text: string;
  color?: string;
  /** A line below it, in this colour */
  line?: string;
  children?: ReactNode;
};

/** Something to choose on a sheet */
export const SheetRow = ({ text, color = colors.fontColor, line, children, ...area }: Props) => (
  <Button
    {...area}
    color={surface}
    style={[styles.row, line !== undefined && { borderBottomWidth: 1, borderBottomColor: line }]}
  >
    <Text style={[styles.text, { color }]}>{text}</Text>
    {children}
  </Button>
);

const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  row: { width: '100%', minHeight: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, paddingVertical: 8, paddingHorizontal: 44, fontSize: 14, textAlign: 'center' },
});
