import { Logger } from './Logger';

/** For `catch`: logs a failure and passes it on, since whoever hears of it may go on without a word. */
export function reported(error: unknown): never {
  Logger.logError(error);
  throw error;
}
