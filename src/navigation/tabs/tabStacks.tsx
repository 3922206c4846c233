/*
 * Builds a separate stack navigator for each main tab from the tab's own routes and the common
 * ones. `MainTabNavigation` mounts the results as the screens of its tabs.
 */
import type { ComponentType } from 'react';
import { createStack, renderRoutes, toEntries } from '../renderRoutes';
import { COMMON_TAB_ROUTES, getHorizontalStackAnimation, type RouteTable } from '../routeOptions';
import type { MainTab } from '../routeParams';
import { useScreens } from '../screens';

/** What each tab has of its own, beginning with the screen it opens on. */
const TAB_ROUTES: { readonly [Tab in MainTab]: RouteTable } = {
  Home: { HomeScreen: {}, NewsArticle: {}, CategorySymbolsListScreen: {}, History: {}, SearchHistory: {} },
  Watchlist: { WatchlistScreen: {}, ManageWatchlistsScreen: {} },
  Discover: { DiscoveryScreenRefactored: {}, CategorySymbolsListScreen: {} },
  Portfolio: { ConsolidatedPortfolioScreen: {} },
};

const createTabStack = (tab: MainTab): ComponentType => {
  const Stack = createStack();
  // The tab's own routes go first because a stack opens on its first route. Portfolio gets one of
  // its own and eight common ones, nine in all.
  const routes = toEntries({ ...TAB_ROUTES[tab], ...COMMON_TAB_ROUTES });
  // biome-ignore lint/correctness/noComponentHookFactories: called at module level, so each stack is made once
  const TabStack = () => (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
      {renderRoutes(Stack, routes, useScreens())}
    </Stack.Navigator>
  );
  return TabStack;
};

/**
 * Made once at module level: a component created during a render would be a new type each time,
 * and React would remount the stack and lose its history.
 */
export const TAB_STACKS: { readonly [Tab in MainTab]: ComponentType } = {
  Home: createTabStack('Home'),
  Watchlist: createTabStack('Watchlist'),
  Discover: createTabStack('Discover'),
  Portfolio: createTabStack('Portfolio'),
};
