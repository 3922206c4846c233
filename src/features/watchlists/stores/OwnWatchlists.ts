import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { settleLostReply } from '#/network/connector/settleLostReply';
import { isOutcomeUnknown } from '#/network/connector/TradingSDKError';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';
import { arrayElementComparator } from '#/state/equality';
import { getAge } from '#/state/getAge';
import { RequestStore } from '#/state/RequestStore';
import { warnOfFailure } from '#/state/warnOfFailure';

export type OwnWatchlistsDependencies = {
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly connectorUrlManagerStore: { readonly connectorDetails: { readonly url: string } | undefined };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient'>;
};

type Change = (watchlist: ProtoOrvoWatchlist) => ProtoOrvoWatchlist;
type Edit = { id: number; change: Change };
/** Changes of one list that go in one request. */
type Batch = { edits: Edit[]; sending: Promise<void> };

export type NewWatchlist = { name: string; description?: string; symbols: string[] };

/** For so long, no other device is thought to have changed what was read. */
const FRESH_MS = 1000;

const isSame = (a: ProtoOrvoWatchlist, b: ProtoOrvoWatchlist): boolean =>
  a.name === b.name && arrayElementComparator(a.symbols, b.symbols);

/**
 * The user's own lists, complete, with the instruments that only another account can see. A change shows at once,
 * and goes when the connector refuses it. Changes of one list that come while another is on its way wait for it, and
 * are then made of what the connector holds by then, so that none takes another one back.
 */
export class OwnWatchlists {
  private readonly stores: OwnWatchlistsDependencies;
  private readonly edits = observable.array<Edit>([], { deep: false });
  private readonly lastSent = new Map<number, Promise<void>>();
  private readonly waiting = new Map<number, Batch>();
  private readAt = 0;
  /** The lists from before the one of which nobody knows whether it was made. */
  private idsBeforeLoss: ReadonlySet<number> | undefined = undefined;

  constructor(stores: OwnWatchlistsDependencies) {
    this.stores = stores;
    makeObservable<this, 'setStored'>(this, { complete: computed, setStored: action });
  }

  readonly request: RequestStore<ProtoOrvoWatchlist[]> = new RequestStore(
    async (_, { signal }) => {
      // Screens show these stores until they have left.
      if (this.stores.isRetired) return this.request.value ?? [];
      if (!this.stores.activeTradingAccountStore.requestAccountId) return [];
      const startedAt = Date.now();
      const lists = await this.read();
      // Another reading has taken the place of one that was cancelled.
      if (!signal.aborted) this.readAt = startedAt;
      return lists;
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
    // The connection may have been gone for too long to look. Whoever tries again wants one list, not two.
    const standing = this.idsBeforeLoss && (await this.findNew(name, this.idsBeforeLoss));
    this.idsBeforeLoss = undefined;
    const { id, ...reply } = standing ?? (await this.sendNew({ name, description, symbols }));
    const created = { ...reply, id, common: false, favorite: false };
    this.setStored((lists) => [created, ...lists.filter((watchlist) => watchlist.id !== id)]);
    return created;
  }

  async delete(id: number): Promise<void> {
    this.checkAccount();
    const isGone = async () =>
      (await this.read()).some((watchlist) => watchlist.id === id) ? undefined : { success: true };
    try {
      await settleLostReply(() => this.client.deleteWatchlist({ watchlistId: id }), isGone);
    } catch (error) {
      // The connector refuses to delete what has gone already.
      if (!(await isGone().catch(() => undefined))) throw error;
    }
    this.setStored((lists) => lists.filter((watchlist) => watchlist.id !== id));
  }

  /** Does nothing for a list that is not there. */
  async change(id: number, change: Change): Promise<void> {
    if (!this.find(id)) return;
    const edit: Edit = { id, change };
    runInAction(() => this.edits.push(edit));
    const batch = this.waiting.get(id) ?? this.openBatch(id);
    batch.edits.push(edit);
    await batch.sending;
  }

  private openBatch(id: number): Batch {
    const edits: Edit[] = [];
    const sending = this.sendAfter(this.lastSent.get(id), id, edits);
    const batch = { edits, sending };
    this.waiting.set(id, batch);
    this.lastSent.set(id, sending);
    return batch;
  }

  private async sendAfter(previous: Promise<void> | undefined, id: number, edits: Edit[]): Promise<void> {
    const url = this.connectorUrl;
    await previous?.catch(() => {});
    this.waiting.delete(id);
    const remove = () => {
      for (const edit of edits) this.edits.remove(edit);
    };
    try {
      // The lists are the user's, so a switch of account takes back nothing, unless it leads to another connector.
      if (!url || url !== this.connectorUrl) throw new Error('[WatchlistStore] Another connector is in use');
      const made = await this.send(id, (list) =>
        edits.reduce((changed, { change }) => change(changed), list),
      );
      runInAction(() => {
        remove();
        this.setStored((lists) => lists.map((stored) => (stored.id === id ? made : stored)));
      });
    } catch (error) {
      this.readAt = 0;
      this.reload();
      throw error;
    } finally {
      runInAction(remove);
    }
  }

  /** Gives the list as the connector then holds it. */
  private async send(id: number, change: Change): Promise<ProtoOrvoWatchlist> {
    const isFresh = getAge(this.readAt) < FRESH_MS;
    // The whole list is sent, and would take back what another device has changed meanwhile.
    const watchlist = isFresh ? this.find(id) : (await this.read()).find((stored) => stored.id === id);
    if (!watchlist) throw new Error('[WatchlistStore] The list has gone');
    const wanted = change(watchlist);
    if (isSame(wanted, watchlist)) return watchlist;
    const { name, description, symbols, favorite } = wanted;
    return settleLostReply(
      async () => {
        await this.client.updateWatchlist({ id, name, description, symbols, favorite });
        return wanted;
      },
      async () => (await this.read()).find((stored) => stored.id === id && isSame(stored, change(stored))),
    );
  }

  private async sendNew(watchlist: Required<NewWatchlist>) {
    const known = new Set(this.request.value?.map(({ id }) => id));
    try {
      return await settleLostReply(
        () => this.client.addWatchlist(watchlist),
        () => this.findNew(watchlist.name, known),
      );
    } catch (error) {
      if (isOutcomeUnknown(error)) this.idsBeforeLoss = known;
      throw error;
    }
  }

  private async findNew(name: string, known: ReadonlySet<number>): Promise<ProtoOrvoWatchlist | undefined> {
    return (await this.read()).find((watchlist) => !known.has(watchlist.id) && watchlist.name === name);
  }

  private async read(): Promise<ProtoOrvoWatchlist[]> {
    const { list } = await this.client.getWatchlists({ public: false });
    return list.filter(({ common }) => !common).sort((a, b) => b.id - a.id);
  }

  /** A list that is being read may be from before the change, so it is read again, as after a failure. */
  private setStored(update: (lists: ProtoOrvoWatchlist[]) => ProtoOrvoWatchlist[]): void {
    const { request } = this;
    if (request.value) request.value = update(request.value);
    if (request.isSuccess !== true) this.reload();
  }

  private find(id: number): ProtoOrvoWatchlist | undefined {
    return this.request.value?.find((watchlist) => watchlist.id === id);
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }

  private get connectorUrl(): string | undefined {
    return this.stores.connectorUrlManagerStore.connectorDetails?.url;
  }

  /** After a switch of account the stores already speak for the next one. */
  private checkAccount(): void {
    if (this.stores.isRetired || !this.stores.activeTradingAccountStore.requestAccountId) {
      throw new Error('[WatchlistStore] No trading account in use');
    }
  }
}
