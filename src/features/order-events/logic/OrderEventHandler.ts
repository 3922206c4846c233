/*
 * Holds what the concrete toast handlers have in common: a subclass decides in `onEvent` whether
 * an event is its own and builds the toast from the helpers here. Words come from the locale
 * strings, numbers from the foreground formatter, and the toast goes out through `show`, whose
 * `true` can serve as the answer of `onEvent`. Stores are read at the time of the call and nothing
 * is cached, so handlers may outlive a change of account or language.
 */
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { DEFAULT_DECIMAL_PLACES } from '#/features/instruments/logic/dailyChange';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { logger } from '#/logging/logger';
import type { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { buildDetailedTitle } from './buildDetailedTitle';
import type { ConnectorToastEventContext, ConnectorToastEventHandler } from './ConnectorToastEventRouter';
import type { OrderEventNavigation } from './OrderEventNavigation';

const UNITS_DIGITS = 2;

export type OrderEventHandlerDeps = {
  readonly localeStore: { readonly strings: StringTable };
  readonly toastStore: Pick<ToastStore, 'show' | 'hide' | 'clearAll'>;
  /** Replaced with the account, so it is read for each event. */
  readonly foregroundStore: {
    readonly symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
    readonly numericFormatterStore: Pick<
      NumericFormatterStore,
      'formatCurrency' | 'formatNumber' | 'formatTradeSize'
    >;
  };
  readonly accountMetricsStore: { readonly marginLevels: { liquidation?: number } | undefined };
  readonly tradingAccountsStore: {
    readonly tradingAccounts: readonly Pick<TradingAccount, 'accountId' | 'currency' | 'login'>[];
  };
  readonly portfolioStore: {
    readonly portfolioData:
      | {
          /**
           * Position ids are text and order ids are numbers, so the numeric id of an event needs a
           * conversion before it can match a position.
           */
          positions: readonly { positionId: string; volume: number }[];
          orders: readonly { orderId: number }[];
        }
      | undefined;
  };
  readonly activeTradingAccountStore: { readonly isSpreadBetAccount: boolean };
};

/** The steps that the handlers share. */
export abstract class OrderEventHandler implements ConnectorToastEventHandler {
  protected readonly deps: OrderEventHandlerDeps;
  protected readonly navigation: OrderEventNavigation;

  constructor(deps: OrderEventHandlerDeps, navigation: OrderEventNavigation) {
    this.deps = deps;
    this.navigation = navigation;
  }

  /**
   * True claims the event and keeps it from the handlers that follow, so a handler must return
   * false for what is not its own.
   */
  abstract onEvent(context: ConnectorToastEventContext): boolean;

  protected get texts() {
    return this.deps.localeStore.strings.common.toast;
  }

  /** With that the event is dealt with. */
  protected show(options: ToastOptions): true {
    // The defaults stand before the spread, so a caller's own `buttonText` or `fromWs` wins.
    // Without `onPress` there is no button text either.
    this.deps.toastStore.show({
      fromWs: true,
      buttonText: options.onPress && this.texts.button.view,
      ...options,
    });
    return true;
  }

  /** One toast tells of a refusal, with its reason below. */
  protected showRefusal(title: string, event: ProtoOrvoOrderEvent): true {
    return this.show({ type: ToastType.Error, title, description: this.describeRejection(event) });
  }

  /**
   * Anything but a buy is called a sell, an event without a side included.
   */
  protected getSideWord({ order }: ConnectorToastEventContext): string {
    return order.isBuy ? this.texts.description.buy : this.texts.description.sell;
  }

  protected getDigits(symbol: string): number {
    // `??` keeps a symbol's own 0 digits. Only a symbol that is not in the list gets the default.
    return this.deps.foregroundStore.symbolListStore.get(symbol)?.digits ?? DEFAULT_DECIMAL_PLACES;
  }

  protected formatNumber(value: number, digits: number): string {
    return this.deps.foregroundStore.numericFormatterStore.formatNumber({ value: String(value), digits });
  }

  /** "BUY 0.50 EURUSD @ 1.10000" */
  protected describeOrder(context: ConnectorToastEventContext): string {
    const { symbol, units, price } = context.orderEvent;
    // The units of a close can be negative, such as -2000, so the size is shown without its sign
    // and the side word tells the direction.
    return this.texts.description.orderSideUnitsAtPrice({
      sideWord: this.getSideWord(context),
      units: this.deps.foregroundStore.numericFormatterStore.formatTradeSize(Math.abs(units), UNITS_DIGITS),
      symbol,
      price: this.formatNumber(price, this.getDigits(symbol)),
    });
  }

  /** A position that was closed is told of even when the currency is not known. */
  protected describeProfit({ account, profit }: ProtoOrvoOrderEvent): string {
    const { tradingAccounts } = this.deps.tradingAccountsStore;
    const currencyCode = tradingAccounts.find(({ accountId }) => accountId === account)?.currency;
    // A missing currency is only logged. The amount is then formatted without one, as in "+12.50"
    // instead of "+$12.50".
    if (!currencyCode) {
      const known = tradingAccounts.map(({ accountId }) => accountId).join(', ');
      logger.warn(
        `[${this.constructor.name}] Currency not found for account ${account}, available accounts: ${known}`,
      );
    }
    return this.texts.title.profitLine(
      this.deps.foregroundStore.numericFormatterStore.formatCurrency({
        value: String(profit),
        currencyCode,
        shouldShowPositiveSign: true,
      }),
    );
  }

  /**
   * Tries the trading session first, then the codes and phrases of `buildDetailedTitle`, and last
   * the advice to contact support.
   */
  private describeRejection(event: ProtoOrvoOrderEvent): string {
    const { contactSupport, isOutOfTradingHours } = this.texts.description;
    if (event.reason?.includes('OUT_OF_TRADING_SESSION')) return isOutOfTradingHours;
    const { tradingAccounts } = this.deps.tradingAccountsStore;
    // Users know their accounts by the login.
    const login = tradingAccounts.find(({ accountId }) => accountId === event.account)?.login;
    const reason = buildDetailedTitle(
      event.rejectReason,
      event.reason,
      event.orderId,
      event.linkedOrderId,
      login ?? event.account,
      this.deps.foregroundStore.symbolListStore.get(event.symbol),
      this.texts.reject.message,
      this.deps.activeTradingAccountStore.isSpreadBetAccount,
    );
    // `||` and not `??`, because an unexplained refusal comes back as an empty string.
    return reason || contactSupport;
  }

  /**
   * Undefined can mean that the portfolio has not come yet or that no such position is in it.
   * Callers cannot tell the two apart from this result.
   */
  protected findLinkedPosition({ linkedOrderId }: ProtoOrvoOrderEvent) {
    const id = String(linkedOrderId);
    return this.deps.portfolioStore.portfolioData?.positions.find(({ positionId }) => positionId === id);
  }
}
