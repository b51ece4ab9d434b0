import type { ComponentType } from 'react';
import { More } from '../accounts/more/More';
import { Onboarding } from '../accounts/start/Onboarding';
import type { Subject } from '../core/translation';
import { Teams } from '../teams/home/Teams';
import { StartTraining } from '../training/StartTraining';
import { later } from './later';
import type { otherScreens } from './otherScreens';
import type { ScreenProps } from './routes';
import { type ScreenName, tree } from './tree';

type Screen = ComponentType<ScreenProps<ScreenName>>;
type OtherScreen = keyof typeof otherScreens;

/** They open together and at once, so they are imported; all others are loaded when first needed. */
const firstScreens = { Onboarding, More, Teams, StartTraining } satisfies {
  [R in ScreenName]?: ComponentType<ScreenProps<R>>;
};

/** Texts that only these screens show */
const texts: { [R in OtherScreen]?: Subject } = { Training: 'exercises', Exercise: 'exercises' };

const isFirst = (name: ScreenName): name is keyof typeof firstScreens => name in firstScreens;

const loaded = (name: OtherScreen) =>
  later(async () => (await import('./otherScreens')).otherScreens[name]() as Screen, texts[name]);

/** The screen of each route */
export const screens = Object.fromEntries(
  // Some stand in several tabs.
  [...new Set(Object.values(tree).flat())].map((name) => [name, isFirst(name) ? firstScreens[name] : loaded(name)]),
) as Record<ScreenName, Screen>;
