import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '../../ui/Text';

type Props = {
  value: string;
  unit: string;
  style?: StyleProp<ViewStyle>;
  valueStyle: StyleProp<TextStyle>;
  unitStyle: StyleProp<TextStyle>;
};

/** A long unit goes below its value. */
export const Measure = ({ value, unit, style, valueStyle, unitStyle }: Props) => (
  <View style={[styles.measure, style]}>
    <Text style={valueStyle}>{value}</Text>
    <Text style={unitStyle}>{unit.trim()}</Text>
  </View>
);

const styles = StyleSheet.create({
  measure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4 },
});
