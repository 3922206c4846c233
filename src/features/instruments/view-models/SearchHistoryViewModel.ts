/*
 * Exposes the stored search history to a view and reports taps on its controls to analytics. The
 * symbols are read straight from the history store and not copied here, so a change in the store
 * reaches both computed getters. Adding and clearing go back to the same store, and the press
 * handlers send their clicks through one private method that builds the event.
 */
import { computed, makeObservable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { SearchHistoryStore } from '../stores/SearchHistoryStore';

export type SearchHistoryViewModelDependencies = {
  searchHistoryStore: Pick<SearchHistoryStore, 'symbols' | 'addSymbol' | 'clearHistory'>;
  analyticsStore: Pick<AnalyticsStore, 'track'>;
};

/** The history block of the search screen. */
export class SearchHistoryViewModel {
  private readonly dependencies: SearchHistoryViewModelDependencies;
  private readonly screen: string;

  constructor(dependencies: SearchHistoryViewModelDependencies, { screen }: { screen: string }) {
    this.dependencies = dependencies;
    this.screen = screen;
    makeObservable(this, { historySymbols: computed, isShowHistory: computed });
  }

  get historySymbols(): string[] {
    return this.dependencies.searchHistoryStore.symbols;
  }

  get isShowHistory(): boolean {
    return this.historySymbols.length > 0;
  }

  readonly tryAddSymbol = (symbolName: string): Promise<void> =>
    this.dependencies.searchHistoryStore.addSymbol(symbolName);

  readonly onPressClearHistory = (): void => {
    this.dependencies.searchHistoryStore.clearHistory();
    this.trackClick('Clear search history');
  };

  /** `isExpanded` is the state after the tap. */
  readonly onPressSeeMore = (isExpanded: boolean): void =>
    this.trackClick(isExpanded ? 'Expand' : 'Collapse');

  /**
   * With `screen` 'Home' the event carries 'Home - Search - History' as its `screen_id`, while
   * `location` stays the same whichever screen opened the search.
   */
  private trackClick(linkText: string): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      location: 'Search - History',
      screen_id: `${this.screen} - Search - History`,
      link_text: linkText,
    });
  }
}
