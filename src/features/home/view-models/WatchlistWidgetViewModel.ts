/*
 * Gives the home screen a short form of the watchlists. Selection, chips and basic content come
 * from an inner ViewWatchlistViewModel, and this class lays its own error states and a cut to five
 * symbols over them. What the requests and the provider hold decides between content and error,
 * while presses are tracked first and then passed on to navigation or a refresh. The ranked lists
 * are read again after a failure only between a call of retryRankedLists and that of the disposer
 * it returns.
 */
import { computed, makeObservable } from 'mobx';
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import {
  FOR_YOU_ID,
  isAiWatchlistId,
  parseConnectorWatchlistNumericId,
  TRENDING_ID,
  type WatchlistType,
} from '#/features/watchlists/logic/Watchlist';
import {
  type ScreenSymbolCategory,
  ViewWatchlistViewModel,
  type WatchlistContent,
} from '#/features/watchlists/view-models/ViewWatchlistViewModel';
import type { WatchlistCategoriesProvider } from '#/features/watchlists/view-models/WatchlistCategoriesProvider';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { isMaintenanceError } from '#/network/bff/isMaintenanceError';
import type { Disposer } from '#/state/InitializerStore';
import type { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';

/**
 * What the inner view model needs, and on top of it the few members that the widget uses itself.
 */
type Dependencies = ConstructorParameters<typeof ViewWatchlistViewModel>[0] & {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToWatchlistScreen'>;
  /** Whether there are no instruments at all. */
  readonly marketDataGateViewModel: { readonly error: string | undefined };
  readonly marketsStore: { readonly onRefresh: () => void };
};

/**
 * Also the number of skeleton rows, so that the widget keeps its height when five symbols replace
 * them.
 */
const MOST_SYMBOLS = 5;

/** One of the user's lists on the home screen: its first instruments, and the ways to the whole. */
export class WatchlistWidgetViewModel {
  private readonly stores: Dependencies;
  private readonly provider: WatchlistCategoriesProvider;
  /** The rules of the Watchlist tab, with a selection of the widget's own. */
  private readonly lists: ViewWatchlistViewModel;

  constructor(
    stores: Dependencies,
    { watchlistCategoriesProvider }: { watchlistCategoriesProvider: WatchlistCategoriesProvider },
  ) {
    this.stores = stores;
    this.provider = watchlistCategoriesProvider;
    this.lists = new ViewWatchlistViewModel(stores, { watchlistCategoriesProvider });
    // Only these two are cached. symbolsBySelectedCategory builds a new object at each run, and as
    // a computed it hands observers the same one until something it reads changes. The other
    // getters pass on or derive a value at each read.
    makeObservable(this, { content: computed, symbolsBySelectedCategory: computed });
  }

  get allWatchlists(): WatchlistType[] {
    return this.lists.allWatchlists;
  }

  get categoryChips(): { id: string; name: string }[] {
    return this.lists.categoryChips;
  }

  get selectedCategory(): WatchlistType | undefined {
    return this.lists.selectedCategory;
  }

  /**
   * While one kind of list is missing there are no chips, even if lists of the other kind have
   * come and one is selected.
   */
  get showCategories(): boolean {
    return this.selectedCategory !== undefined && !this.areListsMissing;
  }

  /**
   * The order matters: missing lists or a market data error outweigh everything, then comes the
   * failure of a selected ranked list, and only then the inner model's own answer.
   */
  get content(): WatchlistContent {
    if (this.areListsMissing || this.stores.marketDataGateViewModel.error) return 'error';
    const { ranking, selectedCategory } = this;
    // A ranked list is read again by itself, and what is said of it stays meanwhile.
    if (ranking?.stickyError !== undefined && selectedCategory?.symbols.length === 0)
      return isMaintenanceError(ranking.stickyError) ? 'maintenance' : 'error';
    // A ranked list that failed but still has symbols gets here too, so a failed refresh does not
    // put an error in their place.
    return this.lists.content;
  }

  /**
   * A copy with a shorter list, so the inner model's category stays whole: 8 symbols become 5, and
   * 3 stay 3. Without a category it is undefined.
   */
  get symbolsBySelectedCategory(): ScreenSymbolCategory | undefined {
    const list = this.lists.symbolsBySelectedCategory;
    return (
      list && {
        ...list,
        symbols: list.symbols.slice(0, MOST_SYMBOLS),
        skeletonCount: this.content === 'loading' ? MOST_SYMBOLS : undefined,
      }
    );
  }

  /**
   * Counts the whole list and not the cut one, which has five at most. Exactly five gives false,
   * as nothing is left out, and so does having no selection.
   */
  get hasMoreSymbols(): boolean {
    return (this.selectedCategory?.symbols.length ?? 0) > MOST_SYMBOLS;
  }

  /** Whether there is a tab that shows the whole lists. */
  get hasWatchlistTab(): boolean {
    return this.stores.featureFlagsStore.get('WATCHLISTS_PHASE_2_2026_02').payload;
  }

  /** What has failed is being read again. */
  get isRetrying(): boolean {
    return this.provider.isAnyWatchlistLoading;
  }

  /** The store does the same for the other lists. */
  readonly retryRankedLists = (): Disposer => {
    // Each request gets a retry of its own, so one can recover while the other still fails. The
    // caller has to call the returned function, which ends both.
    const { getForYouWatchlistRequest, getTrendingWatchlistRequest } = this.stores.watchlistStore;
    const disposers = [
      retryWhileFailing(getForYouWatchlistRequest, getForYouWatchlistRequest.fetch),
      retryWhileFailing(getTrendingWatchlistRequest, getTrendingWatchlistRequest.fetch),
    ];
    return () => {
      for (const dispose of disposers) dispose();
    };
  };

  /**
   * The chip's name becomes the text of the click, and the id decides whether it counts as AI
   * powered.
   */
  readonly onSelectCategory = ({ id, name }: WatchlistType): void => {
    this.lists.preselectCategory(id);
    this.track(name, isAiWatchlistId(id));
  };

  readonly onPressHeader = (): void => {
    this.track('Watchlists');
    this.openWatchlistTab();
  };

  readonly onPressViewMore = (): void => {
    this.track('View more');
    this.openWatchlistTab();
  };

  /**
   * A guest is sent to the log-in and nothing is left pending. For a signed-in user the creation
   * is handed over as a callback, so its screen opens when the navigation view model calls it and
   * not at the press itself.
   */
  readonly onPressCreateWatchlist = (): void => {
    this.track('Create watchlist');
    const { appNavigationStore, localeStore, tradingAccountNavigationViewModel } = this.stores;
    if (isSignedOut(this.stores)) {
      appNavigationStore.navigateToLogin({ title: localeStore.strings.loginModal.title.createWatchlist });
      return;
    }
    tradingAccountNavigationViewModel.onNavigate({
      pendingActionType: 'createWatchlist',
      pendingActionCallback: () => appNavigationStore.navigateToCreateWatchlist(),
    });
  };

  /** For a list of the user's own. */
  readonly onPressAddSymbols = (): void => {
    this.track('Add symbols');
    // The search takes the broker's number and not the string id of the list: the list 'Ideas' in
    // the tests gives 41.
    const watchlistId = parseConnectorWatchlistNumericId(this.selectedCategory?.id ?? '');
    this.stores.appNavigationStore.navigateToSymbolSearchMainStack({ screen: 'Watchlist', watchlistId });
  };

  /**
   * An error can come from the market data or from the lists. The markets are refreshed only if
   * they report one, the lists in either case.
   */
  readonly onPressRetry = (): void => {
    this.track('Retry');
    const { marketDataGateViewModel, marketsStore } = this.stores;
    if (marketDataGateViewModel.error) marketsStore.onRefresh();
    this.provider.onRefresh();
  };

  /** The user's own lists or those of the broker have never come. What has come once stays. */
  private get areListsMissing(): boolean {
    const { privateWatchlists, publicWatchlists } = this.provider;
    const { getPrivateWatchlistsRequest, getPublicWatchlistsRequest } = this.stores.watchlistStore;
    // All three must hold. A first reading still under way has no error and is not missing; one
    // that failed while the provider remembers, say, three lists is not missing either. Only a
    // failure with no value and nothing remembered counts.
    const isMissing = ({ stickyError, value }: RequestStore<unknown>, lastSeen: readonly WatchlistType[]) =>
      stickyError !== undefined && value === undefined && lastSeen.length === 0;
    return (
      isMissing(getPrivateWatchlistsRequest, privateWatchlists) ||
      isMissing(getPublicWatchlistsRequest, publicWatchlists)
    );
  }

  /** What the selected list comes from, if the broker ranks it. */
  private get ranking() {
    // The request whose error speaks for the selected list. It is undefined for other lists, so
    // content skips the check for ranked ones.
    const { getForYouWatchlistRequest, getTrendingWatchlistRequest } = this.stores.watchlistStore;
    if (this.selectedCategory?.id === TRENDING_ID) return getTrendingWatchlistRequest;
    return this.selectedCategory?.id === FOR_YOU_ID ? getForYouWatchlistRequest : undefined;
  }

  /**
   * Leads to the list selected in the widget. Without a selection the screen is opened with
   * undefined.
   */
  private openWatchlistTab(): void {
    this.stores.appNavigationStore.navigateToWatchlistScreen(this.selectedCategory?.id);
  }

  /**
   * All clicks of the widget share one event and differ only in the text and the AI mark, which
   * only the choice of a list passes.
   */
  private track(text: string, isAiPowered = false): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: 'Home',
      location: 'Home - Watchlist Widget',
      type: 'Click',
      link_text: text,
      is_ai_powered: isAiPowered,
    });
  }
}
