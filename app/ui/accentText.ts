import { isDarkMode } from '../core/colors';

const LIGHTER = 0.45;

/** The member's colour for texts and glyphs without a coloured ground: on dark ones it has to be lighter to be read. */
export function accentText(color: string): string {
  const digits = /^#([\da-f]{6})$/i.exec(color)?.[1];
  if (!isDarkMode || !digits) return color;
  const channels = digits.match(/../g) ?? [];
  const lighter = channels.map((channel) => {
    const value = Number.parseInt(channel, 16);
    return Math.round(value + (255 - value) * LIGHTER);
  });
  return `rgb(${lighter.join()})`;
}
