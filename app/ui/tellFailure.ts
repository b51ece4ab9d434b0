import { Logger } from '../core/Logger';
import { describeFailure } from './describeFailure';
import { SystemAlert } from './SystemAlert';

/** Nothing else on the screen would show that it failed. */
export function tellFailure(error: unknown) {
  Logger.logError(error);
  const { title, text } = describeFailure(error);
  SystemAlert.alert(title, text);
}
