/*
 * Describes the five tabs, and decides from the screen on top of a tab's stack whether the bar is
 * shown. `tabOptions` joins the fixed icon and label of a tab with that decision.
 */
import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute, type ParamListBase, type RouteProp } from '@react-navigation/native';
import { Platform, type ViewStyle } from 'react-native';
import { colors } from '../core/colors';
import { type TranslationKey, translate } from '../core/translation';
import type { IoniconName } from '../ui/Ionicon';
import { TabBarIcon } from './TabBarIcon';
import { TabBarLabel } from './TabBarLabel';
import type { ScreenName, TabName } from './tree';
import { tree } from './tree';

/**
 * For tabs that show the bar nearly everywhere: a screen added to such a stack in `tree` gets the
 * bar unless it is named here. Tabs with a written list work the other way round, and a new screen
 * there has no bar until it is added.
 */
const allBut = (tab: TabName, hidden: ScreenName[]) => tree[tab].filter((name) => !hidden.includes(name));

/** `barOn`: the screens below which the tab bar is shown. */
const tabs: Record<TabName, { icon: IoniconName; label: TranslationKey; barOn: readonly ScreenName[] }> = {
  TeamStack: {
    icon: 'people',
    label: 'TABS_TEAMS',
    barOn: allBut('TeamStack', ['CreateTeam', 'CreateGoal', 'CompetitionSignUpTeam', 'TeamsInvite']),
  },
  CompetitionsStack: {
    icon: 'trophy',
    label: 'TABS_CHALLENGES',
    barOn: ['CompetitionsTab', 'ChangeCompetition', 'ShareCompetition'],
  },
  TrainingStack: { icon: 'body', label: 'TABS_TRAINING', barOn: ['StartTraining'] },
  StatisticStack: { icon: 'ribbon', label: 'TABS_BONUS', barOn: allBut('StatisticStack', ['ShareStatistics']) },
  MoreStack: { icon: 'menu', label: 'TABS_MENUE_MEHR', barOn: ['More', 'Exercises'] },
};

/** Whether the tab bar is shown below a screen, which lies on top of its tab's stack. */
export const hasTabBar = (tab: TabName, topScreen: string) => tabs[tab].barOn.some((name) => name === topScreen);

/**
 * Returns a function, not finished options, because the bar depends on the route's current state:
 * in `TeamStack`, `TeamsChat` on top gives `BAR`, `CreateTeam` gives `HIDDEN`.
 */
export function tabOptions(tab: TabName) {
  const { icon, label } = tabs[tab];
  return ({ route }: { route: RouteProp<ParamListBase> }): BottomTabNavigationOptions => {
    // The library can't name a focused screen before the nested stack has been rendered. The stack
    // starts with its first screen, so that one decides until then.
    const topScreen = getFocusedRouteNameFromRoute(route) ?? tree[tab][0];
    return {
      title: translate(label),
      tabBarIcon: ({ focused, color }) => <TabBarIcon name={icon} focused={focused} tintColor={color} />,
      tabBarLabel: ({ focused, color }) => (
        <TabBarLabel displayText={translate(label)} focused={focused} tintColor={color} />
      ),
      tabBarLabelPosition: 'below-icon',
      tabBarIconStyle: { height: 25 },
      tabBarItemStyle: ITEM,
      tabBarStyle: hasTabBar(tab, topScreen) ? BAR : HIDDEN,
    };
  };
}

/** Equally wide, unless a label needs more: browsers don't shrink texts until they fit, as phones do. */
const ITEM = Platform.OS === 'web' ? ({ minWidth: 'max-content' } as unknown as ViewStyle) : undefined;
const BAR = {
  backgroundColor: colors.background,
  borderTopWidth: 1,
  borderTopColor: colors.borderColor,
};
const HIDDEN = { display: 'none' } as const;
