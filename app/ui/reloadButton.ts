import { Platform } from 'react-native';
import { translate } from '../core/translation';
import type { TopBarProps } from './TopBar';

/** For the bar above a list that can be pulled down, which browsers can't. */
export const reloadButton = (reload: () => unknown): Partial<TopBarProps> =>
  Platform.OS === 'web'
    ? { rightIonicon: 'refresh', rightIconLabel: translate('RELOAD'), rightIconPressed: reload }
    : {};
