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
/** Trades of one batch ask for the history within so much of each other. */
const BATCH_MS = 500;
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

/** The same for two presses between which the user has changed nothing. */
const describeWish = ({ method, request, entered }: TradeCall): string =>
  JSON.stringify([method, { ...request, ...entered }]);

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
  /** By account, the reading of its history that is about to begin. */
  private readonly readings = new Map<string, Promise<readonly PastEvent[]>>();
  /** The accounts whose user is just being told that nobody knows. */
  private readonly doubted = new Set<string>();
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
      reaction(
        () => this.stores.activeTradingAccountStore.requestAccountId,
        (accountId) => {
          if (accountId) loseLine();
          // The next to log in may be somebody else.
          else this.followed = [];
        },
      ),
      connectorWebSocketClient.onConnect(() => {
        for (const trade of this.followed) if (trade.isInDoubt) this.look(trade);
      }),
    ];
  }

  /** Takes each event once, and says whether a press is waiting for it. */
  hear(event: ConnectorEvent): boolean {
    const trade = [...this.underWay, ...this.followed].find((each) => !each.isTold && each.hear(event));
    if (trade && event.orderId) this.claim(trade, [event.orderId]);
    // Until the reply has named the order, that of an equal one may still claim the event.
    if (trade?.isTold && (trade.isSettled || trade.isInDoubt)) this.end(trade);
    if (event.orderId) this.heard.set(event.orderId, event);
    if (this.heard.size > REMEMBERED_ORDERS) this.heard.delete(this.heard.keys().next().value!);
    return trade !== undefined;
  }

  /** Likelier to have been carried out than an equal one that was doubted before, and may have been lost. */
  private get underWay(): readonly FollowedTrade[] {
    return this.followed.filter(({ isInDoubt, isTold }) => !isInDoubt && !isTold);
  }

  private readonly follow: TradeFollower = async (call, send) => {
    const trade = this.begin(call);
    const reply = send(trade.context.clientMsgId).then(
      (answer) => this.settle(trade, listOrderIds(answer)),
      (error) => trade.fail(error),
    );
    await Promise.race([reply, this.outliveReply(trade)]);
    if (!trade.failure) return this.conclude(trade);
    if (isOutcomeUnknown(trade.failure)) {
      await waitFor(() => trade.isHeard || trade.wasLineAway, SHORT_PATIENCE_MS);
      if (!trade.isHeard) await this.look(trade);
      if (trade.isHeard) return this.conclude(trade);
      this.doubt(trade);
    } else this.end(trade);
    throw trade.failure;
  };

  private begin(call: TradeCall): FollowedTrade {
    const { activeTradingAccountStore, networkStore, portfolioStore } = this.stores;
    const { connectorHttpClient, connectorWebSocketClient } = networkStore;
    this.followed = this.followed.filter(
      ({ isInDoubt, sentAt }) => !isInDoubt || Date.now() - sentAt < LONGEST_DOUBT_MS,
    );
    const text = describeWish(call);
    const earlier = this.followed.find((each) => each.isInDoubt && describeWish(each.call) === text);
    if (earlier) this.end(earlier);
    // The connector may still get the first one, and drops the second by its id.
    earlier?.sendAgain();
    const trade =
      earlier ??
      new FollowedTrade(call, {
        clientMsgId: randomUuid(),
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
    this.claim(trade, orderIds);
    trade.settle(orderIds);
    // Its own event may have come while that of another order was taken for it.
    const event = trade.call.method === 'placeOrder' && this.heard.get(orderIds[0] ?? 0);
    if (event && !trade.isTold) trade.hear(event);
  }

  private claim(trade: FollowedTrade, orderIds: readonly number[]): void {
    for (const other of this.followed) if (other !== trade) other.disown(orderIds);
  }

  /** The connector has it. */
  private conclude(trade: FollowedTrade): void {
    if (trade.isTold) this.end(trade);
    else this.findOut(trade);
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
    do {
      await waitFor(isOver, PATIENCE_MS);
      if (!isOver()) await this.look(trade);
      // It mostly comes right after the event, and is worth the moment.
      await waitFor(() => trade.isSettled, SHORT_PATIENCE_MS);
    } while (!isOver());
  }

  /** Sees to it that an accepted trade does not end without a word. */
  private async findOut(trade: FollowedTrade): Promise<void> {
    await waitFor(() => trade.isTold || trade.wasLineAway, PATIENCE_MS);
    const isOpen = () => !trade.isTold && this.followed.includes(trade);
    for (let look = 1; look <= MOST_LOOKS && isOpen(); look += 1) {
      await this.look(trade);
      await waitFor(() => trade.isTold, PAUSE_MS);
    }
    if (trade.isTold) this.end(trade);
    if (!isOpen()) return;
    this.doubt(trade);
    // One word is enough for a batch.
    if (this.doubted.has(trade.accountId)) return;
    this.doubted.add(trade.accountId);
    logger.warn('[TradeOutcomes] Nobody knows what became of', trade.context.clientMsgId);
    await reportUnknownOutcome(this.stores, { account: trade.context.account });
    this.doubted.delete(trade.accountId);
  }

  /**
   * Goes on looking, less and less often. Whoever has found the trade in the portfolio by then, and wants another one,
   * must not be taken for somebody who repeats the first.
   */
  private async doubt(trade: FollowedTrade): Promise<void> {
    trade.isInDoubt = true;
    for (let pause = PATIENCE_MS; pause < LONGEST_DOUBT_MS; pause *= 2) {
      await waitFor(() => trade.isTold, pause);
      if (!trade.isInDoubt || !this.followed.includes(trade)) return;
      await this.look(trade);
    }
  }

  /** Tells what the history has of the trade. */
  private async look(trade: FollowedTrade): Promise<void> {
    await awaitForeground();
    if (!this.followed.includes(trade)) return;
    try {
      const events = await promiseWithTimeout(this.read(trade), LONGEST_LOOK_MS);
      const event = trade.findEvent(events);
      if (!event || trade.isTold) return;
      const isOfAnother =
        trade.isInDoubt && this.underWay.some((other) => other.findEvent(events)?.orderId === event.orderId);
      if (!isOfAnother) this.tell(trade, event);
    } catch (error) {
      logger.warn('[TradeOutcomes] The history could not be read', error);
    }
  }

  /** Hundreds of trades may ask at once, and one reading tells of all that an account has. */
  private read({ accountId, context: { address }, sentAt }: FollowedTrade): Promise<readonly PastEvent[]> {
    const begin = async () => {
      await new Promise((resolve) => setTimeout(resolve, BATCH_MS));
      this.readings.delete(accountId);
      const trades = this.followed.filter((trade) => trade.accountId === accountId);
      const since = Math.min(sentAt, ...trades.map((trade) => trade.sentAt));
      return fetchPastEvents(this.stores.networkStore.connectorHttpClient, { accountId, since, address });
    };
    const reading = this.readings.get(accountId) ?? begin();
    this.readings.set(accountId, reading);
    return reading;
  }

  private tell(trade: FollowedTrade, event: PastEvent): void {
    this.claim(trade, [event.orderId]);
    trade.takeWord();
    this.end(trade);
    this.options.tell(event);
    // It has missed as much.
    this.stores.portfolioStore.refresh();
  }
}
