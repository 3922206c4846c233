import { action, computed, makeObservable, observable, observableRef, when } from 'mobx';
import { cleanLots, cleanNumber } from '#/features/instruments/logic/cleanNumber';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import type {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoPortfolioChangeEvent,
} from '#/protocol/generated/account-events';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import { InitializerStore } from '#/state/InitializerStore';
import { describeTrades } from '../logic/describeTrades';
import { keepUnchanged } from '../logic/keepUnchanged';
import { AccountFeed, type AccountFeedDependencies } from './AccountFeed';

export type PortfolioData = {
  readonly positions: readonly ProtoOrvoPosition[];
  readonly orders: readonly ProtoOrvoOrder[];
};

type Dependencies = AccountFeedDependencies & {
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'reopenWebsocket'>;
};

type Refresh = { promise: Promise<void>; resolve: () => void };

const NONE: readonly never[] = [];

const TRADING_CALLS = new Set(['placeOrder', 'modifyOrder', 'protectOrder', 'cancelOrder', 'closePosition']);

const LONGEST_WAIT_MS = 5000;
/** A trade reaches the figures and the list one after the other. */
const MOMENT_MS = 1000;

const cleanOrder = (order: ProtoOrvoOrder): ProtoOrvoOrder => ({
  ...order,
  volume: cleanLots(order.volume),
  limitPrice: cleanNumber(order.limitPrice),
  stopPrice: cleanNumber(order.stopPrice),
  stopLoss: order.stopLoss && cleanOrder(order.stopLoss),
  takeProfit: order.takeProfit && cleanOrder(order.takeProfit),
});

const cleanPosition = (position: ProtoOrvoPosition): ProtoOrvoPosition => ({
  ...position,
  volume: cleanLots(position.volume),
  openPrice: cleanNumber(position.openPrice),
  stopLoss: position.stopLoss && cleanOrder(position.stopLoss),
  takeProfit: position.takeProfit && cleanOrder(position.takeProfit),
});

/** Sizes and prices are compared with what a field says, and the connector tells them as it has reckoned them. */
const withCleanNumbers = ({ positions, orders }: PortfolioData): PortfolioData => ({
  positions: positions.map(cleanPosition),
  orders: orders.map(cleanOrder),
});

const createRefresh = (): Refresh => {
  let resolve!: () => void;
  const promise = new Promise<void>((settle) => {
    resolve = settle;
  });
  return { promise, resolve };
};

/**
 * The open positions and pending orders of the account in use, as the connector last told them. Each push is the
 * whole portfolio, and the reply to a trading call changes nothing here.
 */
export class PortfolioStore {
  private held: { accountId: string; data: PortfolioData } | undefined = undefined;
  private failedAccountId = '';
  /** Raised by whatever is newer than a read that is still on its way. */
  private revision = 0;
  /** The positions of figures that do not fit the list. */
  private mismatch = '';
  private running: Refresh | undefined = undefined;
  private queued: Refresh | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly feed: AccountFeed;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.feed = new AccountFeed(dependencies, {
      stream: 'PortfolioChange',
      isAnswered: true,
      onSwitch: () => this.forget(),
      onOverdue: () => this.recover(),
    });
    makeObservable<this, 'held' | 'failedAccountId' | 'onSnapshot' | 'hold' | 'fail' | 'forget'>(this, {
      held: observableRef,
      failedAccountId: observable,
      portfolioData: computed,
      positions: computed,
      orders: computed,
      isLoading: computed,
      hasError: computed,
      isStale: computed,
      onSnapshot: action,
      hold: action,
      fail: action,
      forget: action,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      const { connectorHttpClient, connectorWebSocketClient } = this.dependencies.networkStore;
      return [
        connectorWebSocketClient.onPortfolioChange((event) => this.onSnapshot(event)),
        connectorWebSocketClient.onAccountMetrics((event) => this.compare(event)),
        // A socket that has fallen silent shows when the snapshot after a trade stays away, and what cannot be closed
        // may be gone.
        ...[connectorHttpClient.onSuccess, connectorHttpClient.onError].map((listen) =>
          listen(({ method }) => {
            if (TRADING_CALLS.has(method)) this.refresh();
          }),
        ),
        this.feed.start(),
      ];
    },
    { name: 'PortfolioStore' },
  );

  /** Undefined, which is not the same as empty, until the connector has told. */
  get portfolioData(): PortfolioData | undefined {
    return this.feed.isCurrent(this.held?.accountId) ? this.held?.data : undefined;
  }

  get positions(): readonly ProtoOrvoPosition[] {
    return this.portfolioData?.positions ?? NONE;
  }

  /** Stop losses and take profits are not among them: each lies in the trade that it protects. */
  get orders(): readonly ProtoOrvoOrder[] {
    return this.portfolioData?.orders ?? NONE;
  }

  get isLoading(): boolean {
    return this.feed.accountId !== '' && !this.portfolioData && !this.hasError;
  }

  get hasError(): boolean {
    return !this.portfolioData && this.feed.isCurrent(this.failedAccountId);
  }

  get isStale(): boolean {
    return this.portfolioData !== undefined && this.feed.isStale;
  }

  /** Reads the truth back, and never rejects. Whoever calls meanwhile needs a later answer, and they share one. */
  readonly refresh = (): Promise<void> => {
    this.queued ??= createRefresh();
    const { promise } = this.queued;
    if (!this.running) this.nextRefresh();
    return promise;
  };

  /**
   * Reads back what became of a call that nobody has confirmed, and never rejects. No snapshot tells which calls it
   * knows of, and one from before would invite the user to make this one again. So the lists have to agree with a
   * read that began after it.
   */
  readonly readBack = async (): Promise<void> => {
    const { accountId } = this.feed;
    const [known] = await Promise.all([this.readTrades(accountId), this.refresh()]);
    const isOver = () =>
      !known || this.isStale || !this.feed.isCurrent(accountId) || known === describeTrades(this);
    await when(isOver, { timeout: LONGEST_WAIT_MS }).catch(() => {});
  };

  private async readTrades(accountId: string): Promise<string | undefined> {
    const { connectorHttpClient } = this.dependencies.networkStore;
    try {
      const reading = connectorHttpClient.getAccountPortfolio({ accountId });
      const { account } = await promiseWithTimeout(reading, LONGEST_WAIT_MS);
      return (
        account && describeTrades(withCleanNumbers({ positions: account.position, orders: account.order }))
      );
    } catch (error) {
      logger.warn('[PortfolioStore] The trades could not be read back', error);
      return undefined;
    }
  }

  /** No push is repeated. One that was lost shows when the account's figures count other positions than the list. */
  private compare({ metrics, positions }: ProtoOrvoAccountMetricsEvent): void {
    if (!this.portfolioData || !this.feed.isCurrent(metrics?.accountId)) return;
    const counted = new Set(positions.map(({ positionId }) => positionId));
    const isInList = () =>
      counted.size === this.positions.length &&
      this.positions.every(({ positionId }) => counted.has(positionId));
    const mismatch = isInList() ? '' : `Not ${[...counted]}`;
    // A list that still differs after that is what the connector says.
    if (mismatch && mismatch !== this.mismatch) {
      setTimeout(() => mismatch === this.mismatch && !isInList() && this.refresh(), MOMENT_MS);
    }
    this.mismatch = mismatch;
  }

  private nextRefresh(): void {
    this.running?.resolve();
    this.running = this.queued;
    this.queued = undefined;
    if (this.running && !this.feed.renew()) this.nextRefresh();
  }

  private onSnapshot({ account, positions, orders }: ProtoOrvoPortfolioChangeEvent): void {
    if (!this.feed.accept(account)) return;
    this.revision += 1;
    this.hold(account, { positions, orders });
    this.nextRefresh();
  }

  private hold(accountId: string, told: PortfolioData): void {
    const next = withCleanNumbers(told);
    const positions = keepUnchanged(this.positions, next.positions, ({ positionId }) => positionId);
    const orders = keepUnchanged(this.orders, next.orders, ({ orderId }) => orderId);
    if (this.portfolioData && positions === this.positions && orders === this.orders) return;
    this.held = { accountId, data: { positions, orders } };
  }

  private fail(accountId: string): void {
    this.failedAccountId = accountId;
  }

  private forget(): void {
    this.held = undefined;
    this.failedAccountId = '';
    this.revision += 1;
    this.queued?.resolve();
    this.queued = undefined;
    this.nextRefresh();
  }

  /** No snapshot has come: the portfolio is read over HTTP, and a socket that only seems open is replaced. */
  private async recover(): Promise<void> {
    const { connectorHttpClient, reopenWebsocket } = this.dependencies.networkStore;
    const { accountId } = this.feed;
    const { running } = this;
    this.revision += 1;
    const { revision } = this;
    if (this.feed.hasAnswered) reopenWebsocket();
    try {
      const { account } = await connectorHttpClient.getAccountPortfolio({ accountId });
      if (revision !== this.revision) return;
      if (account?.accountId !== accountId) throw new Error('The reply is not about the account');
      this.hold(accountId, { positions: account.position, orders: account.order });
    } catch (error) {
      if (revision !== this.revision) return;
      logger.warn('[PortfolioStore] The portfolio could not be read', error);
      this.fail(accountId);
    }
    if (running && running === this.running) this.nextRefresh();
  }
}
