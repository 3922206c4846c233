import type { NavigationState, PartialState } from '@react-navigation/native';
import { actionBound, makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { StackAction } from './navigationActions';
import type { NavigationHandle } from './navigationRef';
import { MAIN_TABS, type MainTab, type RouteName } from './routeParams';
import { trackView } from './trackView';

type State = NavigationState | PartialState<NavigationState>;

const isMainTab = (name: string): name is MainTab => (MAIN_TABS as readonly string[]).includes(name);

/** The names from the outermost route to the one in front. A navigator that is about to appear counts too. */
const getFocusedPath = (state: State | undefined): string[] => {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route.name, ...getFocusedPath(route.state)] : [];
};

/** The same way down to the whole app's route, with one tab and nothing else below it. */
const withOnlyTab = (state: State, tab: string): PartialState<NavigationState> => {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route || route.name === 'Main' || !route.state) {
    const tabs = { name: 'MainStackTabs', state: { routes: [{ name: tab }] } };
    return { routes: [{ name: route?.name ?? 'Main', state: { routes: [tabs] } }] };
  }
  return { routes: [{ name: route.name, state: withOnlyTab(route.state, tab) }] };
};

/** The stack whose routes each hold the whole app. */
const findRootStack = (state: State | undefined): State | undefined => {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return !route || route.name === 'Main' ? state : findRootStack(route.state);
};

type Wanted = (route: State['routes'][number]) => boolean;

/** The navigator that holds such a route, whatever lies over it. */
const findNavigatorOf = (isWanted: Wanted, state: State | undefined): State | undefined => {
  if (state?.routes.some(isWanted)) return state;
  for (const route of state?.routes ?? []) {
    const navigator = findNavigatorOf(isWanted, route.state);
    if (navigator) return navigator;
  }
  return undefined;
};

/** The handle on the navigation container, and what it shows. */
export class NavigationStore {
  isInitialized = false;
  /** False again while something else stands in their place, such as the lock. Nobody can be led anywhere then. */
  hasScreens = false;
  /** The name of the focused, deepest route. */
  currentScreenName: string | undefined = undefined;
  /** Changes whenever another screen comes to the front, also one of the same name, or it gets other parameters. */
  currentVisit: { key: string; params: object | undefined } | undefined = undefined;
  /** When the visit began, by `performance.now()`. */
  visitedAt = Number.NEGATIVE_INFINITY;
  /** Where the tabs open when they next appear. */
  pendingMainTabRoute: MainTab | undefined = undefined;

  private navigation: NavigationHandle | null = null;
  private stopFollowing: (() => void) | undefined = undefined;

  constructor() {
    makeObservable(this, {
      isInitialized: observable,
      hasScreens: observable,
      onScreensDrawn: actionBound,
      currentScreenName: observable,
      currentVisit: observableRef,
      pendingMainTabRoute: observable,
      onReady: actionBound,
      setPendingMainTab: actionBound,
      consumePendingMainTab: actionBound,
    });
  }

  readonly setRef = (navigation: NavigationHandle | null): void => {
    this.stopFollowing?.();
    this.navigation = navigation;
    this.stopFollowing = navigation?.addListener('state', () => this.followRoute());
  };

  onReady(): void {
    this.isInitialized = true;
    this.followRoute();
  }

  /** Returns what the screens call when they go. */
  onScreensDrawn(): () => void {
    this.hasScreens = true;
    return () =>
      runInAction(() => {
        this.hasScreens = false;
      });
  }

  /** Whether the user has the screen open, also below others. */
  readonly isOpen = (name: RouteName): boolean =>
    findNavigatorOf((route) => route.name === name, this.navigation?.getRootState()) !== undefined;

  /** Asks the root for one of its routes, with the way further down in the parameters. */
  readonly navigate = (name: string, params?: object): void => {
    if (this.navigation?.isReady()) this.navigation.navigate(name, params);
  };

  /** Leads back to the screen before, if there is one. */
  readonly goBack = (): void => {
    if (this.navigation?.canGoBack()) this.navigation.goBack();
  };

  /** Takes a screen away, wherever it lies. What the user has opened over it stays. */
  readonly closeRoute = (key: string): void => {
    if (this.currentVisit?.key === key) this.goBack();
    else this.removeRoute((route) => route.key === key);
  };

  /** The nearest stack that knows the route takes the action, from the screen in front outwards. */
  readonly dispatch = (action: StackAction): void => {
    if (this.navigation?.isReady()) this.navigation.dispatch(action);
  };

  /** A copy of the whole app's stack may lie over the first. The tabs belong in the first alone. */
  readonly closeCopiesOfMain = (): void => {
    const stack = this.navigation?.isReady() ? findRootStack(this.navigation.getRootState()) : undefined;
    if (stack && stack.routes.length > 1)
      this.navigation?.dispatch({ type: 'POP_TO_TOP', target: stack.key });
  };

  /** Drops the history and shows one tab. */
  readonly reset = ({ initialRouteName }: { initialRouteName: MainTab }): void => {
    const state = this.navigation?.getRootState();
    if (state) this.navigation?.resetRoot(withOnlyTab(state, initialRouteName));
  };

  /** The chosen tab, also while something covers it. */
  readonly getActiveMainTab = (): MainTab | undefined => {
    const find = (state: State | undefined): MainTab | undefined => {
      for (const { name, state: below } of state?.routes.toReversed() ?? []) {
        if (name === 'MainStackTabs') return getFocusedPath(below).find(isMainTab);
        const tab = find(below);
        if (tab) return tab;
      }
      return undefined;
    };
    return find(this.navigation?.getRootState());
  };

  readonly isFocusedWithinMainStackTab = (): boolean => this.getPath().includes('MainStackTabs');

  readonly isModalStackFocused = (): boolean => this.getPath().includes('ModalStack');

  setPendingMainTab(tab: MainTab): void {
    this.pendingMainTabRoute = tab;
  }

  consumePendingMainTab(): void {
    this.pendingMainTabRoute = undefined;
  }

  private removeRoute(isWanted: Wanted): void {
    const stack = findNavigatorOf(isWanted, this.navigation?.getRootState());
    if (stack?.type !== 'stack') return;
    const routes = stack.routes.filter((route) => !isWanted(route));
    // A stack goes together with its last screen.
    if (routes.length === 0) this.removeRoute(({ state }) => state?.key === stack.key);
    else {
      const payload = { ...stack, routes, index: routes.length - 1 };
      this.navigation?.dispatch({ type: 'RESET', payload, target: stack.key });
    }
  }

  private getPath(): string[] {
    return getFocusedPath(this.navigation?.getRootState());
  }

  private followRoute(): void {
    const route = this.navigation?.getCurrentRoute();
    runInAction(() => {
      this.currentScreenName = route?.name;
      if (route?.key !== this.currentVisit?.key || route?.params !== this.currentVisit?.params) {
        this.currentVisit = route && { key: route.key, params: route.params };
        this.visitedAt = performance.now();
      }
    });
    trackView(route);
  }
}
