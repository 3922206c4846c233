import { AccountStatus, type TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { TradeDetails } from '#/network/connector/TradeCall';
import { isOutcomeUnknown, NothingSentError } from '#/network/connector/TradingSDKError';
import type { ProtoOrvoNewOrderReq } from '#/protocol/generated/orders';
import { RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { nameAccount } from '../logic/nameAccount';
import type { LotSizeStore } from './LotSizeStore';
import type { PortfolioStore } from './PortfolioStore';

export type NewOrder = Omit<Partial<ProtoOrvoNewOrderReq>, 'accountId'> &
  Pick<ProtoOrvoNewOrderReq, 'side' | 'symbol' | 'tif' | 'type' | 'volume'> &
  TradeDetails;

/** "ignored" when nothing was sent, because another order of the same sender was still on its way. */
export type OrderOutcome =
  | { readonly kind: 'accepted' }
  | { readonly kind: 'ignored' }
  | { readonly kind: 'failed' | 'unknown'; readonly error: unknown };

const getFailureId = (symbol: string): string => `order-failure ${symbol}`;

type NewOrderSenderOptions = {
  name: string;
  /** Belongs to the placement, which lasts until it has ended. Its failure changes nothing. */
  onAccepted?: () => unknown;
};

type Account = Pick<TradingAccount, 'accountId' | 'login' | 'status' | 'isTemporary'>;

export type NewOrderDependencies = {
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: {
    readonly activeAccount: Account | undefined;
    readonly requestAccountId: string;
  };
  readonly networkStore: { readonly connectorHttpClient: Pick<HttpAPIClient, 'placeOrder'> };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly lotSizeStore: Pick<LotSizeStore, 'get' | 'remove'>;
  readonly marketDataStore: Pick<MarketDataStore, 'hasMarketData' | 'isPriceLive' | 'watchedSymbols'>;
  readonly portfolioStore: Pick<PortfolioStore, 'readBack'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
};

/** Whether the account in use may open trades at all. Guests, temporary and expired accounts may not. */
export const canOpenTrades = ({
  isRetired,
  activeTradingAccountStore: { activeAccount },
}: Pick<NewOrderDependencies, 'isRetired' | 'activeTradingAccountStore'>): boolean =>
  !isRetired &&
  activeAccount !== undefined &&
  !activeAccount.isTemporary &&
  activeAccount.status !== AccountStatus.EXPIRED;

/**
 * The one way by which a new order leaves. Each ticket has its own, and quick trade another. It sends one order at a
 * time, and none on a price from before the line was lost. The user learns when it was refused. Accepted means that the
 * broker has it: events tell the rest.
 */
export class NewOrderSender {
  readonly request: RequestStore<OrderOutcome, NewOrder>;

  private readonly stores: NewOrderDependencies;
  private readonly options: NewOrderSenderOptions;

  constructor(stores: NewOrderDependencies, options: NewOrderSenderOptions) {
    this.stores = stores;
    this.options = options;
    this.request = new RequestStore((order: NewOrder) => this.run(order));
  }

  get isPlacing(): boolean {
    return this.request.isLoading;
  }

  /** Never rejects. */
  readonly place = async (order: NewOrder): Promise<OrderOutcome> =>
    this.request.isRunning ? { kind: 'ignored' } : this.request.fetch(order);

  private async run({ entered, onLateSuccess, ...order }: NewOrder): Promise<OrderOutcome> {
    const { activeTradingAccountStore, lotSizeStore, networkStore, portfolioStore, toastStore } = this.stores;
    // Nothing is awaited between the press and here, so this is the account that the user saw.
    const { activeAccount, requestAccountId: accountId } = activeTradingAccountStore;
    const wasRetired = this.stores.isRetired;
    const size = lotSizeStore.get(order.symbol);
    // Beside the success of this attempt, the failure of the one before would be taken for news of it.
    toastStore.hide(getFailureId(order.symbol));
    try {
      if (!canOpenTrades(this.stores)) throw new Error('The account in use cannot open trades');
      if (this.isPriceDead(order.symbol)) throw new NothingSentError();
      await networkStore.connectorHttpClient.placeOrder({ ...order, accountId }, { entered, onLateSuccess });
    } catch (error) {
      logger.warn(`[${this.options.name}] placeOrderRequest failed`, error);
      if (!isOutcomeUnknown(error)) {
        this.reportFailure(order.symbol, wasRetired ? undefined : activeAccount, error);
        return { kind: 'failed', error };
      }
      if (!this.stores.isRetired) await portfolioStore.readBack();
      return { kind: 'unknown', error };
    }
    // The order stands, whatever happens from here on.
    try {
      // One that the user has chosen since then is meant for the next order.
      if (lotSizeStore.get(order.symbol) === size) lotSizeStore.remove(order.symbol);
      await this.options.onAccepted?.();
    } catch (error) {
      logger.error(`[${this.options.name}] A step after an accepted order failed`, error);
    }
    return { kind: 'accepted' };
  }

  /** The market may be elsewhere by now. Without a price on any screen, nobody has gone by one. */
  private isPriceDead(symbol: string): boolean {
    const { hasMarketData, isPriceLive, watchedSymbols } = this.stores.marketDataStore;
    return !isPriceLive(symbol) && (hasMarketData(symbol) || watchedSymbols.includes(symbol));
  }

  private reportFailure(symbol: string, account: Account | undefined, error: unknown): void {
    const { isRetired, localeStore, toastStore } = this.stores;
    const { strings } = localeStore;
    // Pressed after a switch, it was meant for no account that can be named.
    const isOfAnother = isRetired && account !== undefined;
    const { errorDescription1, errorDescription2, errorTitle } =
      strings.tradingScreen.orderEntry.notificationPopUp;
    toastStore.show({
      type: ToastType.Error,
      title: isOfAnother ? nameAccount(strings, account.login, errorTitle) : errorTitle,
      description:
        error instanceof NothingSentError
          ? strings.common.toast.description.nothingSent
          : `${errorDescription1} ${symbol} ${errorDescription2}`,
      // Another toast on screen must not keep this one away, or the failure would go unseen.
      fromWs: true,
      ...(isOfAnother ? { autoHide: false } : { id: getFailureId(symbol) }),
    });
  }
}
