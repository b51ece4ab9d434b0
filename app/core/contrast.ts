import type { ColorPair } from '../../common/records';

type Channels = readonly number[];

export function channelsOf(color: string): Channels | undefined {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(color)?.[1];
  const each = digits?.length === 3 ? /./g : /../g;
  return digits?.match(each)?.map((channel) => Number.parseInt(channel.padEnd(2, channel), 16));
}

/** `other` is 0 for black and 255 for white. */
export const mix = (channels: Channels, other: number, share: number) =>
  channels.map((value) => Math.round(value + (other - value) * share));
export const hex = (channels: Channels) => `#${channels.map((value) => value.toString(16).padStart(2, '0')).join('')}`;

/** How bright people see it, from 0 to 1 */
function luminance(channels: Channels = []) {
  const [red, green, blue] = channels.map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The colour, or one that is as little darker as `lighter` needs to stand out from it */
export function darkened(color: string, lighter: string, contrast: number): string {
  const channels = channelsOf(color);
  if (!channels) return color;
  const darkEnough = (luminance(channelsOf(lighter)) + 0.05) / contrast - 0.05;
  let [percent, dark] = [0, channels];
  while (luminance(dark) > darkEnough) dark = mix(channels, 0, ++percent / 100);
  return percent ? hex(dark) : color;
}

/** One pair for each colour: screens are drawn again when they get another one. */
const known = new WeakMap<ColorPair, ColorPair>();

/**
 * Members’ colours lie below white letters, which are lost on gold and on green as they are. Large and bold ones can be
 * read from a contrast of 3 on; the second colour is the darker one.
 */
export function underWhite(color: ColorPair): ColorPair {
  const pair = known.get(color) ?? {
    colorCode: darkened(color.colorCode, '#ffffff', 3),
    colorCode2: darkened(color.colorCode2, '#ffffff', 4.5),
  };
  known.set(color, pair);
  return pair;
}
