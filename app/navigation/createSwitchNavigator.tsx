import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationProp,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type StaticConfig,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

type State = TabNavigationState<ParamListBase>;
type Options = { title?: string };
type NoEvents = Record<never, never>;

let serial = 0;

/** A route that was left gets a new key, and loses its parameters and the screens inside it. */
function forgetLeft<S extends { index?: number; routes: readonly object[] }>(before: State, after: S): S {
  if (after.index === undefined || after.index === before.index) return after;
  const { name } = before.routes[before.index];
  return {
    ...after,
    routes: after.routes.map((route, i) => (i === before.index ? { name, key: `${name}-${++serial}` } : route)),
  };
}

function SwitchRouter(options: TabRouterOptions): ReturnType<typeof TabRouter> {
  const tabs = TabRouter({ ...options, backBehavior: 'none' });
  return {
    ...tabs,
    getStateForAction(state, action, config) {
      const next = tabs.getStateForAction(state, action, config);
      return next && forgetLeft(state, next);
    },
    getStateForRouteFocus: (state, key) => forgetLeft(state, tabs.getStateForRouteFocus(state, key)),
  };
}

function SwitchNavigator(
  props: DefaultNavigatorOptions<ParamListBase, string | undefined, State, Options, NoEvents, unknown>,
) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    Options,
    NoEvents
  >(SwitchRouter, props);
  const { key } = state.routes[state.index];
  return (
    <NavigationContent>
      <View key={key} style={styles.route}>
        {descriptors[key].render()}
      </View>
    </NavigationContent>
  );
}

const styles = StyleSheet.create({ route: { flex: 1 } });

/** A navigator that keeps nothing but the route it shows: one that is opened again starts afresh. */
export function createSwitchNavigator<
  const ParamList extends ParamListBase,
  const TypeBag extends NavigatorTypeBagBase = {
    ParamList: ParamList;
    NavigatorID: undefined;
    State: TabNavigationState<ParamList>;
    ScreenOptions: Options;
    EventMap: NoEvents;
    NavigationList: { [R in keyof ParamList]: NavigationProp<ParamList, R> };
    Navigator: typeof SwitchNavigator;
  },
  const Config extends StaticConfig<TypeBag> = StaticConfig<TypeBag>,
>(config?: Config): TypedNavigator<TypeBag, Config> {
  return createNavigatorFactory(SwitchNavigator)(config);
}
