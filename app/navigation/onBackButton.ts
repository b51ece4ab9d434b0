import { backButton } from '../platform/backButton';
import type { ScreenNavigation } from './routes';

/**
 * For screens that others can cover: hears of the back button only while it is in front. The listener returns true
 * when it has dealt with it. Returns the function that ends the subscription.
 */
export const onBackButton = ({ isFocused }: Pick<ScreenNavigation, 'isFocused'>, listener: () => boolean) =>
  backButton.onPress(() => isFocused() && listener());
