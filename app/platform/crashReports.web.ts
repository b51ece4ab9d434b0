import type { Client } from '@bugsnag/js';
import type { CrashReports } from './crashReports.types';

/** Loaded only where it is used: most who open the page in a browser have no key. */
let client: Promise<Client> | undefined;

const tell = (step: (started: Client) => void) => {
  client?.then(step).catch(() => {});
};

export const crashReports: CrashReports = {
  start(apiKey) {
    if (apiKey) client = import('@bugsnag/js').then(({ default: Bugsnag }) => Bugsnag.start({ apiKey }));
  },
  setUser: (id) => tell((started) => started.setUser(id)),
  breadcrumb: (name, details) => tell((started) => started.leaveBreadcrumb(name, details)),
  report: (error, details) =>
    tell((started) => started.notify(error, (event) => event.addMetadata('details', details ?? {}))),
};
