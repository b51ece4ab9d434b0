/*
 * Combines fixed layout sizes with the pair of fonts that belongs to the app's name.
 */
import { APP_NAMES, env } from './env';

const fonts =
  env.name === APP_NAMES.HALVERO
    ? { FONT_TEXT: 'Halvero-Regular', FONT_TITLE: 'Halvero-Bold' }
    : { FONT_TEXT: 'OpenSans-Regular', FONT_TITLE: 'Ubuntu-Bold' };

export const PlatformConstants = {
  STATUS_BAR_HEIGHT: 0,
  HEADER_HEIGHT: 54,
  BOTTOM_PADDING: 0,
  ...fonts,
} as const;
