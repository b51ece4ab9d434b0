import { Dimensions, PixelRatio, Platform, StatusBar } from 'react-native';

const { width, height } = Dimensions.get('window');

/** As it was when the app started. In the browser the width is that of the app, not of the window. */
export const screenSize = {
  width,
  height,
  /** Without Android's status bar */
  usableHeight: Platform.OS === 'android' ? height - (StatusBar.currentHeight ?? 0) : height,
};

/** The system is set to larger texts than usual. */
export const hasLargeText = PixelRatio.getFontScale() > 1;
