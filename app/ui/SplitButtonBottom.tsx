import { type DimensionValue, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { Button } from './Button';
import { bottomButton } from './bottomButton';
import { BottomEdge } from './ScreenEdges';
import { Text } from './Text';

type SplitButtonBottomProps = {
  width: DimensionValue;
  color1: string;
  color2: string;
  leftText: string;
  rightText: string;
  leftButtonPressed: () => unknown;
  rightButtonPressed: () => unknown;
  leftDeactivated?: boolean;
  rightDeactivated?: boolean;
};

/** Two actions side by side at the lower edge of a screen */
export const SplitButtonBottom = (props: SplitButtonBottomProps) => (
  <View style={{ flexDirection: 'row', width: props.width }}>
    <Half
      text={props.leftText}
      color={props.color1}
      pressedColor={props.color2}
      isDeactivated={props.leftDeactivated}
      onPress={props.leftButtonPressed}
    />
    <Half
      text={props.rightText}
      color={props.color2}
      pressedColor={props.color1}
      isDeactivated={props.rightDeactivated}
      onPress={props.rightButtonPressed}
    />
  </View>
);

type HalfProps = {
  text: string;
  color: string;
  pressedColor: string;
  isDeactivated?: boolean;
  onPress: () => unknown;
};

function Half({ text, color, pressedColor, isDeactivated = false, onPress }: HalfProps) {
  const backgroundColor = isDeactivated ? colors.backgroundG2 : color;
  return (
    <Button
      color={{ colorCode: color, colorCode2: pressedColor }}
      style={[bottomButton.area, styles.half, { backgroundColor }]}
      disabled={isDeactivated}
      aria-label={text}
      onPress={() => onPress()}
    >
      <Text style={[bottomButton.text, isDeactivated && styles.deactivated]}>{text}</Text>
      <BottomEdge color={backgroundColor} />
    </Button>
  );
}

const styles = StyleSheet.create({
  deactivated: { color: colors.fontColorOpac },
  half: { width: '50%', paddingHorizontal: SharedConstants.PADDING },
});
