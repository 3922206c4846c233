import { action, computed, makeObservable, observable, reaction } from 'mobx';
import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { appState } from '#/platform/lifecycle/appState';
import type { Disposer } from '#/state/InitializerStore';

const STALE_AFTER_MS = 5_000;
const LONGEST_PAUSE_MS = 30_000;

export type AccountFeedDependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: { readonly connectorWebSocketClient: WebsocketClient };
};

type AccountFeedOptions = {
  /** The connector's subscription, as the client names it. */
  stream: 'PortfolioChange' | 'AccountMetrics' | 'AccountEvents' | 'OrderEvents';
  /** The connector answers the subscription with a snapshot. Only such a feed can turn stale. */
  isAnswered?: boolean;
  /** Another account, or none, is in use now. */
  onSwitch?: () => void;
  /** The wait for a snapshot has become too long. */
  onOverdue?: () => void;
};

/** Holds one subscription for the account in use, over every reconnect and switch of account. */
export class AccountFeed {
  /** A snapshot has come on the present line. One that has yet to answer may only be slow. */
  hasAnswered = false;
  private staleAccountId = '';
  private subscribedAccountId = '';
  /** The socket is down, or the subscription has had no answer. */
  private isWaiting = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private heardAt = 0;
  private figuresAt = Number.POSITIVE_INFINITY;
  private nextAsking: ReturnType<typeof setTimeout> | undefined = undefined;

  private readonly dependencies: AccountFeedDependencies;
  private readonly options: AccountFeedOptions;

  constructor(dependencies: AccountFeedDependencies, options: AccountFeedOptions) {
    this.dependencies = dependencies;
    this.options = options;
    makeObservable<this, 'staleAccountId' | 'endWait'>(this, {
      staleAccountId: observable,
      accountId: computed,
      isStale: computed,
      endWait: action,
    });
  }

  /** Empty for a guest and for a temporary account. */
  get accountId(): string {
    return this.dependencies.activeTradingAccountStore.requestAccountId;
  }

  get isStale(): boolean {
    return this.isCurrent(this.staleAccountId);
  }

  isCurrent(accountId: string | undefined): boolean {
    return Boolean(accountId) && accountId === this.accountId;
  }

  /** For the set-up of the store that owns the feed. */
  start(): Disposer[] {
    return [
      // The connector forgets all subscriptions with the connection.
      this.client.onConnect(() => this.subscribe()),
      this.client.onDisconnect(() => {
        this.hasAnswered = false;
        if (!this.isStale) this.wait();
      }),
      this.client.onMessage(() => this.hearLine()),
      this.client.onAccountMetrics(() => this.expectFigures()),
      appState.subscribe(() => this.updateTimer()),
      reaction(
        () => this.accountId,
        (accountId) => this.follow(accountId),
        { name: `[AccountFeed] ${this.options.stream}`, fireImmediately: true },
      ),
      () => this.follow(''),
    ];
  }

  /** Whether a snapshot is of the account in use. One that is ends the wait. */
  accept(accountId: string | undefined): boolean {
    if (!this.isCurrent(accountId)) return false;
    this.hasAnswered = true;
    this.endWait('');
    return true;
  }

  /** Asks for a new snapshot. False when there is no account to ask for. */
  renew(): boolean {
    if (!this.subscribedAccountId) return false;
    this.wait();
    this.ask();
    return true;
  }

  private ask(): void {
    this.send('unsubscribe');
    this.send('subscribe');
  }

  /** One that speaks again after a silence has swallowed the answer. */
  private hearLine(): void {
    const silenceMs = performance.now() - this.heardAt;
    this.heardAt = performance.now();
    if (silenceMs > STALE_AFTER_MS && this.isStale) this.askAfter(0);
  }

  /**
   * No push is repeated. The figures of open positions go on by themselves, so where none comes, a push may have been
   * lost. In a quiet market, or without positions, they only come when asked for, which happens less often then.
   */
  private expectFigures(): void {
    const pauseMs = performance.now() - this.figuresAt;
    this.figuresAt = performance.now();
    if (!this.isWaiting && !this.isStale) this.askAfter(Math.max(STALE_AFTER_MS, 4 * pauseMs));
  }

  /** Goes on until an answer has come. Nobody waits for it: what is held may well be right. */
  private askAfter(patienceMs: number): void {
    clearTimeout(this.nextAsking);
    if (!this.options.isAnswered || !this.subscribedAccountId) return;
    const pauseMs = Math.min(patienceMs, LONGEST_PAUSE_MS);
    this.nextAsking = setTimeout(() => {
      this.ask();
      this.askAfter(Math.max(STALE_AFTER_MS, 2 * pauseMs));
    }, pauseMs);
  }

  private get client(): WebsocketClient {
    return this.dependencies.networkStore.connectorWebSocketClient;
  }

  private follow(accountId: string): void {
    this.send('unsubscribe');
    this.subscribedAccountId = accountId;
    this.endWait('');
    this.options.onSwitch?.();
    this.subscribe();
  }

  private subscribe(): void {
    this.wait();
    this.send('subscribe');
    this.askAfter(STALE_AFTER_MS);
  }

  private send(verb: 'subscribe' | 'unsubscribe'): void {
    const accountId = this.subscribedAccountId;
    if (accountId) this.client[`${verb}${this.options.stream}`]({ accountId });
  }

  private wait(): void {
    this.isWaiting = Boolean(this.options.isAnswered && this.subscribedAccountId);
    this.updateTimer();
  }

  private endWait(staleAccountId: string): void {
    this.isWaiting = false;
    this.updateTimer();
    this.staleAccountId = staleAccountId;
  }

  /** In the background the socket is closed on purpose, so the wait begins anew with each return. */
  private updateTimer(): void {
    if (this.isWaiting && appState.current !== 'background') {
      this.timer ??= setTimeout(() => {
        this.endWait(this.subscribedAccountId);
        this.options.onOverdue?.();
      }, STALE_AFTER_MS);
    } else {
      clearTimeout(this.timer);
      this.timer = undefined;
    }
  }
}
