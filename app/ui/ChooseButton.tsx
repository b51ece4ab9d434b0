import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import type { ColorPair } from '../core/SharedConstants';
import { AwesomeIcon, type AwesomeIconName } from './AwesomeIcon';
import { Button } from './Button';
import { Ionicon, type IoniconName } from './Ionicon';
import { chosen } from './pressFeedback';
import { Text } from './Text';

type ChooseButtonProps<Value> = {
  buttonValue: Value;
  /** The one that is identical to it is the chosen one. */
  activeValue?: Value;
  color: ColorPair;
  text?: string;
  icon?: IoniconName;
  awesomeIcon?: AwesomeIconName;
  /** A small slanted tag */
  subText?: string;
  /** Greyed, though it can still be pressed */
  inactive?: boolean;
  buttonPressed?: (value: Value) => unknown;
  /** Names a button that shows only a glyph. */
  'aria-label'?: string;
};

/** One of two or three values that stand side by side in a row */
export function ChooseButton<Value>(props: ChooseButtonProps<Value>) {
  const { buttonValue, activeValue, color, text, icon, awesomeIcon, subText, inactive } = props;
  const isActive = buttonValue === activeValue;
  const look = inactive ? greyed : isActive ? { pair: color, textColor: '#ffffff' } : plain;
  const textColor = { color: look.textColor };
  return (
    <Button
      color={look.pair}
      style={[styles.button, { backgroundColor: look.pair.colorCode }]}
      onPress={() => props.buttonPressed?.(buttonValue)}
      aria-label={props['aria-label']}
      {...chosen(isActive)}
    >
      {icon && <Ionicon name={icon} style={[styles.icon, textColor]} />}
      {awesomeIcon && <AwesomeIcon name={awesomeIcon} style={[styles.icon, textColor]} />}
      {text && <Text style={[styles.text, textColor]}>{text}</Text>}
      {subText && <Text style={styles.subText}>{subText}</Text>}
    </Button>
  );
}

const plain = {
  pair: { colorCode: colors.contentBackground, colorCode2: colors.background },
  textColor: colors.fontColor,
};
const greyed = {
  pair: { colorCode: colors.backgroundG3, colorCode2: colors.backgroundG3 },
  textColor: colors.fontColorOpac,
};

const styles = StyleSheet.create({
  button: { flex: 1, height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { fontSize: 20 },
  text: { flexShrink: 1, fontSize: 14, textAlign: 'center' },
  subText: {
    position: 'absolute',
    right: 20,
    bottom: 13,
    color: 'red',
    fontSize: 8,
    transform: [{ rotate: '-10deg' }],
  },
});
