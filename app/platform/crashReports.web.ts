import type { Client } from '@bugsnag/js';
import type { CrashReports } from './crashReports.types';
import { reportOptions } from './reportOptions';

/** Loaded only where it is used: most who open the page in a browser have no key. */
let client: Promise<Client> | undefined;

const tell = (step: (started: Client) => void) => {
  client?.then(step).catch(() => {});
};

export const crashReports: CrashReports = {
  start(apiKey) {
    if (!apiKey) return;
    // Scripts in the page itself are none of ours: they would come with what the page shows around them.
    const options = { ...reportOptions, trackInlineScripts: false, apiKey };
    client = import('@bugsnag/js').then(({ default: Bugsnag }) => Bugsnag.start(options));
  },
  setUser: (id) => tell((started) => started.setUser(id)),
  breadcrumb: (name, details) => tell((started) => started.leaveBreadcrumb(name, details)),
  report: (error) => tell((started) => started.notify(error)),
};
