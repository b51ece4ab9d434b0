import type { ComponentType } from 'react';
import type { ScreenProps } from './routes';
import type { ScreenName } from './tree';

/**
 * The screen of each route. The first screens of the five tabs open together and at once, so they are imported; the
 * others are loaded when first needed:
 *
 *   CreateTeam: later(async () => (await import('../teams/CreateTeam')).CreateTeam),
 */
export const screens: { [R in ScreenName]?: ComponentType<ScreenProps<R>> } = {};
