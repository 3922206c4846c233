import { when } from 'mobx';
import { nameAccount } from '#/features/trading/logic/nameAccount';
import { isOutcomeUnknown, reportUnknownOutcome } from '#/features/trading/stores/reportUnknownOutcome';
import { logger } from '#/logging/logger';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import { groupSettled } from '#/state/groupSettled';
import { RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { PortfolioDependencies } from './PortfolioDependencies';

export type FailureToast = { title: string; description?: string; autoHide?: boolean };

type Batch<Trade> = { trades: readonly Trade[]; failure: FailureToast };

type Kind<Trade> = {
  send: (trade: Trade, accountId: string) => Promise<unknown>;
  getListed: () => readonly Trade[];
  getId: (trade: Trade) => string | number;
};

type Params = { toastBottomOffset: number; onEnd: () => void };

const getToastId = ({ title }: FailureToast): string => `trades-failure ${title}`;

/** Closes positions and cancels orders: one call for each trade, one batch at a time, and nothing twice. */
export class TradeBatches {
  readonly closeRequest = new RequestStore<void, Batch<ProtoOrvoPosition>>((batch) =>
    this.run(batch, {
      send: ({ side, positionId, symbol }, accountId) =>
        this.client.closePosition({ side, accountId, positionId, symbol, volume: 'whole' }),
      getListed: () => this.stores.portfolioStore.positions,
      getId: ({ positionId }) => positionId,
    }),
  );

  readonly cancelRequest = new RequestStore<void, Batch<ProtoOrvoOrder>>((batch) =>
    this.run(batch, {
      send: ({ orderCode }, accountId) => this.client.cancelOrder({ accountId, orderCode }),
      getListed: () => this.stores.portfolioStore.orders,
      getId: ({ orderId }) => orderId,
    }),
  );

  private readonly stores: PortfolioDependencies;
  private readonly params: Params;

  constructor(stores: PortfolioDependencies, params: Params) {
    this.stores = stores;
    this.params = params;
  }

  get isBusy(): boolean {
    return this.closeRequest.isLoading || this.cancelRequest.isLoading;
  }

  /** The portfolio store follows a switch of account, so a retired model would select another account's trades. */
  get canSend(): boolean {
    return !this.isBusy && !this.stores.isRetired;
  }

  async close(trades: readonly ProtoOrvoPosition[], failure: FailureToast): Promise<void> {
    if (this.canSend) await this.closeRequest.fetch({ trades, failure });
  }

  async cancel(trades: readonly ProtoOrvoOrder[], failure: FailureToast): Promise<void> {
    if (this.canSend) await this.cancelRequest.fetch({ trades, failure });
  }

  showFailure(toast: FailureToast): void {
    const { toastStore } = this.stores;
    const id = getToastId(toast);
    toastStore.hide(id);
    toastStore.show({
      ...toast,
      id,
      type: ToastType.Error,
      ...this.placement,
      closable: true,
      // Or any toast that is still showing would keep it away, and the sheet would close as after a success.
      fromWs: true,
    });
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }

  /** Above the buttons that a second attempt needs. */
  private get placement() {
    return { bottomOffset: this.params.toastBottomOffset, isShownInTabs: true };
  }

  /** Waits for lists without the accepted trades. False when one stays and the socket was not there to say why. */
  private async awaitOutcome(isListed: () => boolean): Promise<boolean> {
    const { portfolioStore } = this.stores;
    let wasStale = false;
    const stopWatching = when(
      () => portfolioStore.isStale,
      () => {
        wasStale = true;
      },
    );
    const gone = when(() => !isListed());
    await Promise.race([portfolioStore.refresh(), gone.catch(() => {})]);
    gone.cancel();
    stopWatching();
    return !(wasStale && isListed());
  }

  private async run<Trade>({ trades, failure }: Batch<Trade>, { send, getListed, getId }: Kind<Trade>) {
    const { stores } = this;
    // The failure of an earlier attempt would stand beside this one's success.
    stores.toastStore.hide(getToastId(failure));
    // Nothing is awaited between the choice of the trades and here, so they are this account's.
    const { activeAccount, requestAccountId } = stores.activeTradingAccountStore;
    const results = await Promise.allSettled(trades.map(async (trade) => send(trade, requestAccountId)));
    const { errors } = groupSettled(results);
    if (errors.length > 0)
      logger.warn(`[TradeBatches] ${errors.length} of ${trades.length} calls failed`, errors[0]);

    const isUnknown = errors.some(isOutcomeUnknown);
    const accepted = new Set(trades.filter((_, index) => results[index]?.status === 'fulfilled').map(getId));
    const isListed = () => !stores.isRetired && getListed().some((trade) => accepted.has(getId(trade)));
    const report = () => reportUnknownOutcome(stores, { account: activeAccount, ...this.placement });
    if (isUnknown) await report();
    // A row that is still there invites a second attempt. It has been read back, so the report is not waited for.
    else if (isListed() && !(await this.awaitOutcome(isListed))) report();

    // Before the request ends: the sheet must not be idle for a moment, with the figures of trades that are gone.
    this.params.onEnd();
    if (errors.length === 0 || isUnknown) return;
    if (!stores.isRetired) return this.showFailure(failure);
    // The lists on screen are another account's by now, and say nothing of it.
    this.showFailure({
      ...failure,
      title: nameAccount(stores.localeStore.strings, activeAccount?.login, failure.title),
      autoHide: false,
    });
  }
}
