/*
 * Combines the tabs that a feature flag allows with the one that the user has picked. Both results
 * are computed, so a new choice or a change of the tabs carries through to the selected filter.
 */
import { actionBound, compareShallow, computed, makeObservable, observable } from 'mobx';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { getAvailableWhatsMovingFilters, type WhatsMovingFilter } from '../logic/whatsMovingFilters';

type Dependencies = { readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'> };

/** Which movements the section shows. */
export class WhatsMovingFiltersStore {
  private readonly stores: Dependencies;
  /**
   * Kept even while its tab is not offered, so the choice holds again once the tab returns.
   */
  private chosenFilter: WhatsMovingFilter | undefined = undefined;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The tabs are compared by their members, so a new array with the same tabs does not wake
    // observers.
    makeObservable<this, 'chosenFilter'>(this, {
      chosenFilter: observable,
      availableTabs: computed({ equals: compareShallow }),
      selectedFilter: computed,
      onSelectFilter: actionBound,
    });
  }

  get availableTabs(): WhatsMovingFilter[] {
    const { payload } = this.stores.featureFlagsStore.get('DISCOVER_SCREEN_TOP_RISERS_FALLERS_2026_08');
    return getAvailableWhatsMovingFilters({ hasRisersAndFallers: payload });
  }

  /** The first one, unless the user has chosen another that is still offered. */
  get selectedFilter(): WhatsMovingFilter {
    const { availableTabs, chosenFilter } = this;
    return availableTabs.find((filter) => filter === chosenFilter) ?? availableTabs[0] ?? 'movers';
  }

  onSelectFilter(filter: WhatsMovingFilter): void {
    this.chosenFilter = filter;
  }
}
