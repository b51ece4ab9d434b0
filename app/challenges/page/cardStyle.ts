import type { ViewStyle } from 'react-native';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';

const { PADDING, BORDER_RADIUS } = SharedConstants;
export const cardStyle: ViewStyle = {
  gap: PADDING,
  marginHorizontal: PADDING,
  padding: PADDING,
  borderWidth: 1,
  borderColor: colors.borderColor,
  borderRadius: BORDER_RADIUS,
  backgroundColor: colors.contentBackground,
};
