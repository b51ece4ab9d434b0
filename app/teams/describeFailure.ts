/*
 * Turns a failure into the title and text of a pop-up, telling a missing connection from
 * everything else by its error code.
 */
import { ErrorConstants } from '../backend/ErrorConstants';
import { codeOf } from '../backend/firebaseErrors';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';

export const isConnectionFailure = (error: unknown) => codeOf(error) === ErrorConstants.FIREBASE.NO_CONNECTION.Code;

/** What to tell a member whose change of the team did not arrive. */
export function describeFailure(error: unknown): { title: string; text: string } {
  if (isConnectionFailure(error)) {
    return { title: translate('NO_INTERNET_TITLE'), text: translate('NO_INTERNET_GENERAL_DESC') };
  }
  // Errors with another code or none end up here, with the support address put after the general
  // text.
  return { title: translate('ERROR'), text: `${translate('ERROR_GLOBAL')} ${SharedConstants.SUPPORT_MAIL_ADDRESS}` };
}
