import type { BreadcrumbType, Event } from '@bugsnag/js';
import { withoutSecrets } from '../core/withoutSecrets';

const steps: BreadcrumbType[] = ['manual', 'state', 'error'];

/** What crash reports hold, in browsers as on phones */
export const reportOptions = {
  // The library would note all others by itself, with what stands on a button that is pressed, or in the console.
  enabledBreadcrumbTypes: steps,
  // Where something else than an error is thrown, it is sent whole, under names with a space: "unhandledrejection handler".
  redactedKeys: ['password', / /],
  onError(event: Event) {
    event.request = withoutSecrets(event.request);
    for (const error of event.errors) error.errorMessage = withoutSecrets(error.errorMessage);
  },
};
