import { analytics } from '../platform/analytics';
import { crashReports } from '../platform/crashReports';
import { withoutSecrets } from './withoutSecrets';

type Properties = Record<string, unknown>;

// Without these settings nobody outside of the device hears of anything.
const crashReportsKey = process.env.EXPO_PUBLIC_BUGSNAG_KEY;
analytics.start(process.env.EXPO_PUBLIC_AMPLITUDE_KEY);

/** Logging never holds up what is logged. */
const afterThisStep = (report: () => void) => void setTimeout(report, 0);

/** What people do, what fails, and what came before it: for those who build the app. */
export const Logger = {
  startBugsnag() {
    crashReports.start(crashReportsKey);
  },

  setBugsnagUserId(id: string) {
    crashReports.setUser(id);
  },

  setAmplitudeUserId(id: string) {
    analytics.setUser(id);
  },

  setUserProperties(properties: Properties) {
    afterThisStep(() => analytics.setUserProperties(withoutSecrets(properties)));
  },

  /** Names are in lower_snake_case, those of failures begin with "error_". */
  logEvent(name: string, properties: Properties = {}) {
    afterThisStep(() => analytics.event(name, withoutSecrets(properties)));
    Logger.leaveBreadcrumb(name, properties);
  },

  leaveBreadcrumb(name: string, details: Properties = {}) {
    // Longer names are refused.
    afterThisStep(() => crashReports.breadcrumb(name.slice(0, 25), withoutSecrets(details)));
  },

  /** For failures that the member can do nothing about */
  logError(error: unknown) {
    crashReports.report(error instanceof Error ? error : new Error(describe(error)));
    if (!crashReportsKey) console.warn(error);
  },
};

const describe = (thrown: unknown) =>
  typeof thrown === 'object' && thrown && 'message' in thrown ? String(thrown.message) : String(thrown);
