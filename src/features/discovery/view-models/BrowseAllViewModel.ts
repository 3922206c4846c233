import { computed, makeObservable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';

/** The markets that are offered, in this order. */
const ORDER: readonly MobileSymbolCategory[] = [
  MobileSymbolCategory.Forex,
  MobileSymbolCategory.Commodities,
  MobileSymbolCategory.Indices,
  MobileSymbolCategory.Crypto,
  MobileSymbolCategory.Shares,
  MobileSymbolCategory.ETFs,
  MobileSymbolCategory.Bonds,
  MobileSymbolCategory.Forwards,
];

export type BrowseAllItem = { type: MobileSymbolCategory; name: string; onPress: () => void };

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToCategorySymbolsListScreen'>;
  readonly symbolTreeStore: { readonly isLoading: boolean };
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'appTree' | 'getCategoryDisplayName'>;
};

/** The markets of the account, each of which leads to the list of its instruments. */
export class BrowseAllViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    makeObservable(this, { categories: computed });
  }

  /** Of the tree as it came: to sort its instruments would hold up the first prices. */
  get categories(): BrowseAllItem[] {
    const { appTree, getCategoryDisplayName } = this.stores.mobileSymbolTreeStore;
    return ORDER.filter((type) => appTree.has(type)).map((type) => ({
      type,
      name: getCategoryDisplayName(type),
      onPress: () => this.onPressCategory(type),
    }));
  }

  /** There are markets, or there may be some in a moment. */
  get isVisible(): boolean {
    return this.categories.length > 0 || this.stores.symbolTreeStore.isLoading;
  }

  private onPressCategory(categoryType: MobileSymbolCategory): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: categoryType,
      is_ai_powered: false,
      screenId: 'Discover',
      location: 'Discover',
    });
    this.stores.appNavigationStore.navigateToCategorySymbolsListScreen({
      source: { kind: 'browseAll', categoryType },
    });
  }
}
