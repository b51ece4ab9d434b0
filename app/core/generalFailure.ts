import { SharedConstants } from './SharedConstants';
import { translate } from './translation';

/** Where there is nothing better to say: it failed, and whom to write to. */
export const generalFailure = () => `${translate('ERROR_GLOBAL')} ${SharedConstants.SUPPORT_MAIL_ADDRESS}`;
