/*
 * Keeps the record of followed watchlists in storage and brings it in line with what
 * `WatchlistStore` loads. Starting the initializer reads the record first and then waits for two
 * things: an unseeded record gets the public and ranked lists once they are there, and the private
 * lists are mirrored after their request has succeeded. Both paths, like following and
 * unfollowing, end in a write to `persisted`, from which the getters derive what is followed. The
 * mirroring writes nothing while `isSeeded` is false, so it cannot get ahead of the seeding.
 */
import { compareStructural, computed, makeObservable, reaction, when } from 'mobx';
import { logger } from '#/logging/logger';
import { isDefined } from '#/state/equality';
import type { Example } from '#/state/fitTo';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import {
  type FollowedWatchlistEntry,
  type FollowWatchlistState,
  migrateFollowWatchlistState,
} from '../logic/followedWatchlists';
import type { WatchlistStore } from './WatchlistStore';

type Parameters = { storage: PersistStorage<FollowWatchlistState>; watchlistStore: WatchlistStore };

/** What of the stored record can be read. */
export const FOLLOWED_WATCHLISTS: Example<FollowWatchlistState> = {
  followedWatchlists: [{ id: '', name: '', symbols: [''], isPrivate: false }, 'id'],
  isSeeded: false,
};

type Named = { id: string; name: string; symbols: string[] };

/**
 * Leaves out `isPrivate`, which the mirroring adds itself, and copies the symbols, so that an
 * entry shares no array with `WatchlistStore`.
 */
const toEntry = ({ id, name, symbols }: Named): FollowedWatchlistEntry => ({
  id,
  name,
  symbols: [...symbols],
});

/**
 * Which of the broker's lists the user follows on this account. All of them are, once they have been seen for the
 * first time. What is kept of each list also fills the row of chips until the lists are there.
 */
export class FollowWatchlistStore {
  private readonly persisted: PersistStore<FollowWatchlistState>;
  private readonly storage: PersistStorage<FollowWatchlistState>;
  private readonly watchlistStore: WatchlistStore;

  constructor({ storage, watchlistStore }: Parameters) {
    this.storage = storage;
    this.watchlistStore = watchlistStore;
    this.persisted = new PersistStore({ storage, observability: 'ref' });
    makeObservable(this, {
      isSeeded: computed,
      followedWatchlists: computed,
      followedWatchlistIds: computed,
      privateWatchlists: computed,
      publicWatchlists: computed,
      aiWatchlists: computed,
    });
  }

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      await this.load();
      const { getPrivateWatchlistsRequest } = this.watchlistStore;
      // Asked only after `load`, which may itself mark the record as seeded. Each `when`, and the
      // reaction that the second one starts, is handed to `onClear`, since they would otherwise go
      // on watching.
      if (!this.isSeeded) onClear(when(() => this.isNonPrivateWatchlistsLoaded, this.seedAllWatchlists));
      // Only once some screen has had them loaded, which a reader of the lists would do by itself.
      onClear(
        when(
          () => getPrivateWatchlistsRequest.isSuccess === true,
          () => onClear(this.mirrorPrivateWatchlists()),
        ),
      );
    },
    { name: 'FollowWatchlistStore' },
  );

  get isSeeded(): boolean {
    return this.persisted.value?.isSeeded === true;
  }

  get followedWatchlists(): FollowedWatchlistEntry[] {
    return this.persisted.value?.followedWatchlists ?? [];
  }

  get followedWatchlistIds(): string[] {
    return this.followedWatchlists.map(({ id }) => id);
  }

  get cachedWatchlists(): FollowedWatchlistEntry[] {
    return this.followedWatchlists;
  }

  get privateWatchlists(): FollowedWatchlistEntry[] {
    return this.watchlistStore.privateWatchlists.map(toEntry);
  }

  get publicWatchlists(): FollowedWatchlistEntry[] {
    return this.watchlistStore.publicWatchlists.map(toEntry);
  }

  get aiWatchlists(): FollowedWatchlistEntry[] {
    const { forYouWatchlist, trendingWatchlist } = this.watchlistStore;
    return [forYouWatchlist, trendingWatchlist].filter(isDefined).map(toEntry);
  }

  /** The public ones must be there with their instruments: what is missing at the seeding would never be followed. */
  private get isNonPrivateWatchlistsLoaded(): boolean {
    // `isSuccess` is `null` until a request has settled. The ranked lists may therefore have
    // failed as well, while the public ones must have succeeded.
    const { getForYouWatchlistRequest, getPublicWatchlistsRequest, getTrendingWatchlistRequest } =
      this.watchlistStore;
    return (
      getPublicWatchlistsRequest.isSuccess === true &&
      this.watchlistStore.arePublicWatchlistsKnown &&
      getForYouWatchlistRequest.isSuccess !== null &&
      getTrendingWatchlistRequest.isSuccess !== null &&
      this.watchlistStore.forYouWatchlist !== undefined
    );
  }

  /**
   * An unknown id is added at the end. For a known one, only a name that is different and not
   * empty is written, so the default `''` never wipes a name and following twice changes nothing.
   */
  readonly followWatchlist = async (id: string, name = ''): Promise<void> => {
    const known = this.followedWatchlists.find((entry) => entry.id === id);
    if (!known) await this.updateCachedWatchlists([...this.followedWatchlists, { id, name }]);
    else if (name && name !== known.name) {
      await this.updateCachedWatchlists(
        this.followedWatchlists.map((entry) => (entry === known ? { ...entry, name } : entry)),
      );
    }
  };

  readonly unfollowWatchlist = async (id: string): Promise<void> => {
    if (!this.followedWatchlistIds.includes(id)) return;
    await this.updateCachedWatchlists(this.followedWatchlists.filter((entry) => entry.id !== id));
  };

  /**
   * Spreads the stored value first, so that `isSeeded` survives a change of the lists.
   */
  readonly updateCachedWatchlists = (followedWatchlists: FollowedWatchlistEntry[]): Promise<void> =>
    this.persisted.set({ ...this.persisted.value, followedWatchlists });

  private readonly seedAllWatchlists = (): void => {
    // Entries that are there already keep their place and are not added twice: with '6' followed
    // and '6' and '8' public, only '8' is appended from those.
    const ids = new Set(this.followedWatchlistIds);
    const added = [...this.publicWatchlists, ...this.aiWatchlists].filter(({ id }) => !ids.has(id));
    this.persisted
      .set({ followedWatchlists: [...this.followedWatchlists, ...added], isSeeded: true })
      .catch((error) =>
        logger.warn('[FollowWatchlistStore] failed to seed initial followed watchlists', error),
      );
  };

  /**
   * `undefined` stands for private lists that are not known yet and is skipped. An empty array is
   * truthy, so it does go through and removes the mirrored entries. `toEntry` builds new objects
   * each time, and the structural comparison keeps equal lists from being written again.
   */
  private mirrorPrivateWatchlists() {
    return reaction(
      () =>
        this.isSeeded && this.watchlistStore.arePrivateWatchlistsKnown ? this.privateWatchlists : undefined,
      (lists) => lists && this.syncPrivateWatchlistsToCache(lists),
      { name: '[FollowWatchlistStore] private watchlists', equals: compareStructural, fireImmediately: true },
    );
  }

  private syncPrivateWatchlistsToCache(own: FollowedWatchlistEntry[]): void {
    const seen = new Map([...this.publicWatchlists, ...this.aiWatchlists].map((entry) => [entry.id, entry]));
    // Private entries are dropped here and rebuilt from `own` alone, so a deleted list disappears:
    // '41', 'foryou', 'trending' with only '42' in `own` becomes '42', 'foryou', 'trending'. The
    // others keep their order and take the loaded symbols, or keep the stored ones where the list
    // is not loaded.
    const others = this.followedWatchlists
      .filter(({ isPrivate }) => !isPrivate)
      .map((entry) => ({ ...entry, symbols: seen.get(entry.id)?.symbols ?? entry.symbols }));
    this.updateCachedWatchlists([...own.map((entry) => ({ ...entry, isPrivate: true })), ...others]).catch(
      (error) => logger.warn('[FollowWatchlistStore] failed to sync private watchlists to cache', error),
    );
  }

  /** What an earlier version has stored was the user's own choice already. */
  private async load(): Promise<void> {
    try {
      const stored = await this.persisted.retrieve();
      // With nothing stored, the record stays unseeded and the first seeding still lies ahead. A
      // seeded record needs no migration.
      if (stored === undefined || stored.isSeeded) return;
      await this.persisted.set({ ...migrateFollowWatchlistState(stored), isSeeded: true });
    } catch (error) {
      logger.warn(`[FollowWatchlistStore] ${this.storage.tag} could not be read`, error);
    }
  }
}
