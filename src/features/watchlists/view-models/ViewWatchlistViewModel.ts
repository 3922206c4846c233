/*
 * Decides which watchlist a tab shows and what stands there when it has no instruments. The
 * provider supplies the row of lists, `selectedCategory` chooses one by `requestedId`, `pickedId`
 * or its place at the front, and `content`, `symbolsBySelectedCategory` and the analytics names
 * follow from that choice. `selectedRequest` leads from the chosen list back to the request that
 * loads it, for reloads and for loading and error checks. Creating and managing lists go through
 * `passGate` before they navigate.
 */
import {
  actionBound,
  computed,
  computedStruct,
  makeObservable,
  observable,
  reaction,
  runInAction,
} from 'mobx';
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import type { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { InitializerStore } from '#/state/InitializerStore';
import { reportFailedLoad } from '../logic/reportFailedLoad';
import {
  FOR_YOU_ID,
  isAiWatchlistId,
  parseConnectorWatchlistNumericId,
  TRENDING_ID,
  type WatchlistType,
} from '../logic/Watchlist';
import { sortPublicWatchlistSymbols } from '../logic/watchlistSymbols';
import type { WatchlistStore } from '../stores/WatchlistStore';
import { type TrendingFiltersDependencies, TrendingFiltersViewModel } from './TrendingFiltersViewModel';
import type { WatchlistCategoriesProvider } from './WatchlistCategoriesProvider';

/**
 * The trending filters need only a part of the watchlist store. The intersection widens that to
 * the whole store, so the same object can be handed to `TrendingFiltersViewModel`.
 */
type Dependencies = Parameters<typeof isSignedOut>[0] &
  TrendingFiltersDependencies & {
    readonly watchlistStore: WatchlistStore;
    readonly relevantSymbolsStore: { readonly relevantSymbols: string[] };
    readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
    readonly activeTradingAccountStore: { readonly activeAccount: object | undefined };
    readonly tradingAccountsStore: { readonly isLoading: boolean };
    readonly tradingAccountNavigationViewModel: Pick<TradingAccountNavigationViewModel, 'onNavigate'>;
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      | 'navigateToCreateWatchlist'
      | 'navigateToLogin'
      | 'navigateToManageWatchlistsScreen'
      | 'navigateToSymbolSearchMainStack'
    >;
  };

/** The instruments below the chips. */
export type ScreenSymbolCategory = {
  /** Another one begins at the top. */
  key: string;
  symbols: readonly string[];
  /** So many placeholders stand for them while they load. */
  skeletonCount?: number;
};

/** What the tab shows: the instruments, or what there is to say in their place. */
export type WatchlistContent =
  'loading' | 'error' | 'noWatchlists' | 'emptyOwn' | 'emptyOther' | 'maintenance' | 'symbols';

type Kind = 'ai' | 'public' | 'own';

const SKELETONS = 10;

const LOCATIONS: Readonly<Record<Kind, string>> = {
  ai: 'Watchlist - AI Watchlists',
  public: 'Watchlist - Public Watchlists',
  own: 'Watchlist - My Watchlists',
};

const TAB_NAMES: Readonly<Record<Kind, string>> = {
  ai: 'AI Watchlists',
  public: 'Public watchlists',
  own: 'My watchlists',
};

/**
 * The AI check comes first, so `common` does not matter for those lists. A missing list has no
 * `common` either and falls through to 'own' once the AI check has turned it down.
 */
const getKind = (watchlist: WatchlistType | undefined): Kind => {
  if (isAiWatchlistId(watchlist?.id)) return 'ai';
  return watchlist?.common ? 'public' : 'own';
};

/** The Watchlist tab: which list is selected, and what can be said and done about it. */
export class ViewWatchlistViewModel {
  /** From a pull until all lists have been read again. */
  isRefreshing = false;
  readonly trendingFilters: TrendingFiltersViewModel;

  /**
   * Kept apart from `requestedId`, so that a request for a list that has not come yet leaves the
   * user's own pick in force.
   */
  private pickedId: string | undefined = undefined;
  /** What another screen has asked for. It may be a list that is still to come. */
  private requestedId: string | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly provider: WatchlistCategoriesProvider;

  constructor(
    stores: Dependencies,
    { watchlistCategoriesProvider }: { watchlistCategoriesProvider: WatchlistCategoriesProvider },
  ) {
    this.stores = stores;
    this.provider = watchlistCategoriesProvider;
    this.trendingFilters = new TrendingFiltersViewModel(stores);
    // The type argument names the two private fields, which TypeScript would otherwise not accept
    // as keys. The chips and the selected list are compared by content, so a reload that builds
    // equal objects anew does not notify their observers.
    makeObservable<this, 'pickedId' | 'requestedId'>(this, {
      isRefreshing: observable,
      pickedId: observable,
      requestedId: observable,
      categoryChips: computedStruct,
      selectedCategory: computedStruct,
      content: computed,
      symbolsBySelectedCategory: computed,
      onSelectCategory: actionBound,
      preselectCategory: actionBound,
      onRefresh: actionBound,
    });
  }

  /**
   * `fireImmediately` also reports a failure from before this was started. After that the effect
   * runs only when the boolean changes, so further failed attempts that leave it true are not
   * reported again.
   */
  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () => this.areOwnMissing,
        (areMissing) => {
          const { errors } = this.stores.localeStore.strings.watchlistsScreen;
          if (areMissing) reportFailedLoad(this.stores, errors.myWatchlist);
        },
        { name: '[ViewWatchlistViewModel] tell of missing lists', fireImmediately: true },
      ),
    { name: 'ViewWatchlistViewModel' },
  );

  // The lists

  get allWatchlists(): WatchlistType[] {
    return this.provider.allWatchlists;
  }

  get categoryChips(): { id: string; name: string }[] {
    const { forYouWatchlist, trendingWatchlist } = this.stores.localeStore.strings.watchlistsScreen;
    // The two AI lists take their names from the translations, whatever name the list carries. The
    // others keep their own.
    const titles = new Map([
      [FOR_YOU_ID, forYouWatchlist.title],
      [TRENDING_ID, trendingWatchlist.title],
    ]);
    return this.allWatchlists.map(({ id, name }) => ({ id, name: titles.get(id) ?? name }));
  }

  /** The first list stands in for one that is not there. */
  get selectedCategory(): WatchlistType | undefined {
    // A requested list wins over a picked one as soon as it exists. With '7' picked and '12'
    // requested but not loaded, '7' is shown, and the selection moves to '12' when that arrives.
    const find = (wanted: string | undefined) => this.allWatchlists.find(({ id }) => id === wanted);
    const selected = find(this.requestedId) ?? find(this.pickedId);
    // Logged only after loading has ended, because until then a picked list may simply not be
    // there yet.
    if (!selected && this.pickedId && !this.provider.isLoading)
      logger.warn('[ViewWatchlistViewModel] selected category not found: ', this.pickedId);
    return selected ?? this.allWatchlists[0];
  }

  get isTrending(): boolean {
    return this.selectedCategory?.id === TRENDING_ID;
  }

  get isAIWatchlist(): boolean {
    return getKind(this.selectedCategory) === 'ai';
  }

  get symbolsBySelectedCategory(): ScreenSymbolCategory | undefined {
    const { selectedCategory } = this;
    if (!selectedCategory) return undefined;
    const { featureFlagsStore, relevantSymbolsStore, watchlistStore } = this.stores;
    const { id, symbols } = selectedCategory;
    // While new filters load, `value` still holds the old ones. The key therefore changes together
    // with the instruments and not already at the tap. Before a first result the key is the list's
    // id.
    const filters = this.isTrending && watchlistStore.getTrendingWatchlistRequest.value?.filters;
    return {
      key: filters ? JSON.stringify(filters) : id,
      symbols:
        getKind(selectedCategory) === 'public'
          ? sortPublicWatchlistSymbols({
              symbols,
              relevantSymbols: relevantSymbolsStore.relevantSymbols,
              shouldSortByVolume: !!featureFlagsStore.get('SORT_SYMBOLS_BY_VOLUME_2025_01').payload,
            })
          : watchlistStore.watchlistOrderStore.getOrderedSymbolsForWatchlist(id, symbols),
      skeletonCount: this.content === 'loading' ? SKELETONS : undefined,
    };
  }

  /** What is known stays on screen, whatever becomes of a reload. */
  get content(): WatchlistContent {
    const { allWatchlists, provider, selectedCategory } = this;
    // `every` is true for an empty row. A single own list makes this false even without symbols,
    // so a failed public request does not put an error in place of an own list that is empty.
    const hasNothing = allWatchlists.every((list) => getKind(list) !== 'own' && list.symbols.length === 0);
    // Checked before the missing selection, because a failed load with an empty row would
    // otherwise read as 'noWatchlists'.
    if (hasNothing && provider.error !== undefined) return 'error';
    if (!selectedCategory) return provider.isAnyWatchlistLoading ? 'loading' : 'noWatchlists';
    // Instruments that are there end the matter before any loading check, which is why a reload
    // does not bring the placeholders back.
    if (selectedCategory.symbols.length > 0) return 'symbols';
    const kind = getKind(selectedCategory);
    // A reload of an own list that is known to be empty is no reason to hide that.
    if (provider.isLoading || (kind !== 'own' && this.selectedRequest.isLoading)) return 'loading';
    if (kind === 'own') return 'emptyOwn';
    const isMaintained = this.isTrending && provider.isTrendingWatchlistUnderMaintenance;
    return isMaintained ? 'maintenance' : 'emptyOther';
  }

  // What the user does

  onSelectCategory(category: WatchlistType): void {
    // Taken before `pickedId` changes: the event's `selected_name` is the list being left, and
    // `link_text` the one that was tapped.
    const { selectedCategory } = this;
    const wasAi = getKind(selectedCategory) === 'ai';
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: 'Watchlist',
      location: wasAi ? LOCATIONS.ai : LOCATIONS[category.common ? 'public' : 'own'],
      selected_name: selectedCategory?.name ?? 'All',
      type: 'Click',
      link_text: category.name,
      is_ai_powered: wasAi,
    });
    this.pickedId = category.id;
    // Without this an earlier request would still win over the tap in `selectedCategory`.
    this.requestedId = undefined;
  }

  preselectCategory(id: string): void {
    this.requestedId = id;
  }

  /**
   * The action covers the code up to the await, so the reset needs one of its own. The provider
   * waits for its requests to settle and does not reject when one fails, so the flag is cleared
   * after failures too.
   */
  async onRefresh(): Promise<void> {
    this.isRefreshing = true;
    await this.provider.onRefresh();
    runInAction(() => {
      this.isRefreshing = false;
    });
    // Old instruments still on screen would hide that their reload has failed, so it is said here.
    if (this.content === 'symbols' && this.selectedRequest.error !== undefined) reportFailedLoad(this.stores);
  }

  /** For a list that has come without instruments. */
  readonly refreshEmptyPublicAIWatchlist = (): void => {
    this.selectedRequest.fetch(undefined, { isRefresh: true }).catch(() => {});
  };

  readonly addWatchlist = (): void => {
    this.trackButton('Create a new watchlist', 'Watchlist');
    this.passGate(() => this.stores.appNavigationStore.navigateToCreateWatchlist());
  };

  readonly navigateToManageWatchlist = (): void => {
    this.trackButton('Manage Watchlists', LOCATIONS.own);
    this.passGate(this.stores.appNavigationStore.navigateToManageWatchlistsScreen);
  };

  readonly onPressAddSymbols = (): void => {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Add symbols',
      location: 'User Watchlists - Details',
    });
    // If no number can be read from the id, the press is tracked but no search opens.
    const watchlistId = parseConnectorWatchlistNumericId(this.selectedCategory?.id ?? '');
    if (watchlistId === undefined) return;
    this.stores.appNavigationStore.navigateToSymbolSearchMainStack({ screen: 'Watchlist', watchlistId });
  };

  // For analytics, which speak English

  get selectedWatchlistLocation(): string {
    return LOCATIONS[getKind(this.selectedCategory)];
  }

  get analyticsTabName(): string {
    const { selectedCategory } = this;
    // Uses the list's own name and not the translated title of its chip.
    return `${TAB_NAMES[getKind(selectedCategory)]}: ${selectedCategory?.name ?? 'All'}`;
  }

  /** Nothing else on screen would say so. */
  private get areOwnMissing(): boolean {
    const { stickyError, value } = this.stores.watchlistStore.getPrivateWatchlistsRequest;
    // Three conditions together: the own lists have failed, no earlier value stands in for them,
    // and the tab does not already show the error.
    return stickyError !== undefined && value === undefined && this.content !== 'error';
  }

  private get selectedRequest() {
    const { watchlistStore } = this.stores;
    const { selectedCategory } = this;
    // The AI lists have a request each, while public and own lists are loaded as groups. With
    // nothing selected it is the request for the own lists.
    if (selectedCategory?.id === TRENDING_ID) return watchlistStore.getTrendingWatchlistRequest;
    if (selectedCategory?.id === FOR_YOU_ID) return watchlistStore.getForYouWatchlistRequest;
    return selectedCategory?.common
      ? watchlistStore.getPublicWatchlistsRequest
      : watchlistStore.getPrivateWatchlistsRequest;
  }

  private trackButton(text: string, location: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: 'Watchlist',
      type: 'Click',
      link_text: text,
      location,
      is_ai_powered: false,
    });
  }

  /** Lists of one's own need a trading account. */
  private passGate(pendingActionCallback: () => void): void {
    // There are three ways out. Someone signed out goes to the login and the callback is not kept
    // here. While the accounts load with none active, the press does nothing. Otherwise the
    // account navigation receives the callback and decides when to run it.
    const { activeTradingAccountStore, appNavigationStore, localeStore, tradingAccountsStore } = this.stores;
    if (isSignedOut(this.stores)) {
      appNavigationStore.navigateToLogin({ title: localeStore.strings.loginModal.title.createWatchlist });
      return;
    }
    // Nobody knows yet whether there is one. A later reload of the accounts holds nothing up.
    if (tradingAccountsStore.isLoading && !activeTradingAccountStore.activeAccount) return;
    this.stores.tradingAccountNavigationViewModel.onNavigate({
      pendingActionType: 'createWatchlist',
      pendingActionCallback,
    });
  }
}
