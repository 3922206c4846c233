/*
 * Joins own, AI and public watchlists into one ordered row and tells how far their loading has
 * come. `allWatchlists` switches between two sources: the live lists once the own and public ones
 * have loaded or failed, and before that the stubs kept from followed lists, if following is
 * enabled. An own or public group that has failed is filled from the same stubs through
 * `getLastSeen`. `onRefresh` and the loading check work on the same four requests.
 */
import { computed, makeObservable } from 'mobx';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { isDefined } from '#/state/equality';
import type { FollowedWatchlistEntry } from '../logic/followedWatchlists';
import { isAiWatchlistId, toWatchlistType, type WatchlistType } from '../logic/Watchlist';
import type { FollowWatchlistStore } from '../stores/FollowWatchlistStore';
import type { WatchlistStore } from '../stores/WatchlistStore';

type Dependencies = {
  readonly watchlistStore: WatchlistStore;
  readonly followWatchlistStore: FollowWatchlistStore;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

const getId = ({ id }: WatchlistType) => id;

/** Stands for a list until it is there. */
const toWatchlistStub = ({ id, name, isPrivate, symbols = [] }: FollowedWatchlistEntry): WatchlistType => ({
  id,
  name,
  symbols,
  common: !isPrivate,
  favorite: false,
  description: '',
});

/** The row of lists from which the Watchlist tab and Home choose one. */
export class WatchlistCategoriesProvider {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The getters that build arrays are computed, so observers share one result until something
    // they read changes. The others are plain reads.
    makeObservable(this, {
      allWatchlists: computed,
      privateWatchlists: computed,
      publicWatchlists: computed,
      liveFollowedWatchlists: computed,
      cachedFollowedWatchlists: computed,
    });
  }

  get isFollowUnfollowEnabled(): boolean {
    return this.stores.featureFlagsStore.get('FOLLOW_UNFOLLOW_WATCHLISTS_2026_01').payload;
  }

  get allWatchlists(): WatchlistType[] {
    const { getOrderedWatchlistsById } = this.stores.watchlistStore.watchlistOrderStore;
    // Read in any case: whoever reads them has all of them fetched, side by side.
    const live = this.liveFollowedWatchlists;
    // Both sources pass through the user's order, so lists present in both need not change places
    // when the live ones take over. With neither source the row is empty.
    if (this.hasLoadedWatchlists) return getOrderedWatchlistsById(live, getId);
    return this.hasCachedWatchlists ? getOrderedWatchlistsById(this.cachedFollowedWatchlists, getId) : [];
  }

  get hasAvailableData(): boolean {
    return this.allWatchlists.length > 0;
  }

  /** The connector's lists are not known yet. A reload of known lists is no loading. */
  get isLoading(): boolean {
    return !this.hasLoadedWatchlists;
  }

  get isAnyWatchlistLoading(): boolean {
    // Wider than `isLoading`, as it includes the AI lists. A request that already has a value does
    // not count while it is read again.
    return this.isLoading || this.requests.some(({ isLoading, value }) => isLoading && value === undefined);
  }

  /** Or have failed, until they come at last. */
  get hasLoadedWatchlists(): boolean {
    const { watchlistStore } = this.stores;
    const { getPrivateWatchlistsRequest, getPublicWatchlistsRequest } = watchlistStore;
    // A group counts as done when it is known or has a lasting error. If the own lists fail and
    // the public ones arrive, this is true and the row can be shown. The AI lists are not waited
    // for.
    return (
      (watchlistStore.arePrivateWatchlistsKnown || getPrivateWatchlistsRequest.stickyError !== undefined) &&
      (watchlistStore.arePublicWatchlistsKnown || getPublicWatchlistsRequest.stickyError !== undefined)
    );
  }

  /** Until both have come, however often they are read again meanwhile. */
  get error(): unknown {
    const { getPrivateWatchlistsRequest, getPublicWatchlistsRequest } = this.stores.watchlistStore;
    return getPrivateWatchlistsRequest.stickyError ?? getPublicWatchlistsRequest.stickyError;
  }

  get isTrendingWatchlistUnderMaintenance(): boolean {
    return this.stores.watchlistStore.isTrendingWatchlistUnderMaintenance;
  }

  get privateWatchlists(): WatchlistType[] {
    const { arePrivateWatchlistsKnown, privateRecords } = this.stores.watchlistStore;
    // Known lists win even if they are none: an empty result stays empty and does not bring the
    // cached lists back.
    return arePrivateWatchlistsKnown
      ? privateRecords.map(toWatchlistType)
      : this.getLastSeen({ isPublic: false });
  }

  get publicWatchlists(): WatchlistType[] {
    const { arePublicWatchlistsKnown, publicRecords } = this.stores.watchlistStore;
    return arePublicWatchlistsKnown
      ? publicRecords.map(toWatchlistType)
      : this.getLastSeen({ isPublic: true });
  }

  get forYouWatchlist(): WatchlistType | undefined {
    return this.stores.watchlistStore.forYouWatchlist;
  }

  get trendingWatchlist(): WatchlistType | undefined {
    return this.stores.watchlistStore.trendingWatchlist;
  }

  get liveFollowedWatchlists(): WatchlistType[] {
    // An AI list that has not come yet is undefined and is dropped here. The sequence of own, AI
    // and public lists is what goes into the user's ordering later.
    const ranked = [this.forYouWatchlist, this.trendingWatchlist].filter(isDefined);
    const all = [...this.privateWatchlists, ...ranked, ...this.publicWatchlists];
    return this.isFollowUnfollowEnabled ? this.filterFollowedWatchlists(all) : all;
  }

  /**
   * With following disabled the cache is ignored, and the row stays empty until the live lists are
   * ready.
   */
  get hasCachedWatchlists(): boolean {
    return this.isFollowUnfollowEnabled && this.stores.followWatchlistStore.cachedWatchlists.length > 0;
  }

  get cachedFollowedWatchlists(): WatchlistType[] {
    // A stub without symbols gets an empty array, which the tab shows as loading for as long as
    // `isLoading` holds.
    return this.stores.followWatchlistStore.cachedWatchlists.map(toWatchlistStub);
  }

  readonly filterFollowedWatchlists = (watchlists: WatchlistType[]): WatchlistType[] => {
    const { followWatchlistStore } = this.stores;
    // Before the followed ids are seeded nothing is filtered, since an unfilled set would hide the
    // public and AI lists. After that the own lists are kept whether or not they are among the
    // followed ids, and the incoming order is preserved.
    if (!followWatchlistStore.isSeeded) return watchlists;
    const ids = new Set([...followWatchlistStore.followedWatchlistIds, ...this.privateWatchlists.map(getId)]);
    return watchlists.filter(({ id }) => ids.has(id));
  };

  /** Ends when all lists have been read again or have failed. */
  readonly onRefresh = async (): Promise<void> => {
    // The requests start side by side. `allSettled` waits for the slowest and does not reject when
    // one of them does, on which the tab's `onRefresh` relies.
    await Promise.allSettled(this.requests.map((request) => request.fetch(undefined, { isRefresh: true })));
  };

  private get requests() {
    const { watchlistStore } = this.stores;
    return [
      watchlistStore.getPrivateWatchlistsRequest,
      watchlistStore.getPublicWatchlistsRequest,
      watchlistStore.getForYouWatchlistRequest,
      watchlistStore.getTrendingWatchlistRequest,
    ];
  }

  /** For lists that could not be read since the start. */
  private getLastSeen({ isPublic }: { isPublic: boolean }): WatchlistType[] {
    if (!this.isFollowUnfollowEnabled) return [];
    // A stub is `common` when its entry is not private. The id check keeps out cached AI lists,
    // which would otherwise count as public ones here, although `liveFollowedWatchlists` adds AI
    // lists separately.
    return this.cachedFollowedWatchlists.filter(
      ({ id, common }) => common === isPublic && !isAiWatchlistId(id),
    );
  }
}
