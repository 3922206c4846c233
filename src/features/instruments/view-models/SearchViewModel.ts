/*
 * Turns a typed query and a chosen category into the ordered symbols of the instrument search, and
 * carries out taps on rows, history chips and watchlist toggles. The selected category lives in
 * the market data view model; its symbols are lower-cased and ranked against the query, or passed
 * on as they are when the query is empty. Watchlist changes reach `toggleInWatchlist` through a
 * navigation callback, and a set of loading symbols blocks a second change of the same one.
 * Toggled symbols are held back and enter the history when the search is left.
 */
import { actionBound, autorun, computed, makeObservable, observable } from 'mobx';
import type { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { isOffline } from '#/network/status/isOffline';
import { InitializerStore } from '#/state/InitializerStore';
import { ValueStore } from '#/state/ValueStore';
import { MobileSymbolCategory } from '../logic/MobileSymbolCategory';
import { type LowerCasedSymbol, rankSymbolsBySearchRelevance } from '../logic/rankSymbolsBySearchRelevance';
import type { MarketDataStore } from '../stores/MarketDataStore';
import type { MobileSymbolTreeCategory, MobileSymbolTreeStore } from '../stores/MobileSymbolTreeStore';
import type { SymbolListStore } from '../stores/SymbolListStore';
import { MarketDataViewModel, type MarketDataViewModelDependencies } from './MarketDataViewModel';
import { SearchHistoryViewModel, type SearchHistoryViewModelDependencies } from './SearchHistoryViewModel';
import { type ToggleInWatchlistDependencies, toggleInWatchlist } from './toggleInWatchlist';

type Dependencies = MarketDataViewModelDependencies &
  SearchHistoryViewModelDependencies &
  ToggleInWatchlistDependencies & {
    symbolListStore: Pick<SymbolListStore, 'get' | 'symbolsRecord'>;
    mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'findCategoryBySymbol'>;
    marketDataStore: MarketDataStore;
    featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
    networkInfoStore: { isNetworkReachable: boolean | undefined };
    localeStore: Pick<LocaleStore, 'strings'>;
    appNavigationStore: Pick<
      AppNavigationStore,
      'navigateBack' | 'navigateToAddToWatchlist' | 'navigateToInstrumentScreen'
    >;
    tradingAccountNavigationViewModel: Pick<TradingAccountNavigationViewModel, 'onNavigate'>;
  };

export type SearchParameters = {
  /** The screen that opened the search. */
  screen: string;
  /** The watchlist from which it was opened. */
  watchlistId?: number;
  /** False above the tab bar. */
  isWithinMainStackTab?: boolean;
};

/** The first rows come before it, and nobody types as soon. */
const PREPARE_DELAY_MS = 200;

export type SearchCategory = MobileSymbolTreeCategory & { onPress: () => void };

/** The instrument search: a query within a category, the history, and what a tap on either does. */
export class SearchViewModel {
  readonly searchInputValueStore = new ValueStore<string>('');
  readonly orderedCategories: readonly MobileSymbolCategory[] = [
    MobileSymbolCategory.All,
    MobileSymbolCategory.Forex,
    MobileSymbolCategory.Commodities,
    MobileSymbolCategory.Indices,
    MobileSymbolCategory.Crypto,
    MobileSymbolCategory.Shares,
    MobileSymbolCategory.ETFs,
    MobileSymbolCategory.Bonds,
    MobileSymbolCategory.CurrencyIndices,
    MobileSymbolCategory.Forwards,
  ];
  readonly searchMarketDataViewModel: MarketDataViewModel;
  readonly historyViewModel: SearchHistoryViewModel;

  private _isListScrolling = false;
  /** Those whose change of a watchlist is on its way. */
  private readonly loadingSymbols = observable.set<string>();
  /**
   * A plain set, as no getter reads it. It holds a symbol once, however often that one is toggled,
   * until `rememberToggledSymbols` empties it.
   */
  private readonly toggledSymbols = new Set<string>();
  private readonly dependencies: Dependencies;
  private readonly parameters: SearchParameters;

  constructor(dependencies: Dependencies, parameters: SearchParameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    this.searchMarketDataViewModel = new MarketDataViewModel(dependencies, {
      categoriesToOmit: [MobileSymbolCategory.Watchlist, MobileSymbolCategory.ForYou],
      // Evaluated when it is called, not here. For `screen` 'Home' both fields come out as 'Home -
      // Search'.
      enrichAnalyticsData: () => ({ screenId: this.screenId, location: this.getSegmentLocation() }),
    });
    this.historyViewModel = new SearchHistoryViewModel(dependencies, parameters);
    // Private members have to be named in the type argument, or TypeScript rejects their keys.
    // `loadingSymbols` is absent because `observable.set` makes it observable already. The
    // `actionBound` methods can be handed to a view as callbacks without losing `this`.
    makeObservable<this, '_isListScrolling' | 'categorySymbols' | 'query'>(this, {
      _isListScrolling: observable,
      categorySymbols: computed,
      query: computed,
      marketCategories: computed,
      lowerCasedSymbols: computed,
      symbols: computed,
      isConnected: computed,
      onSymbolPress: actionBound,
      onPressSearchSymbol: actionBound,
      onScrollBeginDrag: actionBound,
      onMomentumScrollEnd: actionBound,
      setSymbolLoading: actionBound,
    });
  }

  /**
   * Both entries of the array are functions for the end of the search: `autorun` returns its
   * disposer, and `rememberToggledSymbols` writes the symbols held back. The array is built inside
   * a function because `rememberToggledSymbols` is a field initialised further down and is still
   * undefined at this point. Once it has run, the autorun also observes `lowerCasedSymbols`, so
   * MobX keeps that list between keystrokes instead of mapping the category again.
   */
  readonly initializer = new InitializerStore(
    () => [
      // The first search of a list takes its texts apart, so one is made before anybody types.
      autorun(() => rankSymbolsBySearchRelevance(this.lowerCasedSymbols, 'a'), {
        name: '[SearchViewModel] be ready for the first key',
        delay: PREPARE_DELAY_MS,
      }),
      this.rememberToggledSymbols,
    ],
    { name: 'SearchViewModel' },
  );

  /**
   * The order comes from `orderedCategories`, not from the market data: [Shares, Forex] comes out
   * as [Forex, Shares]. A type without a category adds nothing, and a category whose type is not
   * in that list is dropped.
   */
  get marketCategories(): SearchCategory[] {
    const { categories } = this.searchMarketDataViewModel;
    return this.orderedCategories
      .flatMap((type) => categories.filter((category) => category.type === type))
      .map((category) => ({ ...category, onPress: () => this.onPressCategory(category) }));
  }

  get lowerCasedSymbols(): LowerCasedSymbol[] {
    // Not `get`, which would keep a computed value for each of thousands of names.
    const { symbolsRecord } = this.dependencies.symbolListStore;
    // A symbol missing from the record still gets an entry, with undefined description and
    // aliases, which leaves its name to be matched.
    return this.categorySymbols.map((symbolName) => ({
      symbolName,
      nameLower: symbolName.toLowerCase(),
      descriptionLower: symbolsRecord[symbolName]?.description?.toLowerCase(),
      aliasesLower: symbolsRecord[symbolName]?.aliases?.toLowerCase(),
    }));
  }

  /**
   * Without a query the category keeps its own order; ranking starts with the first character that
   * is not a space.
   */
  get symbols(): string[] {
    const { query } = this;
    return query ? rankSymbolsBySearchRelevance(this.lowerCasedSymbols, query) : this.categorySymbols;
  }

  /** Without the Watchlist tab, only the list for which the search was opened can be seen. */
  get hasWatchlistToggles(): boolean {
    return (
      this.parameters.watchlistId !== undefined ||
      this.dependencies.featureFlagsStore.get('WATCHLISTS_PHASE_2_2026_02').payload
    );
  }

  readonly isWatchlistLoading = (symbolName: string): boolean => this.loadingSymbols.has(symbolName);

  /** The user's lists that hold the instrument; of a search for one list, only that one. */
  readonly isInWatchlist = (symbolName: string): number[] =>
    this.dependencies.watchlistStore.isInWatchlist(symbolName, this.parameters.watchlistId);

  get isListScrolling(): boolean {
    return this._isListScrolling;
  }

  get localeStrings() {
    return this.dependencies.localeStore.strings.searchScreen;
  }

  get symbolProvider(): MarketDataStore {
    return this.dependencies.marketDataStore;
  }

  get isConnected(): boolean {
    return !isOffline(this.dependencies.networkInfoStore);
  }

  get screenId(): string {
    return `${this.parameters.screen} - Search`;
  }

  readonly getSegmentLocation = (): string => this.screenId;

  /**
   * Any screen other than 'Discover' counts as 'home'.
   */
  readonly getSegmentEntryType = (): 'discover' | 'home' =>
    this.parameters.screen === 'Discover' ? 'discover' : 'home';

  readonly onPressCategory = ({ type }: { type: MobileSymbolCategory }): void =>
    this.searchMarketDataViewModel.onPressCategory(type);

  readonly onGoBack = (): void => {
    this.dependencies.appNavigationStore.navigateBack();
  };

  onSymbolPress(symbolName: string): void {
    const { appNavigationStore, mobileSymbolTreeStore, symbolListStore } = this.dependencies;
    const symbol = symbolListStore.get(symbolName);
    // An unknown symbol stops here, before it can reach the history, analytics or navigation.
    if (!symbol) return;
    // Not awaited, so the instrument screen opens without waiting for the history.
    this.historyViewModel.tryAddSymbol(symbolName);
    this.trackInstrumentClick(symbolName, 'Explore', symbol.type);
    appNavigationStore.navigateToInstrumentScreen(
      this.getSegmentEntryType(),
      this.getSegmentLocation(),
      symbolName,
      mobileSymbolTreeStore.findCategoryBySymbol(symbolName),
      this.parameters.isWithinMainStackTab,
    );
  }

  /** A tap on a chip of the history. */
  onPressSearchSymbol(symbolName: string): void {
    this.historyViewModel.tryAddSymbol(symbolName);
    // Has the same effect as typing the name: 'EURUSD' becomes the query 'eurusd', and `symbols`
    // is ranked anew within the category that is still selected.
    this.searchInputValueStore.setValue(symbolName);
    // The symbol is not looked up here, so 'All' is sent in place of its own type.
    this.trackInstrumentClick(symbolName, 'Search History', 'All');
  }

  /** Changes the list for which the search was opened, or asks for one. */
  readonly toggleWatchlist = (symbolName: string): void => {
    // While a change is on its way a tap does nothing, so it sends no second event either.
    if (this.isWatchlistLoading(symbolName)) return;
    this.toggledSymbols.add(symbolName);
    const { dependencies, parameters } = this;
    const symbol = dependencies.symbolListStore.get(symbolName);
    if (!symbol || !dependencies.mobileSymbolTreeStore.findCategoryBySymbol(symbolName)) return;
    const location = this.getSegmentLocation();
    // Sent before anything changes, so `link_text` is taken from the present state: a symbol that
    // is already in a list is reported as 'Remove from watchlist'.
    dependencies.analyticsStore.track('Instrument Clicked', {
      type: 'Click',
      screen_id: this.screenId,
      link_text: this.isInWatchlist(symbolName).length > 0 ? 'Remove from watchlist' : 'Add to watchlist',
      location,
      selected_name: symbolName,
      instrument_name: symbolName,
      symbol_types: symbol.type,
      journey: `${location} - Instrument screen`,
    });
    const { watchlistId } = parameters;
    // The change itself is not made here. It is handed over as a callback and happens only when
    // that callback is called.
    dependencies.tradingAccountNavigationViewModel.onNavigate({
      symbol: symbol.name,
      pendingActionType: 'addToWatchlist',
      pendingActionCallback: () => {
        // Compared with undefined rather than tested for truth, so a list with the id 0 would
        // still be changed directly.
        if (watchlistId !== undefined) this.onToggleInCurrentWatchlist(symbolName, watchlistId);
        else {
          dependencies.appNavigationStore.navigateToAddToWatchlist({
            symbol: symbol.name,
            symbolType: symbol.type,
            location,
          });
        }
      },
    });
  };

  readonly onToggleInCurrentWatchlist = async (symbolName: string, watchlistId: number): Promise<void> => {
    // Checked again because the callback may run later than the check in `toggleWatchlist`, and
    // another change may have begun in between.
    if (this.isWatchlistLoading(symbolName)) return;
    // Set before the first `await`, so a second call for the same symbol already finds it loading.
    this.setSymbolLoading(symbolName, true);
    await toggleInWatchlist(this.dependencies, { watchlistId, symbolName });
    // Reached after a failed change too, because `toggleInWatchlist` catches the errors of the
    // store itself. If it rejected, the symbol would stay loading and later taps on it would be
    // ignored.
    this.setSymbolLoading(symbolName, false);
  };

  /**
   * An action of its own, because code after an `await` no longer runs inside the action that
   * began it, and MobX expects observable state to be changed in one.
   */
  setSymbolLoading(symbolName: string, isLoading: boolean): void {
    if (isLoading) this.loadingSymbols.add(symbolName);
    else this.loadingSymbols.delete(symbolName);
  }

  onScrollBeginDrag(): void {
    this._isListScrolling = true;
  }

  onMomentumScrollEnd(): void {
    this._isListScrolling = false;
  }

  /** Not before the search is left: a growing history would push the rows away under the finger. */
  private readonly rememberToggledSymbols = (): void => {
    // Symbols are added in the order of their first toggle, without waiting for one another.
    // Clearing the set afterwards keeps a second run from adding them again.
    for (const symbolName of this.toggledSymbols) this.historyViewModel.tryAddSymbol(symbolName);
    this.toggledSymbols.clear();
  };

  private get categorySymbols(): string[] {
    // With no category selected the list is empty, so the rows and the ranking need no case for a
    // missing one.
    return this.searchMarketDataViewModel.selectedCategory?.symbols ?? [];
  }

  private get query(): string {
    // Spaces alone count as no query: '  ' becomes '' and the whole category is shown. ' EurUsd '
    // becomes 'eurusd', in the same case as the texts it is compared with.
    return this.searchInputValueStore.value.trim().toLowerCase();
  }

  private trackInstrumentClick(symbolName: string, location: string, symbolTypes: string): void {
    this.dependencies.analyticsStore.track('Instrument Clicked', {
      type: 'Click',
      screen_id: this.screenId,
      journey: `${this.screenId} - Instrument screen`,
      instrument_name: symbolName,
      location,
      symbol_types: symbolTypes,
      is_ai_powered: false,
    });
  }
}
