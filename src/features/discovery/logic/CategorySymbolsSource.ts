import type { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { WhatsMovingFilter } from './whatsMovingFilters';

/** Where the instruments of a whole-screen list come from. */
export type CategorySymbolsSource =
  | { kind: 'browseAll'; categoryType: MobileSymbolCategory }
  | { kind: 'forYou' | 'trending' | 'popular' | 'volumeSpike' }
  | { kind: 'whatsMoving'; filter: WhatsMovingFilter }
  | { kind: 'moreCategories'; watchlistId: string };

export type CategorySymbolsListParams = {
  source: CategorySymbolsSource;
  /** Asked at each drawing, so that it follows the language. */
  getTitle?: () => string;
  getInfoContent?: () => { title: string; description: string };
};
