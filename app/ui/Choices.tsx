import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import type { AwesomeIconName } from './AwesomeIcon';
import { ChooseButton } from './ChooseButton';
import { glyphName } from './spokenNames';

type Choice<Value> = { value: Value; text?: TranslationKey; awesomeIcon?: AwesomeIconName };

type Props<Value> = {
  choices: readonly Choice<Value>[];
  value: Value | undefined;
  color: ColorPair;
  choose: (value: Value) => unknown;
};

/** One of a few values that stand side by side, two in a row when there are four */
export function Choices<Value extends string | number | boolean>({ choices, value, color, choose }: Props<Value>) {
  const rows = choices.length > 3 ? [choices.slice(0, 2), choices.slice(2)] : [choices];
  return (
    <ChoicesFrame>
      {rows.map((row) => (
        <View key={String(row[0].value)} style={styles.row}>
          {row.map((choice) => (
            <ChooseButton
              key={String(choice.value)}
              buttonValue={choice.value}
              activeValue={value}
              text={choice.text && translate(choice.text)}
              awesomeIcon={choice.awesomeIcon}
              aria-label={choice.awesomeIcon && glyphName(choice.awesomeIcon)}
              color={color}
              buttonPressed={choose}
            />
          ))}
        </View>
      ))}
    </ChoicesFrame>
  );
}

/** Keeps choices together, with a thin line between them. */
export const ChoicesFrame = ({ children }: { children: ReactNode }) => <View style={styles.frame}>{children}</View>;

export const ON_OFF = [
  { value: true, text: 'ACTIVE' },
  { value: false, text: 'INACTIVE' },
] as const;

export const YES_NO = [
  { value: true, text: 'AGREEMENT' },
  { value: false, text: 'REJECTION' },
] as const;

export const GENDERS = [
  { value: 'f', awesomeIcon: 'venus' },
  { value: 'm', awesomeIcon: 'mars' },
  { value: 'd', awesomeIcon: 'transgender' },
] as const;

const styles = StyleSheet.create({
  frame: {
    gap: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.backgroundG2,
    borderRadius: SharedConstants.BORDER_RADIUS,
    backgroundColor: colors.backgroundG2,
  },
  row: { flexDirection: 'row', gap: 1 },
});
