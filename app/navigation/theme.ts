/*
 * Takes the library's dark or light theme and replaces four colours with the app's own; the others
 * stay.
 */
import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';
import { colors, isDarkMode } from '../core/colors';

const base = isDarkMode ? DarkTheme : DefaultTheme;

export const navigationTheme: Theme = {
  ...base,
  colors: {
    ...base.colors,
    background: colors.background,
    card: colors.background,
    text: colors.fontColor,
    border: colors.borderColor,
  },
};
