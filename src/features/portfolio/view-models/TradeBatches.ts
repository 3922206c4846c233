/*
 * Turns a list of trades into one server call each and reports when the batch has ended. `close`
 * and `cancel` check that sending is allowed, then run their request, which pairs each call with a
 * test of whether its trade is still listed. Both go through `settle`, which waits for the shared
 * settling code and then calls `onEnd`. The loading flags of the two requests together make the
 * model busy, so a close also blocks a cancel.
 */
import { closingPositions } from '#/features/trading/stores/closingPositions';
import {
  type FailureToast,
  settleTradeCalls,
  showTradeFailure,
  type TradeChange,
} from '#/features/trading/stores/settleTradeCalls';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import { RequestStore } from '#/state/RequestStore';
import type { PortfolioDependencies } from './PortfolioDependencies';

type Batch<Trade> = { trades: readonly Trade[]; failure: FailureToast };

type Params = { onEnd: () => void };

/** Closes positions and cancels orders: one call for each trade, one batch at a time, and nothing twice. */
export class TradeBatches {
  private readonly closeAppPositionsRequest = new RequestStore(
    async ({ trades, failure }: Batch<ProtoOrvoPosition>) => {
      const calls = trades.map(({ side, positionId, symbol }) => ({
        send: (accountId: string) => {
          const reply = this.client.closePosition({ side, accountId, positionId, symbol, volume: 'whole' });
          // Held under account and position until the reply and the refresh after it are done,
          // which is what `close` checks to avoid sending the same position again. The bare reply
          // is returned, so the sender learns the answer without waiting for the refresh.
          closingPositions.hold(accountId, positionId, reply.then(this.stores.portfolioStore.refresh));
          return reply;
        },
        // Reads the store when called, not when the batch is built, so it sees refreshed lists.
        isOutstanding: () =>
          this.stores.portfolioStore.positions.some((position) => position.positionId === positionId),
      }));
      await this.settle(calls, failure);
    },
  );

  private readonly cancelOrdersRequest = new RequestStore(
    async ({ trades, failure }: Batch<ProtoOrvoOrder>) => {
      // The server is given `orderCode`, while the list is searched by `orderId`. Both are taken
      // from the same order.
      const calls = trades.map(({ orderCode, orderId }) => ({
        send: (accountId: string) => this.client.cancelOrder({ accountId, orderCode }),
        isOutstanding: () => this.stores.portfolioStore.orders.some((order) => order.orderId === orderId),
      }));
      await this.settle(calls, failure);
    },
  );

  private readonly stores: PortfolioDependencies;
  private readonly params: Params;

  constructor(stores: PortfolioDependencies, params: Params) {
    this.stores = stores;
    this.params = params;
  }

  get isLoadingPositionsClosure(): boolean {
    return this.closeAppPositionsRequest.isLoading;
  }

  get isLoadingOrdersCancellation(): boolean {
    return this.cancelOrdersRequest.isLoading;
  }

  get isBusy(): boolean {
    return this.isLoadingPositionsClosure || this.isLoadingOrdersCancellation;
  }

  /** The portfolio store follows a switch of account, so a retired model would select another account's trades. */
  get canSend(): boolean {
    return !this.isBusy && !this.stores.isRetired;
  }

  async close(trades: readonly ProtoOrvoPosition[], failure: FailureToast): Promise<void> {
    // A batch asked for while another runs is dropped, not queued.
    if (!this.canSend) return;
    const { requestAccountId } = this.stores.activeTradingAccountStore;
    // Leaves out positions whose closing is already under way: of 1, 2 and 3 with 2 held, 1 and 3
    // are sent.
    const left = trades.filter(({ positionId }) => !closingPositions.has(requestAccountId, positionId));
    await this.closeAppPositionsRequest.fetch({ trades: left, failure });
  }

  async cancel(trades: readonly ProtoOrvoOrder[], failure: FailureToast): Promise<void> {
    if (this.canSend) await this.cancelOrdersRequest.fetch({ trades, failure });
  }

  showFailure(failure: FailureToast): void {
    showTradeFailure(this.stores, failure);
  }

  /** A call without an answer holds up no other trade for longer than a few seconds. */
  private async settle(calls: readonly TradeChange[], failure: FailureToast): Promise<void> {
    // Makes a promise of the callback, so the request stays pending until the whole batch has
    // settled, not just until the calls are out.
    await new Promise<void>((onEnd) => {
      settleTradeCalls(this.stores, calls, { failure, onEnd });
    });
    // Runs inside the request, before it resolves, so the owner hears of the end while the request
    // is still finishing.
    this.params.onEnd();
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }
}
