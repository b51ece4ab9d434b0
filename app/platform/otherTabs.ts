import type { OtherTabs } from './otherTabs.types';

/** Phones have none. */
export const otherTabs: OtherTabs = { beginAnew() {} };
