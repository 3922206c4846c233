/*
 * Serves the screen on which the user sorts, follows, creates, edits and duplicates watchlists.
 * One WatchlistCategoriesProvider is built here and shared with the follow view model, so both
 * work on the same lists. Follow and unfollow presses pass a common pause before they reach that
 * view model, while a new order goes straight to the order store. Presses that create, edit or
 * duplicate are tracked and then lead to another screen.
 */
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { reorderItems } from '#/platform/lists/reorderItems';
import { isAiWatchlistId, type WatchlistType } from '../../logic/Watchlist';
import type { WatchlistStore } from '../../stores/WatchlistStore';
import { WatchlistCategoriesProvider } from '../WatchlistCategoriesProvider';
import { type FollowWatchlistDependencies, FollowWatchlistViewModel } from './FollowWatchlistViewModel';

type Dependencies = FollowWatchlistDependencies &
  ConstructorParameters<typeof WatchlistCategoriesProvider>[0] & {
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      'navigateToCreateWatchlist' | 'navigateToDuplicateWatchlist' | 'navigateToEditWatchlist'
    >;
    readonly watchlistStore: WatchlistStore;
  };

const SCREEN_ID = 'Manage Watchlist';
/** Shorter than elsewhere, for people pin one list after another. */
const PIN_PAUSE_MS = 400;

/** All lists of the user's in the order in which the Watchlist tab offers them, and those that could join them. */
export class ManageWatchlistsViewModel {
  readonly followWatchlistViewModel: FollowWatchlistViewModel;

  private readonly stores: Dependencies;
  private readonly provider: WatchlistCategoriesProvider;
  /**
   * Negative infinity lets the first press through, however early it comes.
   */
  private lastPinAt = Number.NEGATIVE_INFINITY;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The provider has to exist first, as the follow view model takes it in its constructor.
    this.provider = new WatchlistCategoriesProvider(stores);
    this.followWatchlistViewModel = new FollowWatchlistViewModel(stores, this.provider);
  }

  get isFollowUnfollowWatchlistEnabled(): boolean {
    return this.provider.isFollowUnfollowEnabled;
  }

  get followedWatchlistsOrdered(): WatchlistType[] {
    return this.provider.allWatchlists;
  }

  /**
   * With following switched off nothing is offered, whatever the follow view model would list.
   */
  get exploreWatchlists(): WatchlistType[] {
    return this.isFollowUnfollowWatchlistEnabled ? this.followWatchlistViewModel.exploreWatchlists : [];
  }

  /**
   * Lists at hand outweigh a running request, so a refresh does not bring the loading state back
   * over them.
   */
  get isLoading(): boolean {
    return this.provider.isLoading && !this.provider.hasAvailableData;
  }

  /** The user's own lists are missing, and not even known from before. */
  get hasError(): boolean {
    const { arePrivateWatchlistsKnown, getPrivateWatchlistsRequest } = this.stores.watchlistStore;
    const hasFailed = !arePrivateWatchlistsKnown && getPrivateWatchlistsRequest.stickyError !== undefined;
    return hasFailed && this.provider.privateWatchlists.length === 0;
  }

  readonly isPrivateWatchlist = ({ common, id, isReadOnly }: WatchlistType): boolean =>
    !common && !isReadOnly && !isAiWatchlistId(id);

  readonly onRefresh = (): Promise<void> => this.provider.onRefresh();

  readonly onReorderFollowedWatchlists = ({ from, to }: { from: number; to: number }): void => {
    const watchlists = reorderItems(this.followedWatchlistsOrdered, from, to);
    // In the new order the moved list stands at the target index. If there is none at that place,
    // the event goes out without a name.
    const moved = watchlists[to];
    this.stores.analyticsStore.track('Watchlist Resorted', {
      screen_id: SCREEN_ID,
      type: 'Long Press',
      selected_name: moved?.name,
      is_ai_powered: isAiWatchlistId(moved?.id),
      index_from: from,
      index_to: to,
    });
    // The save is not awaited. If it fails, the user is not told and only the log has it.
    this.stores.watchlistStore.watchlistOrderStore
      .setFollowedWatchlistsOrder(watchlists.map(({ id }) => id))
      .catch((error) => logger.warn('[ManageWatchlistsViewModel] Failed to keep the order:', error));
  };

  readonly onFollowWatchlistPress = (watchlist: WatchlistType): void =>
    this.onPinPress(() => this.followWatchlistViewModel.followWatchlist(watchlist));

  readonly onUnfollowWatchlistPress = (watchlist: WatchlistType): void =>
    this.onPinPress(() => this.followWatchlistViewModel.unfollowWatchlist(watchlist));

  readonly onAddWatchlistPress = (): void => {
    this.trackClick('Create a new watchlist');
    this.stores.appNavigationStore.navigateToCreateWatchlist();
  };

  readonly onEditPrivateWatchlistPress = ({ id, name }: WatchlistType): void => {
    this.trackClick('Edit', { selected_name: name });
    // The editor's route takes a number, so the id has to be numeric text: '12' becomes 12, while
    // other text would become NaN.
    this.stores.appNavigationStore.navigateToEditWatchlist({ watchlistId: Number(id) });
  };

  readonly onDuplicateWatchlistPress = ({ id, name }: WatchlistType): void => {
    this.trackClick('Duplicate', { selected_name: name, is_ai_powered: isAiWatchlistId(id) });
    // Here the id is passed on as it stands, since ranked lists can be duplicated too.
    this.stores.appNavigationStore.navigateToDuplicateWatchlist({ watchlistId: id });
  };

  /** The next list moves up under the second half of a double tap. */
  private onPinPress(change: () => void): void {
    const now = performance.now();
    // Follow and unfollow share this pause, and a dropped press does not extend it. With presses
    // at 1000, 1300 and 1450 ms, the second is dropped and the third goes through, 450 ms after
    // the first.
    if (now - this.lastPinAt < PIN_PAUSE_MS) return;
    this.lastPinAt = now;
    change();
  }

  private trackClick(linkText: string, more: object = {}): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: SCREEN_ID,
      location: SCREEN_ID,
      link_text: linkText,
      type: 'Click',
      ...more,
    });
  }
}
