/*
 * Offers the categories of the symbol tree, led by a built-in All, and the instruments of the
 * selected one, cut to the room that the screen has. A press stores only the category's type, and
 * the computed getters look it up in the current tree, so the selection follows changes to the
 * tree. Presses are also reported to analytics, and the request for the full list leads to another
 * screen.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { MobileSymbolCategory } from '../logic/MobileSymbolCategory';
import type { MobileSymbolTreeCategory, MobileSymbolTreeStore } from '../stores/MobileSymbolTreeStore';

export type MarketDataViewModelDependencies = {
  mobileSymbolTreeStore: Pick<
    MobileSymbolTreeStore,
    'mobileSymbolTree' | 'allSortedSymbols' | 'getCategoryDisplayName'
  >;
  symbolTreeStore: { categories: readonly unknown[]; isLoading: boolean };
  analyticsStore: Pick<AnalyticsStore, 'track'>;
  appNavigationStore: Pick<AppNavigationStore, 'navigateToCategorySymbolsListScreen'>;
};

type Parameters = {
  /** How many instruments of a category are shown; absent for all of them. */
  symbolsCount?: number;
  categoriesToOmit?: readonly MobileSymbolCategory[];
  /**
   * Its result is spread last into the event, so it can replace the standard properties.
   */
  enrichAnalyticsData: (type: MobileSymbolCategory) => Record<string, string>;
};

/**
 * showMore tells that symbolsCount has cut instruments off.
 */
export type ScreenCategory = Omit<MobileSymbolTreeCategory, 'subcategories'> & { showMore: boolean };

const FOR_YOU_SYMBOLS_COUNT = 10;

/**
 * With a count of 5, six instruments become five with showMore set, and exactly five stay as they
 * are without it.
 */
const categoryToScreen = (
  { type, name, symbols, skeletonCount }: MobileSymbolTreeCategory,
  symbolsCount: number | undefined,
): ScreenCategory => {
  const whole = { type, name, symbols, skeletonCount, showMore: false };
  // Must come before the general limit: this category has its own fixed length and never offers
  // more.
  if (type === MobileSymbolCategory.ForYou)
    return { ...whole, symbols: symbols.slice(0, FOR_YOU_SYMBOLS_COUNT) };
  if (type === MobileSymbolCategory.All || symbolsCount === undefined) return whole;
  return { ...whole, symbols: symbols.slice(0, symbolsCount), showMore: symbols.length > symbolsCount };
};

/** A row of category chips over the instruments of the chosen one. */
export class MarketDataViewModel {
  /**
   * Holds what the user pressed, which may differ from what is shown; undefined until the first
   * press.
   */
  userSelectedCategoryType: MobileSymbolCategory | undefined = undefined;

  private readonly dependencies: MarketDataViewModelDependencies;
  private readonly parameters: Parameters;

  constructor(dependencies: MarketDataViewModelDependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    makeObservable(this, {
      userSelectedCategoryType: observable,
      categories: computed,
      selectedCategoryItem: computed,
      selectedCategory: computed,
      selectedCategoryIndex: computed,
      isLoadingCategories: computed,
      onPressCategory: actionBound,
    });
  }

  /**
   * Omitted types are filtered out of the tree. All isn't taken from there but put in front, with
   * all sorted instruments, so it exists even while the tree is empty.
   */
  get categories(): MobileSymbolTreeCategory[] {
    const tree = this.dependencies.mobileSymbolTreeStore;
    const { categoriesToOmit = [] } = this.parameters;
    const categories = tree.mobileSymbolTree.filter(({ type }) => !categoriesToOmit.includes(type));
    const type = MobileSymbolCategory.All;
    if (categoriesToOmit.includes(type)) return categories;
    return [{ type, name: tree.getCategoryDisplayName(type), symbols: tree.allSortedSymbols }, ...categories];
  }

  /** A choice that is not on offer is kept, and holds again when its category comes back. */
  get selectedCategoryItem(): MobileSymbolTreeCategory | undefined {
    const { categories, userSelectedCategoryType } = this;
    // No press yet is the normal start, so the first category is used without a warning.
    if (userSelectedCategoryType === undefined) return categories[0];
    const chosen = categories.find(({ type }) => type === userSelectedCategoryType);
    if (!chosen)
      logger.warn(`[MarketDataViewModel] selected category not found: ${userSelectedCategoryType}`);
    return chosen ?? categories[0];
  }

  get selectedCategory(): ScreenCategory | undefined {
    const category = this.selectedCategoryItem;
    return category && categoryToScreen(category, this.parameters.symbolsCount);
  }

  /**
   * Looks up the category actually shown, not the stored choice, so the index matches it after a
   * fallback. Without categories it is -1.
   */
  get selectedCategoryIndex(): number {
    const selectedType = this.selectedCategoryItem?.type;
    return this.categories.findIndex(({ type }) => type === selectedType);
  }

  /**
   * Reloading doesn't count while earlier categories are still there to show.
   */
  get isLoadingCategories(): boolean {
    const { symbolTreeStore } = this.dependencies;
    return symbolTreeStore.categories.length === 0 && symbolTreeStore.isLoading;
  }

  onPressCategory(categoryType: MobileSymbolCategory): void {
    this.userSelectedCategoryType = categoryType;
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: categoryType,
      is_ai_powered: false,
      ...this.parameters.enrichAnalyticsData(categoryType),
    });
  }

  /**
   * An arrow function keeps its `this` when passed as a handler. It changes no observable state of
   * this model, so it isn't listed as an action.
   */
  readonly onViewMorePress = ({ type }: { type: MobileSymbolCategory }): void => {
    const { analyticsStore, appNavigationStore } = this.dependencies;
    appNavigationStore.navigateToCategorySymbolsListScreen({
      source: { kind: 'browseAll', categoryType: type },
    });
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: `View all ${type}`,
      location: 'Discover',
    });
  };
}
