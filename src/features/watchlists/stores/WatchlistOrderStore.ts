import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import { arrayElementComparator } from '#/state/equality';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

type Order = {
  followedWatchlistsOrder?: string[];
  /** The instruments of a list, by its id. */
  symbolsOrder?: Record<string, string[]>;
};

/** The items of the order first, then the others as they come. */
const putInOrder = <Item extends object | string>(
  items: readonly Item[],
  order: readonly string[],
  getId: (item: Item) => string,
) => {
  const byId = new Map(items.map((item) => [getId(item), item]));
  const ordered = new Set(order.flatMap((id) => byId.get(id) ?? []));
  return [...ordered, ...items.filter((item) => !ordered.has(item))];
};

const getText = (text: string) => text;

/**
 * How the user has arranged the lists, and the instruments of a list until the connector has their order. Kept for
 * each account on this device.
 */
export class WatchlistOrderStore {
  private readonly order: PersistStore<Order>;

  constructor({ storage }: { storage: PersistStorage<Order> }) {
    this.order = new PersistStore({ storage, defaultValue: {}, observability: 'ref' });
    makeObservable(this, { followedWatchlistsOrder: computed });
  }

  readonly initializer = new InitializerStore(() => this.load(), { name: 'WatchlistOrderStore' });

  get followedWatchlistsOrder(): string[] {
    return this.order.value?.followedWatchlistsOrder ?? [];
  }

  readonly symbolsOrder = (watchlistId: string): string[] =>
    this.order.value?.symbolsOrder?.[watchlistId] ?? [];

  /** Lists that cannot be seen just now keep their places, after those given. */
  readonly setFollowedWatchlistsOrder = (ids: readonly string[]): Promise<void> =>
    this.save({ followedWatchlistsOrder: [...new Set([...ids, ...this.followedWatchlistsOrder])] });

  readonly removeFromFollowedWatchlistsOrder = (id: string): Promise<void> =>
    this.save({ followedWatchlistsOrder: this.followedWatchlistsOrder.filter((other) => other !== id) });

  /** Never fails: the list that it is for exists already. */
  readonly prependToFollowedWatchlistsOrder = (id: string): Promise<void> =>
    this.setFollowedWatchlistsOrder([id]).catch((error) => {
      logger.warn('[WatchlistOrderStore] Failed to persist followed watchlists order', error);
    });

  readonly setSymbolsOrder = (watchlistId: string, symbols: readonly string[]): Promise<void> =>
    this.save({ symbolsOrder: { ...this.order.value?.symbolsOrder, [watchlistId]: [...symbols] } });

  /**
   * The connector has this order now, which another device or account may change: one that stayed here would hide
   * theirs, and be sent over it. A newer one stays.
   */
  readonly forgetSymbolsOrder = async (watchlistId: string, symbols: readonly string[]): Promise<void> => {
    if (!arrayElementComparator(this.getOrderedSymbolsForWatchlist(watchlistId, symbols), symbols)) return;
    await this.setSymbolsOrder(watchlistId, []).catch((error) => {
      logger.warn('[WatchlistOrderStore] Failed to forget the symbol order', error);
    });
  };

  readonly getOrderedSymbolsForWatchlist = (watchlistId: string, symbols: readonly string[]): string[] =>
    putInOrder(symbols, this.symbolsOrder(watchlistId), getText);

  readonly getOrderedWatchlistsById = <Item extends object>(
    watchlists: readonly Item[],
    getId: (watchlist: Item) => string,
  ): Item[] => putInOrder(watchlists, this.followedWatchlistsOrder, getId);

  private async load(): Promise<void> {
    await this.order.retrieve().catch((error) => {
      logger.warn('[WatchlistOrderStore] The order could not be read', error);
    });
  }

  private save(change: Order): Promise<void> {
    // What is arranged before the start must not replace what is stored.
    if (!this.order.value) this.load();
    return this.order.set({ ...this.order.value, ...change });
  }
}
