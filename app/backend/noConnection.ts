import { ErrorConstants } from './ErrorConstants';
import { ErrorModel } from './ErrorModel';
import { codeOf } from './firebaseErrors';

const { NO_CONNECTION } = ErrorConstants.FIREBASE;

export const noConnection = () => ErrorModel.createFromErrorJson(NO_CONNECTION);
/** The file storage calls it by a name of its own. */
const codes: unknown[] = [NO_CONNECTION.Code, 'storage/retry-limit-exceeded'];
export const isConnectionFailure = (error: unknown) => codes.includes(codeOf(error));
