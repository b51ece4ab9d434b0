import { isConnectionFailure } from '../backend/noConnection';
import { generalFailure } from '../core/generalFailure';
import { translate } from '../core/translation';

/** What to tell a member whose work did not arrive */
export function describeFailure(error: unknown): { title: string; text: string } {
  if (isConnectionFailure(error)) {
    return { title: translate('NO_INTERNET_TITLE'), text: translate('NO_INTERNET_GENERAL_DESC') };
  }
  return { title: translate('ERROR'), text: generalFailure() };
}
