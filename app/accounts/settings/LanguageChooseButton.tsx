/*
 * Offers one language as a row with its flag and name, marked when its value equals the active
 * one.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { Text } from '../../ui/Text';
import { ChoiceRow } from './ChoiceRow';

type Props = {
  /** Such as "de-DE" */
  value: string;
  activeValue: string;
  text: string;
  colorCode: string;
  flag: ImageSourcePropType;
  buttonPressed?: (value: string) => unknown;
};

/**
 * The comparison is exact, so activeValue needs the same form as value: "de" wouldn't mark
 * "de-DE". A press reports the value, not the text, and does nothing without a buttonPressed.
 */
export const LanguageChooseButton = ({ value, activeValue, text, colorCode, flag, buttonPressed }: Props) => (
  <ChoiceRow isActive={value === activeValue} colorCode={colorCode} label={text} onPress={() => buttonPressed?.(value)}>
    <Image source={flag} resizeMode="cover" style={styles.flag} />
    <Text style={styles.text}>{text}</Text>
  </ChoiceRow>
);

const styles = StyleSheet.create({
  flag: {
    width: 50,
    height: 34,
    marginRight: 14,
    borderWidth: 1,
    borderColor: '#dddddd',
    borderRadius: SharedConstants.BORDER_RADIUS / 2,
  },
  text: { flexShrink: 1, fontSize: 14 },
});
