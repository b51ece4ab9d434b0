import { type ParamListBase, type RouteProp, StackActions } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { memo, use, useMemo, useRef } from 'react';
import { handOver, received } from './handOver';
import { NavigationService } from './NavigationService';
import type { Routes, ScreenNavigation, ScreenProps } from './routes';
import { ScreenPropertiesContext } from './screenProperties';
import { screens } from './screens';
import type { ScreenName } from './tree';

type Navigation = Pick<
  StackNavigationProp<ParamListBase>,
  'canGoBack' | 'goBack' | 'dispatch' | 'getState' | 'isFocused' | 'addListener'
>;
type KitProps = { navigation: Navigation; route: RouteProp<ParamListBase> };

function screenNavigation(navigation: Navigation, route: KitProps['route']): ScreenNavigation<ScreenName> {
  return {
    navigate: (name, params?: object) => NavigationService.navigate(name, params),
    push: (name, params?: object) => navigation.dispatch(StackActions.push(name, handOver(params))),
    goBack: () => {
      // Screens beside the tabs have nothing below them.
      if (navigation.canGoBack()) navigation.goBack();
      else NavigationService.navigate('Teams');
    },
    popToTop: () => {
      if (navigation.getState().index > 0) navigation.dispatch(StackActions.popToTop());
    },
    isFocused: () => navigation.isFocused(),
    addListener: (event, listener) => navigation.addListener(event, listener),
    state: { routeName: route.name as ScreenName, params: route.params as Routes[ScreenName] },
  };
}

/** Shows the screen of a route, with what every screen gets. */
export const RouteScreen = memo(function RouteScreen({ navigation, route: kitRoute }: KitProps) {
  const route = useMemo(() => ({ ...kitRoute, params: received(kitRoute.params) }), [kitRoute]);
  const name = route.name as ScreenName;
  const Screen = screens[name];
  const screenProps = use(ScreenPropertiesContext);
  const ours = useMemo(() => screenNavigation(navigation, route), [navigation, route]);

  // The start screen decides where a person begins, so it starts afresh when it is opened again while it lies below.
  const opening = useRef({ params: route.params, count: 0 });
  if (name === 'Onboarding' && opening.current.params !== route.params) {
    opening.current = { params: route.params, count: opening.current.count + 1 };
  }
  if (!screenProps) return null;
  return (
    <Screen
      key={opening.current.count}
      navigation={ours}
      route={route as ScreenProps<ScreenName>['route']}
      screenProps={screenProps}
    />
  );
});
