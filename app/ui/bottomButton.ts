import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';

const { PADDING } = SharedConstants;

/** How buttons look that take up the lower edge of a screen */
export const bottomButton = StyleSheet.create({
  area: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 2 * PADDING,
    paddingBottom: PlatformConstants.BOTTOM_PADDING + 2 * PADDING,
  },
  text: { color: '#fff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, textAlign: 'center' },
});
