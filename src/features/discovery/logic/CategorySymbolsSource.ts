import type { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { TrendingMarket } from '#/features/watchlists/stores/TrendingFiltersStore';
import type { WeekendTradingFilter } from '../view-models/WeekendTradingChartsViewModel';
import type { WhatsMovingFilter } from './whatsMovingFilters';

export type TrendingRankFilter = 'volume' | 'traders';

/** Where the instruments of a whole-screen list come from, and the choice that it is named after. */
export type CategorySymbolsSource =
  | { kind: 'browseAll'; categoryType: MobileSymbolCategory }
  | { kind: 'forYou' | 'volumeSpike' }
  | { kind: 'trending'; filter: TrendingRankFilter }
  | { kind: 'popular'; market: TrendingMarket }
  | { kind: 'whatsMoving'; filter: WhatsMovingFilter }
  | { kind: 'moreCategories'; watchlistId: string; name: string }
  | { kind: 'weekendTrading'; watchlistId: string; filter: WeekendTradingFilter };

export type CategorySymbolsListParams = { source: CategorySymbolsSource };
