import { APP_NAMES, env } from './env';

const fonts =
  env.name === APP_NAMES.HALVERO
    ? { FONT_TEXT: 'Halvero-Regular', FONT_TITLE: 'Halvero-Bold' }
    : { FONT_TEXT: 'OpenSans-Regular', FONT_TITLE: 'Ubuntu-Bold' };

export const PlatformConstants = {
  STATUS_BAR_HEIGHT: 0,
  HEADER_HEIGHT: 54,
  TABBAR_HEIGHT: 50,
  BOTTOM_PADDING: 0,
  TOP_BAR_BUTTONS_CONTAINER_HEIGHT: 42,
  ...fonts,
  /** Makes an address of a path on the device. */
  FILE_PATH: 'file://',
} as const;
