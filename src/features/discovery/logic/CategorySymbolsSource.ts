/*
 * Describes which list a whole-screen page shows, with kind telling the variants apart. Some carry
 * their filter or list id along; 'trending' and 'popular' carry none, so their titles depend on
 * what is chosen in their sections.
 */
import type { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { WeekendTradingFilter } from '../view-models/WeekendTradingChartsViewModel';
import type { WhatsMovingFilter } from './whatsMovingFilters';

export type TrendingRankFilter = 'volume' | 'traders';

/** Where the instruments of a whole-screen list come from. */
export type CategorySymbolsSource =
  | { kind: 'browseAll'; categoryType: MobileSymbolCategory }
  | { kind: 'forYou' | 'popular' | 'trending' | 'volumeSpike' }
  | { kind: 'whatsMoving'; filter: WhatsMovingFilter }
  | { kind: 'moreCategories'; watchlistId: string; name: string }
  | { kind: 'weekendTrading'; watchlistId: string; filter: WeekendTradingFilter };

export type CategorySymbolsListParams = { source: CategorySymbolsSource };
