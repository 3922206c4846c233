import { navigationStateContainsRoute, type RoutesState } from '#/navigation/navigationStateContainsRoute';
import type { MainTab, RouteName } from '#/navigation/routeParams';

export const ACTIVE_SUMMARY_TABS: ReadonlySet<string> = new Set<MainTab>(['Home', 'Watchlist', 'Discover']);

export const SUMMARY_BAR_HIDDEN_ROUTES: readonly RouteName[] = [
  'InstrumentStack',
  'Search',
  'EconomicCalendarScreen',
  'EconomicCalendarEventDetailsScreen',
];

export const getIsSummaryBarActive = (routeName: string): boolean => ACTIVE_SUMMARY_TABS.has(routeName);

/** Home shows the account's figures itself. */
export const isSummaryBarTab = (tab: string | undefined): boolean =>
  tab !== undefined && tab !== 'Home' && getIsSummaryBarActive(tab);

/** What is left open in another tab does not hide the bar. */
export const isSummaryBarShown = (tabs: RoutesState): boolean => {
  const tab = tabs.routes[tabs.index ?? 0];
  return (
    isSummaryBarTab(tab?.name) &&
    !SUMMARY_BAR_HIDDEN_ROUTES.some((name) => navigationStateContainsRoute(name, tab?.state))
  );
};
