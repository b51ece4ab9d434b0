import { colors, isDarkMode } from '../core/colors';

const LIGHTER = 0.45;
const DARKER = 0.05;
/** Between a text and its ground, for those who don't see well */
const CONTRAST = 4.5;

type Channels = readonly number[];

const mix = (channels: Channels, other: number, share: number) =>
  channels.map((value) => Math.round(value + (other - value) * share));

/** How bright people see it, from 0 to 1 */
function luminance(channels: Channels) {
  const [red, green, blue] = channels.map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function channelsOf(color: string) {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(color)?.[1];
  const each = digits?.length === 3 ? /./g : /../g;
  return digits?.match(each)?.map((channel) => Number.parseInt(channel.padEnd(2, channel), 16));
}

const ground = luminance(channelsOf(colors.background) ?? []);
const isReadable = (channels: Channels) => (ground + 0.05) / (luminance(channels) + 0.05) >= CONTRAST;

/**
 * The member's colour for texts and glyphs without a coloured ground: to be read, it has to be lighter on dark ones,
 * and some are too light for light ones.
 */
export function accentText(color: string): string {
  const original = channelsOf(color);
  if (!original) return color;
  // Black and greys are no accent: challenges without colours have texts like all others.
  if (original.every((channel) => channel === original[0])) return colors.fontColor;
  if (isDarkMode) return `rgb(${mix(original, 255, LIGHTER).join()})`;
  let share = 0;
  while (!isReadable(mix(original, 0, share))) share += DARKER;
  return share ? `rgb(${mix(original, 0, share).join()})` : color;
}
