/*
 * Moves the broker's lists between those the user follows and those on offer. Both changes run
 * alike: the store is called first, and a failure there ends in a warning and an error toast.
 * After a success the click is tracked, the saved order is brought up to date and a success toast
 * is shown. Lists dropped during the life of this view model are remembered in memory, and
 * exploreWatchlists puts them in front.
 */
import { actionBound, computed, makeObservable, observableRef } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { isDefined } from '#/state/equality';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { isAiWatchlistId, TRENDING_ID, type WatchlistType } from '../../logic/Watchlist';
import type { FollowWatchlistStore } from '../../stores/FollowWatchlistStore';
import { replaceWatchlistToast } from '../naming/showWatchlistToast';
import type { WatchlistCategoriesProvider } from '../WatchlistCategoriesProvider';

export type FollowWatchlistDependencies = {
  readonly isRetired: boolean;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
  readonly followWatchlistStore: Pick<
    FollowWatchlistStore,
    'followedWatchlistIds' | 'followWatchlist' | 'isSeeded' | 'unfollowWatchlist'
  >;
  /**
   * Given by shape and not picked from a store class, so an object with these two methods is
   * enough.
   */
  readonly watchlistStore: {
    readonly watchlistOrderStore: {
      setFollowedWatchlistsOrder: (ids: readonly string[]) => Promise<void>;
      removeFromFollowedWatchlistsOrder: (id: string) => Promise<void>;
    };
  };
};

type Named = Pick<WatchlistType, 'id' | 'name'>;

/** Which of the broker's lists stand among the user's own, and which are only offered. */
export class FollowWatchlistViewModel {
  /** Those that were dropped last come first, where the user finds them again. */
  private exploreWatchlistsOrder: readonly string[] = [];

  private readonly stores: FollowWatchlistDependencies;
  private readonly provider: WatchlistCategoriesProvider;

  constructor(stores: FollowWatchlistDependencies, provider: WatchlistCategoriesProvider) {
    this.stores = stores;
    this.provider = provider;
    // The private members have to be named in the type argument, as makeObservable's types accept
    // only public keys otherwise.
    makeObservable<this, 'exploreWatchlistsOrder' | 'moveUpInExplore'>(this, {
      exploreWatchlistsOrder: observableRef,
      exploreWatchlists: computed,
      moveUpInExplore: actionBound,
    });
  }

  /** Until the lists have been seen for the first time, all of them count as followed. */
  get exploreWatchlists(): WatchlistType[] {
    const { followedWatchlistIds, isSeeded } = this.stores.followWatchlistStore;
    if (!isSeeded) return [];
    const { forYouWatchlist, publicWatchlists, trendingWatchlist } = this.provider;
    const lists = [forYouWatchlist, trendingWatchlist, ...publicWatchlists]
      .filter(isDefined)
      .filter(({ id }) => !followedWatchlistIds.includes(id));
    // The remembered ids set the order here. An id that is followed again, or that the provider no
    // longer has, finds no list and drops out through the empty array.
    const dropped = this.exploreWatchlistsOrder.flatMap((id) => lists.find((list) => list.id === id) ?? []);
    // Both arrays hold the same objects, so the Set removes the repeats and keeps the first place
    // of each: [c, a] before [a, b, c] becomes [c, a, b].
    return [...new Set([...dropped, ...lists])];
  }

  readonly followWatchlist = async ({ id, name }: Named): Promise<void> => {
    const { success, error } = this.texts.followWatchlist.toast;
    try {
      await this.stores.followWatchlistStore.followWatchlist(id, name);
    } catch (failure) {
      this.reportFailure('follow', error, failure);
      return;
    }
    this.track('Follow watchlist', { id, name });
    // The new id is taken out before it is put last, so it is saved once whether or not the
    // provider lists it by now. Following c with [a, b] saves [a, b, c].
    const others = this.provider.allWatchlists
      .map((watchlist) => watchlist.id)
      .filter((other) => other !== id);
    await this.saveOrder((store) => store.setFollowedWatchlistsOrder([...others, id]));
    replaceWatchlistToast(this.stores, success(this.getTitle({ id, name })));
  };

  readonly unfollowWatchlist = async ({ id, name }: Named): Promise<void> => {
    const { success, error } = this.texts.unfollowWatchlist.toast;
    const { isSeeded, unfollowWatchlist } = this.stores.followWatchlistStore;
    // The check for unseen lists throws inside the try, so it ends in the same error toast as a
    // failed request.
    try {
      // It would be followed again with the others.
      if (!isSeeded) throw new Error('The lists have not all been seen yet');
      await unfollowWatchlist(id);
    } catch (failure) {
      this.reportFailure('unfollow', error, failure);
      return;
    }
    this.track('Unfollow watchlist', { id, name });
    // Done only after the store has let go of the list, so a failed attempt leaves the order of
    // the offered lists as it was.
    this.moveUpInExplore(id);
    await this.saveOrder((store) => store.removeFromFollowedWatchlistsOrder(id));
    replaceWatchlistToast(this.stores, success(this.getTitle({ id, name })));
  };

  /** The ranked lists have a name in each language. */
  readonly getTitle = ({ id, name }: Named): string => {
    const { forYouWatchlist, trendingWatchlist } = this.texts;
    if (!isAiWatchlistId(id)) return name;
    // An AI id other than TRENDING_ID gets the For You title.
    return id === TRENDING_ID ? trendingWatchlist.title : forYouWatchlist.title;
  };

  private get texts() {
    return this.stores.localeStore.strings.watchlistsScreen;
  }

  private moveUpInExplore(id: string): void {
    // The field is observed by reference, so it gets a new array instead of a change in place.
    // Dropping a with [b, a] gives [a, b], without a second a.
    this.exploreWatchlistsOrder = [id, ...this.exploreWatchlistsOrder.filter((other) => other !== id)];
  }

  /** What is followed is so in any order. */
  private async saveOrder(
    save: (store: FollowWatchlistDependencies['watchlistStore']['watchlistOrderStore']) => Promise<void>,
  ): Promise<void> {
    // A rejected save ends in the log, so the caller goes on to its success toast.
    await save(this.stores.watchlistStore.watchlistOrderStore).catch((error) =>
      logger.warn('[FollowWatchlistViewModel] failed to persist followed watchlist order', error),
    );
  }

  private reportFailure(action: 'follow' | 'unfollow', title: string, error: unknown): void {
    logger.warn(`[FollowWatchlistViewModel] failed to ${action} watchlist`, error);
    replaceWatchlistToast(this.stores, title, { isError: true });
  }

  private track(linkText: string, { id, name }: Named): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: 'Manage Watchlist',
      location: 'Manage Watchlist',
      link_text: linkText,
      type: 'Click',
      selected_name: name,
      is_ai_powered: isAiWatchlistId(id),
    });
  }
}
