/*
 * Holds the state and actions of a screen where one watchlist is reordered, renamed, duplicated,
 * extended, stripped of symbols or deleted. Reads start at `watchlist`, found by the id in
 * `parameters`, and run through `orderedSymbolIds` to `orderedSymbols`. A drag is first written to
 * `watchlistOrderStore`, and `updateRemoteSymbolOrder` later sends the order if it differs from
 * the connector's. Removing and deleting share `change`, which owns the busy flag and the error
 * toast. A list that vanishes and a deletion that succeeds both end in `leave`, which closes the
 * route once.
 */
import { actionBound, computed, makeObservable, observable, runInAction, when } from 'mobx';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { appState } from '#/platform/lifecycle/appState';
import { reorderItems } from '#/platform/lists/reorderItems';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { arrayElementComparator, isDefined } from '#/state/equality';
import { InitializerStore } from '#/state/InitializerStore';
import type { Watchlist } from '../logic/Watchlist';
import { arrange } from '../logic/watchlistSymbols';
import type { WatchlistStore } from '../stores/WatchlistStore';
import {
  type RenameWatchlistDependencies,
  RenameWatchlistViewModel,
} from './naming/RenameWatchlistViewModel';
import { hideWatchlistToast, replaceWatchlistToast } from './naming/showWatchlistToast';

/**
 * `analyticsStore`, `localeStore` and `isRetired` are used below but not listed here: they come in
 * through the intersected type, which the nested rename view model needs as well.
 */
type Dependencies = RenameWatchlistDependencies & {
  readonly watchlistStore: Pick<
    WatchlistStore,
    | 'arePrivateWatchlistsKnown'
    | 'deleteSymbolFromWatchlist'
    | 'deleteWatchlist'
    | 'getPrivateWatchlistsRequest'
    | 'getWatchlist'
    | 'saveSymbolsInWatchlist'
    | 'watchlistOrderStore'
  >;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
  readonly navigationStore: Pick<NavigationStore, 'closeRoute'>;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    'navigateBack' | 'navigateToDuplicateWatchlist' | 'navigateToSymbolSearchMainStack'
  >;
};

type Parameters = { watchlistId: number; routeKey: string };

const SCREEN_ID = 'User Watchlists - Edit Symbol';

/** The editor of one of the user's own lists. */
export class EditWatchlistViewModel {
  readonly renameWatchlistViewModel: RenameWatchlistViewModel;

  /**
   * Visibility and loading are separate flags because a sheet stays open while its request runs
   * and after it has failed.
   */
  isDeleteWatchlistModalVisible = false;
  isDeleteWatchlistLoading = false;
  isRemoveSymbolModalVisible = false;
  isRemoveSymbolLoading = false;
  /**
   * Set and cleared together with the flag of the remove sheet. Null means that no symbol waits
   * for confirmation, and then the confirm handler sends nothing.
   */
  symbolToRemove: string | null = null;

  /**
   * Left out of `makeObservable` because nothing is derived from it. It only keeps a second
   * `leave` from closing the route again.
   */
  private hasLeft = false;
  private readonly stores: Dependencies;
  private readonly parameters: Parameters;

  constructor(stores: Dependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    this.renameWatchlistViewModel = new RenameWatchlistViewModel(stores, parameters);
    makeObservable(this, {
      isDeleteWatchlistModalVisible: observable,
      isDeleteWatchlistLoading: observable,
      isRemoveSymbolModalVisible: observable,
      isRemoveSymbolLoading: observable,
      symbolToRemove: observable,
      watchlist: computed,
      orderedSymbolIds: computed,
      orderedSymbols: computed,
      onDeleteWatchlistPress: actionBound,
      onCloseDeleteModalPress: actionBound,
      onRemoveSymbolPress: actionBound,
      onCloseRemoveSymbolModalPress: actionBound,
    });
  }

  /**
   * The callback reads `leave` and `updateRemoteSymbolOrder`, which are assigned further down, so
   * it may run only once construction is done. The first condition also asks whether the lists are
   * known: before they load, `watchlist` is undefined too, and the screen would close at once.
   * `when` runs its effect a single time. The last entry is the function itself and not a call, so
   * building the array sends nothing.
   */
  readonly initializer = new InitializerStore(
    () => [
      // Another device may have deleted it.
      when(() => this.stores.watchlistStore.arePrivateWatchlistsKnown && !this.watchlist, this.leave),
      // A browser's tab may be closed from there, and an app ended.
      appState.subscribe((status) => status !== 'active' && this.updateRemoteSymbolOrder()),
      // Also when the screen goes on with the copy of the list.
      this.updateRemoteSymbolOrder,
    ],
    { name: 'EditWatchlistViewModel' },
  );

  /** With what the account can see of it, which may be nothing. */
  get watchlist(): Watchlist | undefined {
    // A null from the store becomes undefined, so the code below has one kind of absence to test.
    return this.stores.watchlistStore.getWatchlist(this.parameters.watchlistId) ?? undefined;
  }

  /**
   * An error ends the loading state, so this and `hasError` are not true together. Once the lists
   * are known both are false, and a failed reload does not take the editor's place.
   */
  get isWatchlistStoreLoading(): boolean {
    return !this.stores.watchlistStore.arePrivateWatchlistsKnown && !this.hasError;
  }

  get hasError(): boolean {
    const { arePrivateWatchlistsKnown, getPrivateWatchlistsRequest } = this.stores.watchlistStore;
    return !arePrivateWatchlistsKnown && getPrivateWatchlistsRequest.stickyError !== undefined;
  }

  /** In the user's order. */
  get orderedSymbolIds(): string[] {
    const { watchlist } = this;
    if (!watchlist) return [];
    const { watchlistOrderStore } = this.stores.watchlistStore;
    // The order is filed under the id as a string. `onReorderSymbols` writes with
    // `String(parameters.watchlistId)`, and the two keys have to agree or a drag would not show.
    return watchlistOrderStore.getOrderedSymbolsForWatchlist(String(watchlist.id), watchlist.symbols);
  }

  /**
   * Names for which the symbol store has nothing are dropped. This list can therefore be shorter
   * than `orderedSymbolIds`, and a position in one is not a position in the other.
   */
  get orderedSymbols(): ProtoOrvoSymbol[] {
    return this.orderedSymbolIds.map((name) => this.stores.symbolListStore.get(name)).filter(isDefined);
  }

  /** Whether there is an order that the connector does not have. */
  get hasSymbolOrderChanged(): boolean {
    const { orderedSymbolIds, watchlist } = this;
    return !!watchlist && !arrayElementComparator(orderedSymbolIds, watchlist.symbols);
  }

  readonly onBackPress = (): void => this.stores.appNavigationStore.navigateBack();

  readonly onRetryPress = (): void => {
    this.stores.watchlistStore.getPrivateWatchlistsRequest.fetch();
  };

  /** Once, however many reasons there are. */
  readonly leave = (): void => {
    if (this.hasLeft) return;
    this.hasLeft = true;
    this.stores.navigationStore.closeRoute(this.parameters.routeKey);
  };

  onDeleteWatchlistPress(): void {
    hideWatchlistToast(this.stores);
    this.isDeleteWatchlistModalVisible = true;
  }

  onCloseDeleteModalPress(): void {
    this.isDeleteWatchlistModalVisible = false;
  }

  onRemoveSymbolPress(symbolName: string): void {
    hideWatchlistToast(this.stores);
    this.isRemoveSymbolModalVisible = true;
    this.symbolToRemove = symbolName;
  }

  onCloseRemoveSymbolModalPress(): void {
    this.isRemoveSymbolModalVisible = false;
    this.symbolToRemove = null;
  }

  readonly onRenameWatchlistPress = (): void => this.renameWatchlistViewModel.onShowModalPress();

  readonly onDuplicateWatchlistPress = (): void => {
    const { watchlistId } = this.parameters;
    this.stores.appNavigationStore.navigateToDuplicateWatchlist({ watchlistId: String(watchlistId) });
    this.trackClick('Duplicate', SCREEN_ID, this.watchlist?.name, { is_ai_powered: false });
  };

  readonly onAddSymbolsPress = (): void => {
    const { watchlistId } = this.parameters;
    this.trackClick('Add Symbols', 'Add To Watchlist', this.watchlist?.name);
    this.stores.appNavigationStore.navigateToSymbolSearchMainStack({ screen: 'Watchlist', watchlistId });
  };

  /** The order is kept on the device until the editor is left. */
  readonly onReorderSymbols = ({ from, to }: { from: number; to: number }): void => {
    // `from` and `to` count within the visible rows. With ids A, B, C, D and no symbol found for
    // B, the rows are A, C, D, and moving 2 to 0 gives D, A, C. `arrange` gets the full id list
    // along with these three, because the rows alone would leave B out of the order.
    const { orderedSymbolIds, orderedSymbols, parameters, stores, watchlist } = this;
    const symbols = reorderItems(
      orderedSymbols.map(({ name }) => name),
      from,
      to,
    );
    stores.analyticsStore.track('Watchlist Item Resorted', {
      screen_id: SCREEN_ID,
      location: SCREEN_ID,
      instrument_name: symbols[to],
      type: 'Long Press',
      is_ai_powered: false,
      index_from: from,
      index_to: to,
    });
    stores.watchlistStore.watchlistOrderStore
      .setSymbolsOrder(
        String(parameters.watchlistId),
        arrange(orderedSymbolIds, symbols),
        watchlist?.symbols ?? [],
      )
      .catch((error) => logger.warn('[EditWatchlistViewModel] Failed to keep the symbol order:', error));
  };

  /** What is refused stays on the device, and goes with the next visit of the editor. */
  readonly updateRemoteSymbolOrder = (): void => {
    // This also runs whenever the app reports a status other than 'active', so repeating it has to
    // cost nothing: without a list, without a difference from `watchlist.symbols` or with retired
    // stores it sends nothing. What goes out is the whole order, not the single moves.
    const { hasSymbolOrderChanged, orderedSymbolIds, stores, watchlist } = this;
    if (!watchlist || !hasSymbolOrderChanged || stores.isRetired) return;
    stores.watchlistStore.saveSymbolsInWatchlist
      .fetch({ watchlist, symbols: orderedSymbolIds })
      // The store has logged it.
      .catch(() => {});
  };

  readonly onConfirmRemoveSymbolPress = async (): Promise<void> => {
    // The name is taken before the request, because closing the sheet meanwhile sets
    // `symbolToRemove` to null and the toast still has to name the symbol. A second press during
    // the request stops at the busy check.
    const { symbolToRemove: symbolName, watchlist } = this;
    if (!watchlist || symbolName === null || this.isRemoveSymbolLoading) return;
    const { success, error } = this.texts.removeSymbol;
    const isRemoved = await this.change('isRemoveSymbolLoading', error, () =>
      this.stores.watchlistStore.deleteSymbolFromWatchlist.fetch({ watchlist, symbolName }),
    );
    if (!isRemoved) return;
    this.trackClick('Remove', 'Watchlist - Remove Symbol', symbolName);
    replaceWatchlistToast(this.stores, success(symbolName));
    this.onCloseRemoveSymbolModalPress();
  };

  readonly onConfirmDeleteWatchlistPress = async (): Promise<void> => {
    if (this.isDeleteWatchlistLoading) return;
    // Read before the request: after the deletion the store may no longer return the list, and the
    // event and the toast would lose its name.
    const name = this.watchlist?.name ?? '';
    const { success, error } = this.texts.delete;
    const { deleteWatchlist, getPrivateWatchlistsRequest } = this.stores.watchlistStore;
    const isDeleted = await this.change('isDeleteWatchlistLoading', error, () =>
      deleteWatchlist.fetch(this.parameters.watchlistId),
    );
    // If the reload shows that the list is gone, the watcher in `initializer` closes the editor.
    if (!isDeleted) {
      // Another device may have been faster.
      getPrivateWatchlistsRequest.fetch(undefined, { isRefresh: true });
      return;
    }
    this.trackClick('Delete', 'Watchlist - Delete Watchlist Sheet', name);
    replaceWatchlistToast(this.stores, success(name));
    this.onCloseDeleteModalPress();
    // The watcher may have left already, when the list vanished from the store. `hasLeft` then
    // turns this call into nothing.
    this.leave();
  };

  /** Whether it went through. If not, the sheet stays and can be confirmed again. */
  private async change(
    busy: 'isDeleteWatchlistLoading' | 'isRemoveSymbolLoading',
    errorTitle: string,
    send: () => Promise<void>,
  ): Promise<boolean> {
    // An action of its own, because the reset comes after an await, when an earlier action would
    // have ended.
    const setBusy = (isBusy: boolean) =>
      runInAction(() => {
        this[busy] = isBusy;
      });
    setBusy(true);
    hideWatchlistToast(this.stores);
    try {
      await send();
      return true;
    } catch {
      // The error goes no further than this: the caller sees false and the user sees the toast.
      replaceWatchlistToast(this.stores, errorTitle, { isError: true });
      return false;
    } finally {
      // Runs on both paths before the caller resumes, so the busy state is over when the caller
      // closes the sheet.
      setBusy(false);
    }
  }

  private get texts() {
    return this.stores.localeStore.strings.watchlistsScreen.editWatchlistScreen;
  }

  /**
   * An undefined name, as from `this.watchlist?.name` without a list, takes the default. `more` is
   * spread last, so its keys win over those above it.
   */
  private trackClick(linkText: string, location: string, selectedName = '', more: object = {}): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: SCREEN_ID,
      location,
      link_text: linkText,
      type: 'Click',
      selected_name: selectedName,
      ...more,
    });
  }
}
