import { action, compareShallow, computed, makeObservable, observableRef, reaction, when } from 'mobx';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import { logger } from '#/logging/logger';
import type { TradeCall, TradeFollower } from '#/network/connector/TradeCall';
import { isOutcomeUnknown, TradingSDKError } from '#/network/connector/TradingSDKError';
import { wsState } from '#/network/connector/wsState';
import type { NetworkStore } from '#/network/NetworkStore';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { appState } from '#/platform/lifecycle/appState';
import { randomUuid } from '#/platform/security/randomUuid';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import type { ProtoOrvoPosition } from '#/protocol/generated/orders';
import type { Example } from '#/state/fitTo';
import type { Disposer } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { type DoubtToastDependencies, hideDoubt, isDoubtShown, showDoubt } from '../logic/doubtToast';
import { FollowedTrade, type Press } from '../logic/FollowedTrade';
import { type ConnectorEvent, nameOrder, OrderEvent } from '../logic/OrderEvent';
import type { PastEvent } from '../logic/readPastEvents';
import { fetchPastEvents } from './fetchPastEvents';

/** How long a reply that was lost may still be followed by its event. */
const SHORT_PATIENCE_MS = 1000;
const PATIENCE_MS = 5000;
/** Until a reply is given up. */
const WHILE_SENT: readonly number[] = Array(12).fill(PATIENCE_MS);
const WHILE_IN_DOUBT: readonly number[] = [5, 10, 20, 40, 80, 160, 320].map((seconds) => seconds * 1000);
const PAUSE_MS = 1500;
/** Trades of one batch leave, and ask for the history, within so much of each other. */
const BATCH_MS = 500;
/** A button may be waiting for it. */
const LONGEST_LOOK_MS = 5000;
/** After that, the same order is a new wish. */
const LONGEST_DOUBT_MS = 600_000;

const isRecent = ({ pressedAt }: Press): boolean => Date.now() - pressedAt < LONGEST_DOUBT_MS;

export type TradeOutcomesDependencies = DoubtToastDependencies & {
  readonly authStore: { readonly userId: string | null };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly portfolioStore: Pick<PortfolioStore, 'positions' | 'orders' | 'refresh'>;
};

/** A call that may have been carried out, and would do harm a second time. */
type LostTrade = Pick<FollowedTrade, 'call' | 'press'>;

export const LOST_TRADES: Example<readonly LostTrade[]> = [
  { press: { clientMsgId: '', pressedAt: 0 } },
  'call',
  'press',
];

export type TradeOutcomesOptions = {
  /** Of the user. Whoever waits for an answer in vain may well start the app anew, and press again. */
  lostTrades: PersistStorage<readonly LostTrade[]>;
  /** Takes an event that was never pushed the same way as a push. */
  tell: (event: PastEvent) => void;
};

const waitFor = (condition: () => boolean, timeout: number): Promise<void> =>
  when(condition, { timeout }).catch(() => {});

const pause = (duration: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, duration));

const awaitForeground = (): Promise<void> =>
  new Promise((resolve) => {
    if (appState.current !== 'background') return resolve();
    const stop = appState.subscribe((status) => {
      if (status === 'background') return;
      stop();
      resolve();
    });
  });

/** For a caller whose user has logged out. Whoever is there by now must not read of the trade. */
const createLogOutError = () =>
  new TradingSDKError({
    errorCode: ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_NO_CONN,
    description: 'The user has logged out',
    address: '',
  });

/**
 * Follows each trading call from the press until the user knows what became of it. That is the work of the event. Where
 * it stays away, the order history says the same, and where that fails too, the user learns that nobody knows.
 */
export class TradeOutcomes {
  /** The latest first: of two equal ones, the earlier is likelier to have been lost. */
  private followed: readonly FollowedTrade[] = [];
  /** The orders that are known to be of a followed call. */
  private readonly claimed = new Set<string>();
  /** When the trade was sent whose doubt was told last. */
  private lastDoubted = 0;
  /** By account, the reading of its history that is about to begin. */
  private readonly readings = new Map<string, Promise<void>>();
  private readonly stores: TradeOutcomesDependencies;
  private readonly options: TradeOutcomesOptions;

  constructor(stores: TradeOutcomesDependencies, options: TradeOutcomesOptions) {
    this.stores = stores;
    this.options = options;
    makeObservable<this, 'followed' | 'doubted' | 'setFollowed'>(this, {
      followed: observableRef,
      doubted: computed,
      setFollowed: action,
    });
  }

  /** For the set-up of the store that owns it. */
  start(): Disposer[] {
    const { connectorHttpClient, connectorWebSocketClient } = this.stores.networkStore;
    return [
      connectorHttpClient.followTrades(this.follow),
      connectorWebSocketClient.onConnect(() => {
        for (const trade of this.doubted) this.look(trade);
      }),
      reaction(
        () => [this.stores.activeTradingAccountStore.activeAccount?.accountId, ...this.doubted] as const,
        ([accountId, ...doubted], [accountBefore, ...before]) => {
          if (doubted.length === 0) return hideDoubt(this.stores);
          // A switch clears all toasts. Otherwise one is enough for a whole batch.
          const news =
            accountId === accountBefore ? doubted.find((trade) => !before.includes(trade)) : doubted[0];
          const isOfBatch = news && news.press.pressedAt - this.lastDoubted < BATCH_MS;
          if (!news || (isOfBatch && isDoubtShown(this.stores))) return;
          this.lastDoubted = news.press.pressedAt;
          showDoubt(this.stores, news.press.account);
        },
        { name: '[TradeOutcomes] tell of doubts', equals: compareShallow },
      ),
      reaction(
        () => this.stores.authStore.userId,
        (userId) => {
          if (userId) this.restore();
        },
        { name: '[TradeOutcomes] restore doubts', fireImmediately: true },
      ),
      reaction(
        () => this.followed.filter((trade) => trade.isHarmfulTwice && this.isOfUser(trade)),
        (trades) => this.options.lostTrades.setSync(trades.map(({ call, press }) => ({ call, press }))),
        { name: '[TradeOutcomes] keep doubts', equals: compareShallow },
      ),
    ];
  }

  /** Takes each event once. If it tells of a call that was followed, gives it with what the call knows. */
  hear(event: ConnectorEvent): ConnectorEvent | undefined {
    // The event of a part may be late, and all of its position be closed by now.
    const trade =
      this.followed.find((each) => each.isCloseOf(event) && each.hear(event)) ??
      this.followed.find((each) => each.hear(event));
    if (!trade) return undefined;
    this.claimed.add(nameOrder(event));
    if (trade.stage === 'over') this.end(trade, event);
    return trade.isPartialClose ? { ...event, isPartialClose: true } : event;
  }

  /** Whether a close of the position may have been taken, and is still to be dealt. */
  isClosing(accountId: string, position: Pick<ProtoOrvoPosition, 'positionId' | 'volume'>): boolean {
    return this.followed.some((trade) => trade.accountId === accountId && trade.isStillClosing(position));
  }

  private get doubted(): readonly FollowedTrade[] {
    return this.followed.filter((trade) => trade.isInDoubt && this.isOfUser(trade));
  }

  private restore(): void {
    const known = this.followed.map(({ press }) => press.clientMsgId);
    for (const { call, press } of this.options.lostTrades.getSync() ?? []) {
      if (isRecent(press) && !known.includes(press.clientMsgId)) this.doubt(this.add(call, press), 'lost');
    }
  }

  private add(call: TradeCall, press: Press): FollowedTrade {
    const isClaimed = (orderId: number) =>
      this.claimed.has(nameOrder({ account: call.request.accountId, orderId }));
    const trade = new FollowedTrade(call, press, isClaimed);
    this.setFollowed([trade, ...this.followed]);
    return trade;
  }

  private readonly follow: TradeFollower = async (call, send) => {
    const repeated = this.followed.find((trade) => isRecent(trade.press) && trade.isRepeatedBy(call));
    const press = repeated?.press ?? this.describePress();
    // The user has dealt with these, unless the call is refused.
    const settled = this.doubted.filter((trade) => trade.isOfPress(press) || trade.isOvertakenBy(call));
    const trade = this.add(call, press);
    // An order that is changed was seen in a list, so it was made. The history may soon show it in another size.
    if (trade.targetEvent) this.hear(trade.targetEvent);
    let failure: unknown;
    const reply = send(trade.press.clientMsgId).then(
      () => {
        if (trade.stage === 'sent') trade.enter('taken');
      },
      (error) => {
        failure = error;
      },
    );
    await Promise.race([reply, this.outliveReply(trade)]);
    if (isOutcomeUnknown(failure)) {
      await waitFor(() => trade.stage !== 'sent' || !wsState.isConnected, SHORT_PATIENCE_MS);
      if (trade.stage === 'sent') await this.look(trade);
    }
    if (!this.isOfUser(trade)) {
      this.forget(trade);
      throw createLogOutError();
    }
    if (trade.isAnswered) return;
    if (failure && !isOutcomeUnknown(failure)) {
      this.forget(trade);
      const first = this.followed.find(
        (each) => (each.isWholeClose || settled.includes(each)) && each.isSameWish(call),
      );
      // It may be refused because the first one was carried out, or is on its way.
      if (first) await this.look(first);
      if (first?.stage === 'sent') await this.search(first, [PATIENCE_MS]);
      if (first?.stage === 'taken' || first?.stage === 'over') return;
      throw failure;
    }
    for (const each of settled) this.forget(each);
    if (trade.stage === 'sent') {
      this.doubt(trade, 'lost');
      throw failure;
    }
    if (repeated) this.answer(repeated);
    if (trade.stage === 'taken') this.awaitWord(trade);
  };

  private describePress(): Press {
    const { activeTradingAccountStore, authStore, networkStore, portfolioStore } = this.stores;
    const { accountId, login } = activeTradingAccountStore.activeAccount ?? {};
    return {
      clientMsgId: randomUuid(),
      pressedAt: Date.now(),
      userId: authStore.userId,
      // No more of it, for the press may be stored.
      account: accountId !== undefined && login !== undefined ? { accountId, login } : undefined,
      address: networkStore.connectorHttpClient.getAddress(),
      portfolio: { positions: portfolioStore.positions, orders: portfolioStore.orders },
    };
  }

  private setFollowed(followed: readonly FollowedTrade[]): void {
    this.followed = followed;
  }

  private forget(trade: FollowedTrade): void {
    trade.enter('over');
    this.setFollowed(this.followed.filter((each) => each !== trade));
  }

  /** With what became of a later press for the same, since the connector carries out only one. */
  private answer(trade: FollowedTrade): void {
    trade.isAnswered = true;
    this.forget(trade);
  }

  /**
   * The user knows what became of the trade, however often it was sent. Once all of a position is closed, other calls that
   * were to close or protect it need no word of their own.
   */
  private end(trade: FollowedTrade, event: ConnectorEvent): void {
    this.forget(trade);
    const isGone = trade.isWholeClose && trade.isCloseOf(event) && !new OrderEvent(event).isRejected;
    for (const each of this.followed) {
      // A part that was taken before has news of its own.
      const hangs = isGone && !(each.isPartialClose && each.isTaken) && each.isOvertakenBy(trade.call);
      if (hangs || each.isOfPress(trade.press)) this.answer(each);
    }
  }

  /** The next to log in may be somebody else. */
  private isOfUser({ press }: FollowedTrade): boolean {
    return press.userId === this.stores.authStore.userId;
  }

  /** Looks for the trade again and again, for as long as nothing more is known of it. */
  private async search(trade: FollowedTrade, pauses: readonly number[]): Promise<void> {
    const { stage } = trade;
    for (const wait of pauses) {
      await waitFor(() => trade.stage !== stage, wait);
      if (trade.stage !== stage) return;
      await this.look(trade);
    }
  }

  /** Whoever has heard of a trade does not wait for a reply that hangs. */
  private async outliveReply(trade: FollowedTrade): Promise<void> {
    await this.search(trade, WHILE_SENT);
    // It mostly comes right after the event, and is worth the moment.
    await pause(SHORT_PATIENCE_MS);
  }

  /** Sees to it that a trade which the connector has taken does not end without a word. */
  private async awaitWord(trade: FollowedTrade): Promise<void> {
    const patienceMs = wsState.isConnected ? PATIENCE_MS : 0;
    await this.search(trade, [patienceMs, PAUSE_MS, PAUSE_MS, PAUSE_MS]);
    if (trade.stage === 'taken') await this.doubt(trade, 'unclear');
  }

  private async doubt(trade: FollowedTrade, stage: 'lost' | 'unclear'): Promise<void> {
    logger.warn('[TradeOutcomes] Nobody knows what became of', trade.press.clientMsgId);
    trade.enter(stage);
    await this.search(trade, WHILE_IN_DOUBT);
    this.forget(trade);
  }

  private async look(trade: FollowedTrade): Promise<void> {
    await awaitForeground();
    if (trade.stage === 'over' || !this.isOfUser(trade)) return;
    const { accountId } = trade;
    const reading = this.readings.get(accountId) ?? this.readHistory(trade);
    this.readings.set(accountId, reading);
    try {
      await promiseWithTimeout(reading, LONGEST_LOOK_MS);
    } catch (error) {
      logger.warn('[TradeOutcomes] The history could not be read', error);
    }
  }

  /** Tells what it has of the account's trades. Hundreds may ask at once, and share a reading. */
  private async readHistory({ accountId, press: { address } }: FollowedTrade): Promise<void> {
    await pause(BATCH_MS);
    this.readings.delete(accountId);
    // Its user may log out while the history is on its way.
    const list = () => this.followed.filter((trade) => trade.accountId === accountId && this.isOfUser(trade));
    const since = Math.min(...list().map(({ press }) => press.pressedAt));
    if (!Number.isFinite(since)) return;
    const { connectorHttpClient } = this.stores.networkStore;
    const events = await fetchPastEvents(connectorHttpClient, { accountId, since, address });
    const trades = list();
    // Of two equal ones, the one that the connector is known to have comes first.
    for (const trade of [...trades.filter(({ isTaken }) => isTaken), ...trades]) {
      const event = trade.stage === 'over' ? undefined : trade.findEvent(events);
      if (!event) continue;
      this.claimed.add(nameOrder(event));
      trade.end(event);
      this.end(trade, event);
      this.options.tell(event);
      // Its push may have been lost together with the event.
      this.stores.portfolioStore.refresh();
    }
  }
}
