/*
 * Fetches the connector's tree of categories for an account, keeps a copy in storage and derives
 * flat lists from it. The initializer reads the kept copy and fetches side by side; the fetched
 * tree wins over the kept one as soon as it is there. The category getters build on that one tree
 * and leave crypto out while there is no active account.
 */
import { computed, makeObservable, observableRef } from 'mobx';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoSymbolTree, ProtoOrvoSymbolTreeSubCategory } from '#/protocol/generated/instruments';
import type { Example } from '#/state/fitTo';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';

type Dependencies = {
  activeTradingAccountStore: { requestAccountId: string; activeAccount: object | undefined };
  networkStore: Pick<NetworkStore, 'connectorHttpClient'>;
};

/**
 * The word may stand anywhere in the name, so "SB Cryptocurrencies" matches too, but its case
 * counts.
 */
const isCrypto = ({ name }: ProtoOrvoSymbolTreeSubCategory): boolean => name.includes('Cryptocurrencies');

/** For its storage: what another version of the app has left there is drawn before the connector has answered. */
export const SYMBOL_TREE: Example<ProtoOrvoSymbolTree> = {
  categories: [
    {
      categoryName: '',
      subCategories: [{ name: '', symbols: [''], userCategory: '', userSubCategory: '' }, 'name', 'symbols'],
    },
    'subCategories',
  ],
};

/** The connector's categories with the instruments in each. */
export class SymbolTreeStore {
  private readonly dependencies: Dependencies;
  private readonly cache: PersistStore<ProtoOrvoSymbolTree>;
  /**
   * The set that `availableSymbols` handed out last. It is not observable, so the getter may
   * replace it while it is being computed without setting off a reaction.
   */
  private knownSymbols: ReadonlySet<string> = new Set();

  constructor(dependencies: Dependencies, { storage }: { storage: PersistStorage<ProtoOrvoSymbolTree> }) {
    this.dependencies = dependencies;
    this.cache = new PersistStore({ storage, observability: 'ref' });
    makeObservable(this, {
      symbolTree: computed,
      categories: computed,
      isEmpty: computed,
      availableSymbols: computed,
      isLoading: computed,
      isCryptoEnabled: computed,
    });
  }

  readonly request = new RequestStore<ProtoOrvoSymbolTree | undefined>(
    (_, { signal }) => this.fetchTree(signal),
    {
      onError: (error) => logger.debug('[SymbolTreeStore] error on request', error),
      makeAutoObservable: { value: observableRef },
    },
  );

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      // Both clean-ups are registered before the first await, so that a clear during the start
      // already cancels the fetch and ends the retries.
      onClear(this.request.cancel);
      onClear(retryWhileFailing(this.request, () => this.request.fetch()));
      // With `allSettled` the start also completes when the fetch fails, and the kept tree is then
      // what people see.
      await Promise.allSettled([this.cache.retrieve(), this.request.fetch()]);
    },
    { name: 'SymbolTreeStore' },
  );

  get symbolTree(): ProtoOrvoSymbolTree | undefined {
    return this.request.value ?? this.cache.value;
  }

  /** All sub-categories in tree order. Crypto is for people with an account. */
  get categories(): ProtoOrvoSymbolTreeSubCategory[] {
    // Kept data may lack `categories`, as `{}` does, and then counts as an empty tree.
    const all = this.symbolTree?.categories?.flatMap(({ subCategories }) => subCategories) ?? [];
    return this.dependencies.activeTradingAccountStore.activeAccount
      ? all
      : all.filter((category) => !isCrypto(category));
  }

  get isEmpty(): boolean {
    return this.categories.length === 0;
  }

  /** The same set while its members are the same, in whatever order, so that a refreshed tree sets nothing off. */
  get availableSymbols(): ReadonlySet<string> {
    const names = new Set(this.categories.flatMap(({ symbols }) => symbols));
    const known = this.knownSymbols;
    // With equal sizes, one direction is enough to compare: {B, A} against a known {A, B} keeps
    // the old set, {A, C} replaces it.
    if (names.size !== known.size || [...names].some((name) => !known.has(name))) this.knownSymbols = names;
    return this.knownSymbols;
  }

  get isLoading(): boolean {
    return this.request.isLoading;
  }

  get isCryptoEnabled(): boolean {
    return !!this.dependencies.activeTradingAccountStore.activeAccount && this.categories.some(isCrypto);
  }

  private async fetchTree(signal: AbortSignal): Promise<ProtoOrvoSymbolTree | undefined> {
    const { activeTradingAccountStore, networkStore } = this.dependencies;
    const { tree } = await networkStore.connectorHttpClient.getSymbolsTree({
      accountId: activeTradingAccountStore.requestAccountId,
    });
    // The client is not given the signal, so a cancelled call may still answer. That late tree
    // must not reach the storage.
    if (signal.aborted) return undefined;
    // Caught here, because a tree that cannot be stored is still a good answer to the request.
    await this.cache.set(tree).catch((error) => {
      logger.warn('[SymbolTreeStore] The symbol tree could not be kept for the next start', error);
    });
    return tree;
  }
}
