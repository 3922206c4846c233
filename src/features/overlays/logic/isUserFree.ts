import type { NavigationStore } from '#/navigation/NavigationStore';
import { isScreenCovered } from '#/platform/modals/backHandlers';

type Place = Pick<NavigationStore, 'currentScreenName'>;

/** Where people look around. On any other screen they are in the middle of something. */
const RESTING_PLACES: readonly (string | undefined)[] = [
  'HomeScreen',
  'WatchlistScreen',
  'DiscoveryScreenRefactored',
  'ConsolidatedPortfolioScreen',
  'InstrumentTabs',
  'PriceAlertCenterScreen',
  'SymbolPriceAlertsScreen',
];

export const isRestingPlace = ({ currentScreenName }: Place): boolean =>
  RESTING_PLACES.includes(currentScreenName);

/** Whether a question that can wait may come now. */
export const isUserFree = (place: Place): boolean => isRestingPlace(place) && !isScreenCovered();
