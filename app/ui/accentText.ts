import { colors, isDarkMode } from '../core/colors';
import { channelsOf, darkened, hex, mix } from '../core/contrast';

const LIGHTER = 0.45;
/** Between a text and its ground, for those who don't see well */
const CONTRAST = 4.5;

/**
 * The member's colour for texts and glyphs without a coloured ground: to be read, it has to be lighter on dark ones,
 * and some are too light for light ones.
 */
export function accentText(color: string): string {
  const channels = channelsOf(color);
  if (!channels) return color;
  // Black and greys are no accent: challenges without colours have texts like all others.
  if (channels.every((channel) => channel === channels[0])) return colors.fontColor;
  return isDarkMode ? hex(mix(channels, 255, LIGHTER)) : darkened(color, colors.background, CONTRAST);
}
