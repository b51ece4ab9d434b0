import { ErrorConstants } from './ErrorConstants';
import { ErrorModel } from './ErrorModel';
import { codeOf } from './firebaseErrors';

const { NO_CONNECTION } = ErrorConstants.FIREBASE;

export const noConnection = () => ErrorModel.createFromErrorJson(NO_CONNECTION);
export const isConnectionFailure = (error: unknown) => codeOf(error) === NO_CONNECTION.Code;
