/*
 * Offers the symbols of one market category, whole or narrowed to a subgroup, together with the
 * chips for narrowing. The category is looked up in the symbol tree; its names pass through a step
 * that keeps the order already shown, and the subgroups are then built from those names. The
 * user's choice is stored as made and checked against the current subgroups whenever it is read,
 * so list and chips agree even when the tree or the feature flag changes.
 */
import { computed, makeObservable, observable, runInAction } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type {
  MobileSymbolTreeCategory,
  MobileSymbolTreeStore,
} from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { type BrowseAllSubgroup, getBrowseAllSubgroups } from '../../logic/getBrowseAllSubgroups';
import { getSubgroupTitle } from '../../logic/getSubgroupTitle';
import type { CategorySymbols } from './CategorySymbols';

export type BrowseAllDependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
  readonly marketDataGateViewModel: { readonly error: string | undefined };
  readonly marketsStore: {
    readonly request: { readonly isRefreshing: boolean };
    readonly onRefresh: () => void;
  };
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'mobileSymbolTree'>;
  readonly symbolTreeStore: {
    readonly request: { readonly isSuccess: boolean | null; readonly stickyError: unknown };
  };
};

/**
 * getScreenId is a function, so the screen's name is read when a click is tracked and not when the
 * model is built.
 */
type Parameters = { categoryType: MobileSymbolCategory; getScreenId: () => string };

const ALL_SUBGROUP_ID = 'All';
/** What can be traded at any hour comes before the others. */
const FIRST_SUBGROUP = '24h Trading';

/** A market category of the account, or one of the groups within it. */
export class BrowseAllSubgroupFiltersViewModel implements CategorySymbols {
  private readonly stores: BrowseAllDependencies;
  private readonly parameters: Parameters;
  /**
   * The choice as made, which may name a subgroup that is not there now; selectedFilter gives the
   * one in force.
   */
  private chosenSubgroup = ALL_SUBGROUP_ID;
  /**
   * Deliberately left out of makeObservable: allSymbols writes it while being computed, and a
   * computed value must not change observable state.
   */
  private shownOrder: readonly string[] = [];

  constructor(stores: BrowseAllDependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    makeObservable<this, 'chosenSubgroup' | 'allSymbols' | 'subgroups'>(this, {
      chosenSubgroup: observable,
      allSymbols: computed,
      subgroups: computed,
    });
  }

  get symbols(): readonly string[] {
    const subgroup = this.subgroups.find(({ key }) => key === this.selectedFilter);
    // With 'All' chosen no subgroup matches, and the whole category is shown.
    return subgroup?.symbols ?? this.allSymbols;
  }

  get isLoading(): boolean {
    const { marketsStore, symbolTreeStore } = this.stores;
    const { isSuccess, stickyError } = symbolTreeStore.request;
    // A refresh counts as loading even after a success. Without one, loading lasts until the tree
    // request has succeeded or left an error; an isSuccess of null means it has not succeeded yet.
    return marketsStore.request.isRefreshing || (!isSuccess && stickyError === undefined);
  }

  get isError(): boolean {
    return !this.isLoading && this.stores.marketDataGateViewModel.error !== undefined;
  }

  get filterItems(): { id: string; name: string }[] {
    const { locale, strings } = this.stores.localeStore;
    const { filtersTitle, tabTitle } = strings.marketsScreen.marketsTabScreen;
    // Without subgroups there are no chips, not even 'All', which would have nothing to choose
    // from.
    if (this.subgroups.length === 0) return [];
    const items = this.subgroups.map(({ key }) => ({ id: key, name: getSubgroupTitle(key, filtersTitle) }));
    const { compare } = new Intl.Collator(locale);
    // The first term decides by id, so it does not depend on the translated title. With a = 'US'
    // and b = '24h Trading' it is 1 - 0 = 1, which puts b first; for 'EU' and 'US' it is 0, and
    // the names decide in the order of the locale.
    items.sort(
      (a, b) => Number(b.id === FIRST_SUBGROUP) - Number(a.id === FIRST_SUBGROUP) || compare(a.name, b.name),
    );
    return [{ id: ALL_SUBGROUP_ID, name: tabTitle.All }, ...items];
  }

  /** A choice that is not on offer is kept, and holds again when its group comes back. */
  get selectedFilter(): string {
    return this.subgroups.find(({ key }) => key === this.chosenSubgroup)?.key ?? ALL_SUBGROUP_ID;
  }

  readonly onRetry = (): void => this.stores.marketsStore.onRefresh();

  readonly onSelectFilter = (id: string): void => {
    if (id === this.selectedFilter) return;
    runInAction(() => {
      this.chosenSubgroup = id;
    });
    const screenId = this.parameters.getScreenId();
    this.stores.analyticsStore.track('Filter Clicked', {
      filter_name: 'subgroup',
      filter_value: id,
      location: screenId,
      screen_id: screenId,
      type: 'Click',
    });
  };

  /**
   * Undefined while the tree has no category of this type; the list is then empty and there are no
   * subcategories.
   */
  private get category(): MobileSymbolTreeCategory | undefined {
    const { mobileSymbolTree } = this.stores.mobileSymbolTreeStore;
    return mobileSymbolTree.find(({ type }) => type === this.parameters.categoryType);
  }

  /** Each stays where it was first shown: a ranking that comes later would move it from under the finger. */
  private get allSymbols(): readonly string[] {
    const names = new Set(this.category?.symbols);
    // delete returns true for a name that is still there and takes it out of the set, so what
    // remains is new. With SAP, AAPL, ING shown and NEW, AAPL, SAP, ING arriving, `known` is SAP,
    // AAPL, ING and NEW follows. A name that leaves the list and returns later joins at the end.
    const known = this.shownOrder.filter((name) => names.delete(name));
    this.shownOrder = [...known, ...names];
    return this.shownOrder;
  }

  private get subgroups(): BrowseAllSubgroup[] {
    const { payload } = this.stores.featureFlagsStore.get('DISCOVER_SCREEN_SUBGROUP_CHIP_FILTERS_2026_09');
    // Built from the ordered names, so a subgroup keeps the same relative order as the whole list.
    const symbols = [...this.allSymbols];
    return payload ? getBrowseAllSubgroups({ symbols, subcategories: this.category?.subcategories }) : [];
  }
}
