import {
  CommonActions,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';
import { handOver } from './handOver';
import { BELOW, FREE, pathTo } from './tree';

type State = NavigationState | PartialState<NavigationState>;
type Route = { name: string; state?: State };
type Container = Pick<
  NavigationContainerRef<ReactNavigation.RootParamList>,
  'getRootState' | 'dispatch' | 'canGoBack' | 'addListener'
>;

let navigator: Container | undefined;

const activeRoute = (state: State): Route => state.routes[state.index ?? state.routes.length - 1];

/** The routes that would be visible without the modal screens above them, the outermost first. */
function openRoutes(state: State | undefined): string[] {
  if (!state) return [];
  const route = BELOW.includes(state.routes[0].name) ? state.routes[0] : activeRoute(state);
  return [route.name, ...openRoutes(route.state)];
}

/** Holds the navigation container, so that the app navigates from outside of screens too. */
export const NavigationService = {
  setNavigator(container: Container | null | undefined) {
    if (container) navigator = container;
  },

  getActiveRouteName(route?: Route): string | undefined {
    const state = route ? route.state : navigator?.getRootState();
    return state ? NavigationService.getActiveRouteName(activeRoute(state)) : route?.name;
  },

  /** Goes back to the route where it is open already, else opens it, in whichever navigator it stands. */
  navigate(routeName: string, params?: object) {
    const state = navigator?.getRootState();
    if (!navigator || !state || !routeName) return;
    const [outermost, ...inner] = pathTo(routeName, openRoutes(state));
    // Below a screen opened from afar lies the first screen of its stack, hence `initial: false`.
    const target = inner.reduceRight<object | undefined>(
      (innerParams, screen) => ({ screen, params: innerParams, pop: true, initial: false }),
      handOver(params),
    );
    navigator.dispatch({ ...CommonActions.navigate(outermost, target, { pop: true }), target: state.key });
  },

  navigateBack() {
    if (navigator?.canGoBack()) navigator.dispatch(CommonActions.goBack());
  },

  /** Completes when a screen that has just been opened is no longer in front. */
  whenLeft: (routeName: string) => whenMovedTo((route) => route !== routeName),

  /** Completes at once, unless a workout, say, is in front. */
  whenFree: async () => {
    const isFree = (route = '') => FREE.includes(route);
    if (!isFree(NavigationService.getActiveRouteName())) await whenMovedTo(isFree);
  },
};

function whenMovedTo(isThere: (route?: string) => boolean): Promise<void> {
  return new Promise((resolve) => {
    const stop = navigator?.addListener('state', () => {
      if (!isThere(NavigationService.getActiveRouteName())) return;
      stop?.();
      resolve();
    });
  });
}
