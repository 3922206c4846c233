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
  /** As the connector had them when the user arranged them. */
  symbolsBefore?: Record<string, string[]>;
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

const hasSameOrder = (one: readonly string[], other: readonly string[]): boolean => {
  const [inOne, inOther] = [new Set(one), new Set(other)];
  return arrayElementComparator(
    one.filter((name) => inOther.has(name)),
    other.filter((name) => inOne.has(name)),
  );
};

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
    this.save(({ followedWatchlistsOrder = [] }) => ({
      followedWatchlistsOrder: [...new Set([...ids, ...followedWatchlistsOrder])],
    }));

  readonly removeFromFollowedWatchlistsOrder = (id: string): Promise<void> =>
    this.save(({ followedWatchlistsOrder = [] }) => ({
      followedWatchlistsOrder: followedWatchlistsOrder.filter((other) => other !== id),
    }));

  /** Never fails: the list that it is for exists already. */
  readonly prependToFollowedWatchlistsOrder = (id: string): Promise<void> =>
    this.setFollowedWatchlistsOrder([id]).catch((error) => {
      logger.warn('[WatchlistOrderStore] Failed to persist followed watchlists order', error);
    });

  /** `before` is the order that the connector has. */
  readonly setSymbolsOrder = (
    watchlistId: string,
    symbols: readonly string[],
    before: readonly string[],
  ): Promise<void> =>
    this.save(({ symbolsBefore, symbolsOrder }) => ({
      symbolsOrder: { ...symbolsOrder, [watchlistId]: [...symbols] },
      symbolsBefore: { ...symbolsBefore, [watchlistId]: [...before] },
    }));

  /** The connector has it now, and another device may change it. A newer one stays. */
  readonly forgetSymbolsOrder = async (watchlistId: string, sent: readonly string[]): Promise<void> => {
    if (!arrayElementComparator(this.symbolsOrder(watchlistId), sent)) return;
    await this.setSymbolsOrder(watchlistId, [], []).catch((error) => {
      logger.warn('[WatchlistOrderStore] Failed to forget the symbol order', error);
    });
  };

  /**
   * As the user has arranged them on this device. Once the connector has another order than the one that was arranged,
   * that is either this one or a newer one from another device, and holds.
   */
  readonly getOrderedSymbolsForWatchlist = (watchlistId: string, symbols: readonly string[]): string[] => {
    const before = this.order.value?.symbolsBefore?.[watchlistId];
    const isOutdated = before !== undefined && !hasSameOrder(before, symbols);
    return isOutdated ? [...symbols] : putInOrder(symbols, this.symbolsOrder(watchlistId), getText);
  };

  readonly getOrderedWatchlistsById = <Item extends object>(
    watchlists: readonly Item[],
    getId: (watchlist: Item) => string,
  ): Item[] => putInOrder(watchlists, this.followedWatchlistsOrder, getId);

  private async load(): Promise<void> {
    await this.order.retrieve().catch((error) => {
      logger.warn('[WatchlistOrderStore] The order could not be read', error);
    });
  }

  private save(change: (stored: Order) => Order): Promise<void> {
    // What is arranged before the start must not replace what is stored.
    if (!this.order.value) this.load();
    const stored = this.order.value ?? {};
    return this.order.set({ ...stored, ...change(stored) });
  }
}
