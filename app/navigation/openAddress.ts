import { generalFailure } from '../core/generalFailure';
import { translate } from '../core/translation';
import { links } from '../platform/links';
import { isWebAddress } from '../platform/safeAddress';
import { SystemAlert } from '../ui/SystemAlert';
import type { ScreenNavigation } from './routes';

type Navigation = Pick<ScreenNavigation, 'navigate'>;

/** Opens a page inside the app. What is none, such as a mail address, opens outside, and so does what is meant to. */
export async function openAddress(navigation: Navigation, address: string, externalLink = false) {
  if (isWebAddress(address) && !externalLink) return navigation.navigate('WebView', { href: address });
  if (await links.open(address)) return;
  SystemAlert.alert(translate('ERROR'), generalFailure());
}
