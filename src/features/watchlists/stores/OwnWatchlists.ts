import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { settleLostReply } from '#/network/connector/settleLostReply';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';
import { arrayElementComparator } from '#/state/equality';
import { RequestStore } from '#/state/RequestStore';
import { warnOfFailure } from '#/state/warnOfFailure';

export type OwnWatchlistsDependencies = {
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient'>;
};

type Change = (watchlist: ProtoOrvoWatchlist) => ProtoOrvoWatchlist;
type Edit = { id: number; change: Change };

export type NewWatchlist = { name: string; description?: string; symbols: string[] };

const isSame = (a: ProtoOrvoWatchlist, b: ProtoOrvoWatchlist): boolean =>
  a.name === b.name && arrayElementComparator(a.symbols, b.symbols);

/**
 * The user's own lists, complete, with the instruments that only another account can see. A change shows at once,
 * and goes when the connector refuses it. The changes of one list are sent one after another, each made of what
 * the connector holds by then, so that none takes another one back.
 */
export class OwnWatchlists {
  private readonly stores: OwnWatchlistsDependencies;
  private readonly edits = observable.array<Edit>([], { deep: false });
  private readonly lastSent = new Map<number, Promise<unknown>>();

  constructor(stores: OwnWatchlistsDependencies) {
    this.stores = stores;
    makeObservable<this, 'setStored'>(this, { complete: computed, setStored: action });
  }

  readonly request = new RequestStore<ProtoOrvoWatchlist[]>(
    async () => {
      if (!this.stores.activeTradingAccountStore.requestAccountId || this.stores.isRetired) return [];
      const { list } = await this.client.getWatchlists({ public: false });
      return list.filter(({ common }) => !common).sort((a, b) => b.id - a.id);
    },
    {
      onError: warnOfFailure('[WatchlistStore] Failed to fetch private watchlists:'),
      makeAutoObservable: { value: observableRef },
    },
  );

  /** As the user sees them: with the changes that are still on their way. */
  get complete(): ProtoOrvoWatchlist[] {
    const lists = this.request.value ?? [];
    if (this.edits.length === 0) return lists;
    return lists.map((watchlist) =>
      this.edits
        .filter(({ id }) => id === watchlist.id)
        .reduce((changed, { change }) => change(changed), watchlist),
    );
  }

  readonly reload = (): Promise<ProtoOrvoWatchlist[]> => this.request.fetch(undefined, { isRefresh: true });

  async create({ name, description = '', symbols }: NewWatchlist): Promise<ProtoOrvoWatchlist> {
    this.checkAccount();
    const known = new Set(this.request.value?.map(({ id }) => id));
    const { id, ...reply } = await settleLostReply(
      () => this.client.addWatchlist({ name, description, symbols }),
      async () =>
        (await this.reload()).find((watchlist) => !known.has(watchlist.id) && watchlist.name === name),
    );
    const created = { ...reply, id, common: false, favorite: false };
    this.setStored((lists) => [created, ...lists.filter((watchlist) => watchlist.id !== id)]);
    return created;
  }

  async delete(id: number): Promise<void> {
    this.checkAccount();
    await settleLostReply(
      () => this.client.deleteWatchlist({ watchlistId: id }),
      async () =>
        (await this.reload()).some((watchlist) => watchlist.id === id) ? undefined : { success: true },
    );
    this.setStored((lists) => lists.filter((watchlist) => watchlist.id !== id));
  }

  /** Does nothing for a list that is not there. */
  async change(id: number, change: Change): Promise<void> {
    if (!this.find(id)) return;
    const edit: Edit = { id, change };
    runInAction(() => this.edits.push(edit));
    const sending = this.sendAfter(this.lastSent.get(id), edit);
    this.lastSent.set(id, sending);
    try {
      await sending;
    } finally {
      if (this.lastSent.get(id) === sending) this.lastSent.delete(id);
    }
  }

  private async sendAfter(previous: Promise<unknown> | undefined, edit: Edit): Promise<void> {
    const { id, change } = edit;
    await previous?.catch(() => {});
    try {
      this.checkAccount();
      const watchlist = this.find(id);
      if (!watchlist) return;
      const wanted = change(watchlist);
      const { name, description, symbols, favorite } = wanted;
      await settleLostReply(
        () => this.client.updateWatchlist({ id, name, description, symbols, favorite }),
        async () => (await this.reload()).find((stored) => stored.id === id && isSame(stored, wanted)),
      );
      runInAction(() => {
        this.edits.remove(edit);
        this.setStored((lists) => lists.map((stored) => (stored.id === id ? wanted : stored)));
      });
    } catch (error) {
      this.reload();
      throw error;
    } finally {
      runInAction(() => this.edits.remove(edit));
    }
  }

  /** A list that is being read may be from before the change, so it is read again. */
  private setStored(update: (lists: ProtoOrvoWatchlist[]) => ProtoOrvoWatchlist[]): void {
    const { request } = this;
    if (request.value) request.value = update(request.value);
    if (request.isRunning || !request.value) this.reload();
  }

  private find(id: number): ProtoOrvoWatchlist | undefined {
    return this.request.value?.find((watchlist) => watchlist.id === id);
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }

  /** After a switch of account the stores already speak for the next one. */
  private checkAccount(): void {
    if (this.stores.isRetired || !this.stores.activeTradingAccountStore.requestAccountId) {
      throw new Error('[WatchlistStore] No trading account in use');
    }
  }
}
