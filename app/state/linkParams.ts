import type { ColorPair } from '../../common/records';
import type { DeepLinkParams } from '../backend/shortLinks';

// Anybody can write a link.

const COLOR = /^(#([\da-f]{3}|[\da-f]{6})|rgba\( *\d{1,3}( *, *\d{1,3}){2} *, *(0|1|0?\.\d+) *\))$/i;

/** The colours that a link brings, which members keep */
export function linkColor({ colorCode = '', colorCode2 = '' }: DeepLinkParams): ColorPair | undefined {
  return COLOR.test(colorCode) && COLOR.test(colorCode2) ? { colorCode, colorCode2 } : undefined;
}
