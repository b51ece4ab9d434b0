import type { ColorPair } from '../../core/SharedConstants';
import type { DeepLinkParams } from '../../state/ApplicationStore';

const COLOR = /^(#([\da-f]{3}|[\da-f]{6})|rgba\( *\d{1,3}( *, *\d{1,3}){2} *, *(0|1|0?\.\d+) *\))$/i;

/** The colours that a link brings. Anybody can write a link, and members keep what it brings. */
export function linkColor({ colorCode = '', colorCode2 = '' }: DeepLinkParams): ColorPair | undefined {
  return COLOR.test(colorCode) && COLOR.test(colorCode2) ? { colorCode, colorCode2 } : undefined;
}
