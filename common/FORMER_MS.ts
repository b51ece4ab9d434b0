import { DAY_MS } from './DAY_MS';

/** So long a phone may ask for a team that its member has left: it may not have learnt that yet. */
export const FORMER_MS = 7 * DAY_MS;
