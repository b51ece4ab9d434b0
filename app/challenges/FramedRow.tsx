import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { AwesomeIcon } from '../ui/AwesomeIcon';
import { accentText } from '../ui/accentText';
import { Button } from '../ui/Button';
import { Text } from '../ui/Text';

type Props = {
  text: string;
  color: string;
  /** The first of the rows that stand in one frame, and the last */
  top: boolean;
  bottom: boolean;
  onPress: () => unknown;
};

/** A way on, which stands in one frame with others */
export function FramedRow({ text, top, bottom, onPress, ...props }: Props) {
  const color = accentText(props.color);
  return (
    <Button
      color={surface}
      style={[styles.row, { borderColor: color }, top && styles.top, bottom && styles.bottom]}
      onPress={onPress}
    >
      <Text numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </Text>
      <AwesomeIcon name="chevron-right" style={{ color, fontSize: 16 }} />
    </Button>
  );
}

const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const { BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  row: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderBottomWidth: 1,
  },
  top: { borderTopWidth: 1, borderTopLeftRadius: BORDER_RADIUS, borderTopRightRadius: BORDER_RADIUS },
  bottom: { borderBottomLeftRadius: BORDER_RADIUS, borderBottomRightRadius: BORDER_RADIUS },
  text: { flex: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16 },
});
