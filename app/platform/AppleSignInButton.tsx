/*
 * Draws Apple's sign-in button on iOS and is null on other systems, so whoever uses it must check
 * for null before rendering it.
 */
import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
} from 'expo-apple-authentication';
import { Platform } from 'react-native';
import type { AppleSignInButton as Type } from './AppleSignInButton.types';

const { WHITE, WHITE_OUTLINE } = AppleAuthenticationButtonStyle;

/**
 * Decided once, when the module loads. `isDarkMode` gives a white button, otherwise a white one
 * with an outline.
 */
export const AppleSignInButton: Type =
  Platform.OS === 'ios'
    ? ({ isDarkMode, cornerRadius, height, onPress }) => (
        <AppleAuthenticationButton
          buttonType={AppleAuthenticationButtonType.SIGN_IN}
          buttonStyle={isDarkMode ? WHITE : WHITE_OUTLINE}
          cornerRadius={cornerRadius}
          style={{ height }}
          onPress={onPress}
        />
      )
    : null;
