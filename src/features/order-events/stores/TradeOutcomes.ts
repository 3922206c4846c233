import { reaction, when } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import {
  isOutcomeUnknown,
  reportUnknownOutcome,
  type UnknownOutcomeDependencies,
  withdrawUnknownOutcome,
} from '#/features/trading/stores/reportUnknownOutcome';
import { logger } from '#/logging/logger';
import type { TradeCall, TradeFollower, TradeReply } from '#/network/connector/TradeCall';
import type { NetworkStore } from '#/network/NetworkStore';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { appState } from '#/platform/lifecycle/appState';
import { randomUuid } from '#/platform/security/randomUuid';
import type { Disposer } from '#/state/InitializerStore';
import { FollowedTrade } from '../logic/FollowedTrade';
import { fetchPastEvents } from '../logic/fetchPastEvents';
import type { ConnectorEvent } from '../logic/OrderEvent';
import type { PastEvent } from '../logic/readPastEvents';

/** How long an event may take while the line is sound: after a reply, and after a reply that was lost. */
const PATIENCE_MS = 5000;
const SHORT_PATIENCE_MS = 1000;
const PAUSE_MS = 1500;
/** A button may be waiting for it. */
const LONGEST_LOOK_MS = 5000;
const MOST_LOOKS = 4;
/** By then, the same order is a new wish. */
const LONGEST_DOUBT_MS = 600_000;
const REMEMBERED_ORDERS = 1000;

export type TradeOutcomesDependencies = UnknownOutcomeDependencies & {
  readonly activeTradingAccountStore: {
    readonly activeAccount: Pick<TradingAccount, 'accountId' | 'login'> | undefined;
    readonly requestAccountId: string;
  };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly portfolioStore: Pick<PortfolioStore, 'positions' | 'orders' | 'readBack' | 'refresh'>;
};

type Options = {
  /** Takes an event that was never pushed the same way as a push. */
  tell: (event: PastEvent) => void;
};

const waitFor = (condition: () => boolean, timeout: number): Promise<void> =>
  when(condition, { timeout }).catch(() => {});

const awaitForeground = (): Promise<void> =>
  new Promise((resolve) => {
    if (appState.current !== 'background') return resolve();
    const stop = appState.subscribe((status) => {
      if (status === 'background') return;
      stop();
      resolve();
    });
  });

/** Those of a new order, the order itself first; none in the reply to a close. */
const listOrderIds = (reply: TradeReply): number[] =>
  (reply.order ?? [reply]).flatMap(({ orderId }) => orderId || []);

/**
 * Follows each trading call from the press until the user knows what became of it. That is the work of the event. Where
 * it stays away, the order history says the same, and where that fails too, the user learns that nobody knows.
 */
export class TradeOutcomes {
  private followed: readonly FollowedTrade[] = [];
  /** The last event of each order. */
  private readonly heard = new Map<number, ConnectorEvent>();
  private readonly stores: TradeOutcomesDependencies;
  private readonly options: Options;

  constructor(stores: TradeOutcomesDependencies, options: Options) {
    this.stores = stores;
    this.options = options;
  }

  /** For the set-up of the store that owns it. */
  start(): Disposer[] {
    const { connectorHttpClient, connectorWebSocketClient } = this.stores.networkStore;
    const loseLine = () => {
      for (const trade of this.followed) trade.loseLine();
    };
    return [
      connectorHttpClient.followTrades(this.follow),
      connectorWebSocketClient.onDisconnect(loseLine),
      reaction(() => this.stores.activeTradingAccountStore.requestAccountId, loseLine),
      connectorWebSocketClient.onConnect(() => {
        for (const trade of this.followed) if (trade.isInDoubt) this.look(trade);
      }),
    ];
  }

  /** Takes each event once, and says whether a press is waiting for it. */
  hear(event: ConnectorEvent): boolean {
    const trade = this.followed.find((each) => each.hear(event));
    if (trade?.isTold) this.end(trade);
    if (event.orderId) this.heard.set(event.orderId, event);
    if (this.heard.size > REMEMBERED_ORDERS) this.heard.delete(this.heard.keys().next().value!);
    return trade !== undefined;
  }

  private readonly follow: TradeFollower = async (call, send) => {
    const trade = this.begin(call);
    const reply = send(trade.context.clientMsgId).then(
      (answer) => this.settle(trade, listOrderIds(answer)),
      (error) => trade.fail(error),
    );
    await Promise.race([reply, this.outliveReply(trade)]);
    if (!trade.failure) {
      if (!trade.isTold) this.findOut(trade);
      return;
    }
    if (isOutcomeUnknown(trade.failure)) {
      await waitFor(() => trade.isHeard || trade.wasLineAway, SHORT_PATIENCE_MS);
      if (!trade.isHeard) await this.look(trade);
      if (trade.isHeard) {
        if (!trade.isTold) this.findOut(trade);
        return;
      }
      trade.isInDoubt = true;
    } else this.end(trade);
    throw trade.failure;
  };

  private begin(call: TradeCall): FollowedTrade {
    const { activeTradingAccountStore, networkStore, portfolioStore } = this.stores;
    const { connectorHttpClient, connectorWebSocketClient } = networkStore;
    this.followed = this.followed.filter(({ sentAt }) => Date.now() - sentAt < LONGEST_DOUBT_MS);
    // The connector may still get the first one, and drops the second by its id.
    const text = JSON.stringify(call);
    const earlier = this.followed.find((each) => each.isInDoubt && JSON.stringify(each.call) === text);
    if (earlier) this.end(earlier);
    const trade = new FollowedTrade(call, {
      clientMsgId: earlier?.context.clientMsgId ?? randomUuid(),
      account: activeTradingAccountStore.activeAccount,
      address: connectorHttpClient.getAddress(),
      portfolio: portfolioStore,
      heardIds: this.heard.keys(),
      wasLineAway: connectorWebSocketClient.state !== 'connected',
    });
    this.followed = [...this.followed, trade];
    return trade;
  }

  private settle(trade: FollowedTrade, orderIds: readonly number[]): void {
    trade.settle(orderIds);
    // Its own event may have come while that of another order was taken for it.
    const event = trade.call.method === 'placeOrder' && this.heard.get(orderIds[0] ?? 0);
    if (event && !trade.isTold) trade.hear(event);
    if (trade.isTold) this.end(trade);
  }

  private end(trade: FollowedTrade): void {
    this.followed = this.followed.filter((each) => each !== trade);
    if (trade.isInDoubt && !this.followed.some(({ isInDoubt }) => isInDoubt)) {
      withdrawUnknownOutcome(this.stores);
    }
  }

  /** A hung reply is given up after a minute. Whoever has heard of the trade does not wait for that. */
  private async outliveReply(trade: FollowedTrade): Promise<void> {
    const isOver = () => trade.isHeard || trade.isSettled;
    await waitFor(isOver, PATIENCE_MS);
    while (!isOver()) {
      await this.look(trade);
      await waitFor(isOver, PATIENCE_MS);
    }
    // It mostly comes right after the event, and is worth the moment.
    await waitFor(() => trade.isSettled, SHORT_PATIENCE_MS);
  }

  /** Sees to it that an accepted trade does not end without a word. */
  private async findOut(trade: FollowedTrade): Promise<void> {
    await waitFor(() => trade.isTold || trade.wasLineAway, PATIENCE_MS);
    let hasRead = false;
    for (let look = 1; look <= MOST_LOOKS && !trade.isTold; look += 1) {
      hasRead = await this.look(trade);
      await waitFor(() => trade.isTold, PAUSE_MS);
    }
    // Nobody is signed in any more.
    if (trade.isTold || !this.stores.activeTradingAccountStore.requestAccountId) return;
    const rejection = hasRead && trade.createRejection();
    if (rejection) this.tell(trade, rejection);
    else {
      trade.isInDoubt = true;
      await reportUnknownOutcome(this.stores, { account: trade.context.account });
    }
  }

  /** Tells what the history has of the trade. False when it could not be read. */
  private async look(trade: FollowedTrade): Promise<boolean> {
    await awaitForeground();
    const { accountId, context, sentAt: since } = trade;
    try {
      const client = this.stores.networkStore.connectorHttpClient;
      const reading = fetchPastEvents(client, { accountId, since, address: context.address });
      const event = trade.findEvent(await promiseWithTimeout(reading, LONGEST_LOOK_MS));
      if (event && !trade.isTold) this.tell(trade, event);
      return true;
    } catch (error) {
      logger.warn('[TradeOutcomes] The history could not be read', error);
      return false;
    }
  }

  private tell(trade: FollowedTrade, event: PastEvent): void {
    trade.takeWord();
    this.end(trade);
    this.options.tell(event);
    // It has missed as much.
    this.stores.portfolioStore.refresh();
  }
}
