import { HOUR_MS } from './HOUR_MS';

export const DAY_MS = 24 * HOUR_MS;
