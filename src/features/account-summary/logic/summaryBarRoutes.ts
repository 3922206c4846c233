import { navigationStateContainsRoute, type RoutesState } from '#/navigation/navigationStateContainsRoute';
import type { MainTab, RouteName } from '#/navigation/routeParams';

const SUMMARY_BAR_TABS: ReadonlySet<string> = new Set<MainTab>(['Watchlist', 'Discover']);

const SUMMARY_BAR_HIDDEN_ROUTES: readonly RouteName[] = [
  'InstrumentStack',
  'Search',
  'EconomicCalendarScreen',
  'EconomicCalendarEventDetailsScreen',
];

/** Home shows the account's figures itself. */
export const isSummaryBarTab = (tab: string | undefined): boolean =>
  tab !== undefined && SUMMARY_BAR_TABS.has(tab);

/** What is left open in another tab does not hide the bar. */
export const isSummaryBarShown = (tabs: RoutesState): boolean => {
  const tab = tabs.routes[tabs.index ?? 0];
  return (
    isSummaryBarTab(tab?.name) &&
    !SUMMARY_BAR_HIDDEN_ROUTES.some((name) => navigationStateContainsRoute(name, tab?.state))
  );
};
