/*
 * Keeps the latest pushed snapshot and spreads its figures over observable maps, so that a reader
 * of one position or symbol is not disturbed by the rest. The feed decides whether a push belongs
 * to the account in use, and its switch of account empties everything but the balances. Getters
 * compare the snapshot's account with the current one before they return a figure, so they do not
 * rely on that clearing. Nothing arrives until the initializer has been started.
 */
import Decimal from 'decimal.js';
import {
  action,
  computed,
  computedStruct,
  makeObservable,
  type ObservableMap,
  observable,
  observableRef,
} from 'mobx';
import { wsState } from '#/network/connector/wsState';
import type { ProtoOrvoAccountMetricsEvent } from '#/protocol/generated/account-events';
import type { ProtoOrvoMarginLevels } from '#/protocol/generated/accounts';
import { InitializerStore } from '#/state/InitializerStore';
import { AccountFeed, type AccountFeedDependencies } from './AccountFeed';

type Figures = ObservableMap<string, number>;

/** Tells only those whose own figure has changed. */
const update = (figures: Figures, next: ReadonlyMap<string, number>): void => {
  // Without this, a position that has closed would keep showing its last figure.
  for (const key of [...figures.keys()]) if (!next.has(key)) figures.delete(key);
  // MobX reports nothing when a key is set to the value it already has, so the whole push can be
  // written without a comparison here.
  for (const [key, value] of next) figures.set(key, value);
};

/**
 * Balance, equity and margin of the account in use, and the profit and margin of each position. All are pushed by
 * the connector; the app computes none of them.
 */
export class AccountMetricsStore {
  private latest: ProtoOrvoAccountMetricsEvent | undefined = undefined;
  private readonly profits: Figures = observable.map();
  private readonly margins: Figures = observable.map();
  private readonly symbolProfits: Figures = observable.map();
  /**
   * By account id, and left alone by hold, so that a balance outlives the switch to another
   * account.
   */
  private readonly balances: Figures = observable.map();

  private readonly dependencies: AccountFeedDependencies;
  private readonly feed: AccountFeed;

  constructor(dependencies: AccountFeedDependencies) {
    this.dependencies = dependencies;
    this.feed = new AccountFeed(dependencies, {
      stream: 'AccountMetrics',
      isAnswered: true,
      // The feed also calls this on its first start, when there is nothing to empty yet.
      onSwitch: () => this.hold(undefined),
    });
    makeObservable<this, 'latest' | 'hasMetrics' | 'onSnapshot' | 'hold'>(this, {
      latest: observableRef,
      hasMetrics: computed,
      accountMetrics: computed,
      marginLevels: computedStruct,
      activeEquity: computed,
      activeBalance: computed,
      isLoading: computed,
      isWebSocketError: computed,
      onSnapshot: action,
      hold: action,
    });
  }

  /**
   * This field is set before the constructor's body runs, so the feed may only be read inside the
   * callback. The listener comes before the start of the feed, which subscribes, so that it is in
   * place for the first answer.
   */
  readonly initializer = new InitializerStore(
    () => [
      this.dependencies.networkStore.connectorWebSocketClient.onAccountMetrics((event) =>
        this.onSnapshot(event),
      ),
      this.feed.start(),
    ],
    { name: 'AccountMetricsStore' },
  );

  /** Changes with every push. A row reads its own figure instead. */
  get accountMetrics(): ProtoOrvoAccountMetricsEvent | undefined {
    return this.hasMetrics ? this.latest : undefined;
  }

  /**
   * Compared by structure, since every push brings a new object even where the levels are the
   * same.
   */
  get marginLevels(): ProtoOrvoMarginLevels | undefined {
    return this.accountMetrics?.marginLevels;
  }

  /**
   * Falls back to 0 without a snapshot, whereas the balance is then undefined.
   */
  get activeEquity(): number {
    return this.accountMetrics?.metrics?.equity ?? 0;
  }

  get activeBalance(): number | undefined {
    return this.accountMetrics?.metrics?.balance;
  }

  /**
   * Ends with the first snapshot, and also when the socket fails or the wait is overdue, so a
   * reader is not left loading for good. It is false without an account.
   */
  get isLoading(): boolean {
    const hasFailed = this.isWebSocketError || this.isAccountMetricsStale;
    return this.feed.accountId !== '' && !this.hasMetrics && !hasFailed;
  }

  get isWebSocketError(): boolean {
    return this.feed.accountId !== '' && wsState.hasConnectionError;
  }

  get isAccountMetricsStale(): boolean {
    return this.feed.isStale;
  }

  /** The last one that was pushed while that account was in use. */
  readonly getBalance = (accountId: string): number | undefined => this.balances.get(accountId);

  readonly getPositionProfit = (positionId: string): number | undefined =>
    this.hasMetrics ? this.profits.get(positionId) : undefined;

  readonly getPositionMargin = (positionId: string): number | undefined =>
    this.hasMetrics ? this.margins.get(positionId) : undefined;

  /** Undefined without a position in the instrument. */
  readonly getSymbolProfit = (symbol: string): number | undefined =>
    this.hasMetrics ? this.symbolProfits.get(symbol) : undefined;

  /**
   * The id is compared, not just the presence of a snapshot: within an action that switches the
   * account the old one is still held. An undefined id counts as no match.
   */
  private get hasMetrics(): boolean {
    return this.feed.isCurrent(this.latest?.metrics?.accountId);
  }

  private onSnapshot(event: ProtoOrvoAccountMetricsEvent): void {
    const { metrics } = event;
    // accept does more than test: it ends the wait for an answer. A push without metrics therefore
    // leaves the wait running.
    if (!metrics || !this.feed.accept(metrics.accountId)) return;
    this.balances.set(metrics.accountId, metrics.balance);
    this.hold(event);
  }

  /**
   * Replaces the snapshot and all figures of positions together. As an action it lets readers run
   * only once every map is up to date, and undefined empties them all.
   */
  private hold(event: ProtoOrvoAccountMetricsEvent | undefined): void {
    const positions = event?.positions ?? [];
    const sums = new Map<string, Decimal>();
    // Added as decimals, so that profits of 0.1 and 0.2 in one symbol make 0.3 and not
    // 0.30000000000000004.
    for (const { symbol, profit } of positions) sums.set(symbol, Decimal.add(sums.get(symbol) ?? 0, profit));
    this.latest = event;
    update(this.profits, new Map(positions.map(({ positionId, profit }) => [positionId, profit])));
    update(this.margins, new Map(positions.map(({ positionId, margin }) => [positionId, margin])));
    update(this.symbolProfits, new Map([...sums].map(([symbol, sum]) => [symbol, sum.toNumber()])));
  }
}
