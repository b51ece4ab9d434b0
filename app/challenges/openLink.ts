import type { ScreenNavigation } from '../navigation/routes';
import { links } from '../platform/links';
import { isWebAddress } from '../platform/safeAddress';

/** Of a challenge's record: inside the app, or where the system opens such addresses */
export function openLink(navigation: ScreenNavigation, href: string, isInternal: boolean) {
  if (isInternal && isWebAddress(href)) navigation.navigate('WebView', { href });
  else links.open(href);
}
