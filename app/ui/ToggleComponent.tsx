import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import { chosen } from './pressFeedback';
import { Text } from './Text';
import { Touchable } from './Touchable';

type ToggleComponentProps<Option extends string> = {
  optionName1: Option;
  optionName2: Option;
  displayName1: TranslationKey;
  displayName2: TranslationKey;
  activeOption: Option;
  primaryTextColor: string;
  toggleOptions: (option: Option) => unknown;
};

/** "days / weeks" above what they change */
export function ToggleComponent<Option extends string>(props: ToggleComponentProps<Option>) {
  const { activeOption, primaryTextColor, toggleOptions } = props;
  const both = { activeOption, primaryTextColor, toggleOption: toggleOptions };
  return (
    <View style={styles.line}>
      <ToggleOption {...both} optionName={props.optionName1} displayName={props.displayName1} />
      <Text style={styles.separator}> / </Text>
      <ToggleOption {...both} optionName={props.optionName2} displayName={props.displayName2} />
    </View>
  );
}

type ToggleOptionProps<Option extends string> = {
  optionName: Option;
  displayName: TranslationKey;
  activeOption: Option;
  primaryTextColor: string;
  toggleOption: (option: Option) => unknown;
};

function ToggleOption<Option extends string>(props: ToggleOptionProps<Option>) {
  const { optionName, displayName, primaryTextColor, toggleOption } = props;
  const isActive = props.activeOption === optionName;
  return (
    <Touchable onPress={() => toggleOption(optionName)} hitSlop={12} {...chosen(isActive)}>
      <Text style={{ color: isActive ? primaryTextColor : colors.fontColor }}>{translate(displayName)}</Text>
    </Touchable>
  );
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginRight: PADDING,
    marginBottom: PADDING / 2,
  },
  separator: { fontSize: 12 },
});
