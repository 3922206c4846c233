import { actionBound, computed, makeObservable, observableRef, runInAction } from 'mobx';
import type { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { nameAccount } from '#/features/trading/logic/nameAccount';
import { getOrderSide } from '#/features/trading/logic/tradeSide';
import {
  type NewOrder,
  type NewOrderDependencies,
  NewOrderSender,
  type OrderOutcome,
} from '#/features/trading/stores/NewOrderSender';
import type { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { isTooSoonAfter } from '#/platform/gestures/doubleTap';
import {
  ProtoOrvoOrderType,
  ProtoOrvoTimeInForce,
  type ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import { ToastType } from '#/toasts/logic/toastOptions';

const DEFAULT_SCREEN = 'Instrument Screen';

/** Where an order comes from. */
type Origin = {
  location?: string;
  screenId?: string;
  /** The screen closes once the broker has the order. */
  shouldNavigateBack: boolean;
  journey?: string;
  mlInstanceId?: string;
};

export type PlaceOrderParams = Origin & { orderPayload: NewOrder };

export type QuickTradePressParams = Origin & { symbol: string; side: ProtoOrvoTradeSide; lots: number };

type Dependencies = NewOrderDependencies & {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack' | 'navigateToOrderEntryScreen'>;
  readonly marketDataStore: Pick<MarketDataStore, 'getMarketStatus'>;
  readonly navigationStore: Pick<NavigationStore, 'currentVisit' | 'visitedAt'>;
  readonly tradingAccountNavigationViewModel: Pick<TradingAccountNavigationViewModel, 'onNavigate'>;
  readonly tradingSettingsStore: Pick<
    TradingSettingsStore,
    'isOneClickTradingEnabled' | 'setOneClickTradingEnabled'
  >;
};

/**
 * Market orders of a given size: sent at the press with one-tap trading, and otherwise once the user has confirmed
 * them. One order at a time for the whole account, whichever screen it comes from.
 */
export class OrderPlacementStore {
  /** The order that is asked about or on its way, or else the last one. */
  placeOrderParams: PlaceOrderParams | null = null;
  /** Each question has its own, so that a late press on one sheet never confirms the order of the next. */
  onConfirmOrderDetailModal: (enablesOneTap: boolean) => Promise<void> = async () => {};

  /** The order that the sheet asks about, and the visit to the screen on which it does. */
  private question: { order: PlaceOrderParams; visit: object | undefined } | undefined = undefined;
  /** Wished for with the order on its way. It outlives the sheet, which may close before the order is accepted. */
  private shouldEnableOneTapTrading = false;
  /** The screen and the account from which the order on its way was sent. */
  private sentFrom: { visit?: object; login?: string } = {};
  private readonly stores: Dependencies;
  private readonly sender: NewOrderSender;

  constructor(stores: Dependencies) {
    this.stores = stores;
    this.sender = new NewOrderSender(stores, {
      name: 'OrderPlacementStore',
      onAccepted: () => this.completePlacement(),
    });
    makeObservable<this, 'question' | 'ask'>(this, {
      placeOrderParams: observableRef,
      question: observableRef,
      orderDetailModalVisible: computed,
      onConfirmOrderDetailModal: observableRef,
      ask: actionBound,
      onDismissOrderDetailModal: actionBound,
    });
  }

  /** Until all that belongs to the placement has ended; after a lost reply, until the portfolio has been read back. */
  get isPlacingOrder(): boolean {
    return this.sender.isPlacing;
  }

  /** Ends with the visit: on the way back the sheet would come up under a finger that means something else. */
  get orderDetailModalVisible(): boolean {
    const { placeOrderParams, question, stores } = this;
    return (
      question !== undefined &&
      question.order === placeOrderParams &&
      question.visit === stores.navigationStore.currentVisit
    );
  }

  get isOneTapTradingEnabled(): boolean {
    return this.stores.tradingSettingsStore.isOneClickTradingEnabled;
  }

  get symbol(): string | undefined {
    return this.placeOrderParams?.orderPayload.symbol;
  }

  get side(): ProtoOrvoTradeSide | undefined {
    return this.placeOrderParams?.orderPayload.side;
  }

  get lots(): number | undefined {
    return this.placeOrderParams?.orderPayload.volume;
  }

  readonly onQuickTradePress = async (press: QuickTradePressParams): Promise<void> => {
    // A ticket that closes under a double tap may have the buttons of quick trade below it.
    if (isTooSoonAfter(this.stores.navigationStore.visitedAt)) return;
    let isAtOnce = true;
    const trade = this.stores.tradingAccountNavigationViewModel.onNavigate({
      symbol: press.symbol,
      pendingActionType: 'trade',
      pendingActionCallback: () => this.trade(press, isAtOnce),
    });
    isAtOnce = false;
    await trade;
  };

  /** For an order that the caller has made itself. It is neither confirmed nor reported to analytics. */
  readonly onFullTradePress = async (params: PlaceOrderParams): Promise<void> => {
    await this.stores.tradingAccountNavigationViewModel.onNavigate({
      symbol: params.orderPayload.symbol,
      pendingActionType: 'trade',
      pendingActionCallback: () => this.placeOrder(params),
    });
  };

  /** Never rejects. */
  readonly placeOrder = async (params: PlaceOrderParams): Promise<OrderOutcome> => {
    if (this.isPlacingOrder) return { kind: 'ignored' };
    runInAction(() => {
      this.placeOrderParams = params;
    });
    const { activeTradingAccountStore, navigationStore } = this.stores;
    this.sentFrom = {
      visit: navigationStore.currentVisit,
      login: activeTradingAccountStore.activeAccount?.login,
    };
    const outcome = await this.sender.place(params.orderPayload);
    this.shouldEnableOneTapTrading = false;
    return outcome;
  };

  onDismissOrderDetailModal(): void {
    this.question = undefined;
  }

  private async trade(press: QuickTradePressParams, isAtOnce: boolean): Promise<void> {
    const { symbol, side, lots, ...origin } = press;
    const { appNavigationStore, marketDataStore } = this.stores;
    // What the sheet asks stays as it is until it is answered.
    const isAsking = this.orderDetailModalVisible && this.symbol === symbol;
    if (this.isPlacingOrder || isAsking) return;
    if (marketDataStore.getMarketStatus(symbol) === 'market-closed') {
      const { journey, mlInstanceId } = origin;
      const type = ProtoOrvoOrderType.ORDER_TYPE_LIMIT;
      appNavigationStore.navigateToOrderEntryScreen({
        symbol,
        type,
        side,
        price: null,
        journey,
        mlInstanceId,
      });
      return;
    }
    const order: PlaceOrderParams = {
      ...origin,
      orderPayload: {
        side,
        symbol,
        volume: lots,
        tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
        type: ProtoOrvoOrderType.ORDER_TYPE_MARKET,
      },
    };
    // The price may have moved while a press had to wait, so then the user is asked all the same.
    if (this.isOneTapTradingEnabled && isAtOnce) await this.placeAndTrack(order);
    else this.ask(order);
  }

  private ask(order: PlaceOrderParams): void {
    this.placeOrderParams = order;
    this.question = { order, visit: this.stores.navigationStore.currentVisit };
    this.onConfirmOrderDetailModal = (enablesOneTap) => this.confirm(order, enablesOneTap);
  }

  private async confirm(order: PlaceOrderParams, enablesOneTap: boolean): Promise<void> {
    if (!this.orderDetailModalVisible || this.placeOrderParams !== order || this.isPlacingOrder) return;
    this.shouldEnableOneTapTrading = enablesOneTap;
    const { kind } = await this.placeAndTrack(order);
    // After a lost reply the sheet would invite the user to send the order again. The toast says what to do.
    if (kind !== 'failed') this.onDismissOrderDetailModal();
  }

  private async placeAndTrack(order: PlaceOrderParams): Promise<OrderOutcome> {
    const outcome = await this.placeOrder(order);
    if (outcome.kind === 'accepted') this.trackOrderPlacement(order);
    return outcome;
  }

  /** The broker has the order. */
  private async completePlacement(): Promise<void> {
    const { appNavigationStore, navigationStore } = this.stores;
    const { shouldEnableOneTapTrading } = this;
    // The question is answered, even if the setting takes its time.
    this.onDismissOrderDetailModal();
    if (shouldEnableOneTapTrading) await this.enableOneTapTrading();
    // Whoever has left meanwhile must not lose the screen that they are on.
    const isStillThere = navigationStore.currentVisit === this.sentFrom.visit;
    if (this.placeOrderParams?.shouldNavigateBack && isStillThere) appNavigationStore.navigateBack();
  }

  private async enableOneTapTrading(): Promise<void> {
    const { location = DEFAULT_SCREEN, screenId = DEFAULT_SCREEN } = this.placeOrderParams ?? {};
    try {
      // The setting follows the account in use, for which the user has not agreed to anything.
      if (this.stores.isRetired) throw new Error('Another account is in use');
      await this.stores.tradingSettingsStore.setOneClickTradingEnabled(true, {
        type: 'Toggle',
        location,
        link_text: 'One tap trading',
        screen_id: screenId,
      });
    } catch (error) {
      logger.warn('[OrderPlacementStore] Failed to enable One tap trading after order placement', error);
      this.showOneTapTradingErrorToast();
    }
  }

  private showOneTapTradingErrorToast(): void {
    const { isRetired, localeStore, toastStore } = this.stores;
    const { ottErrorDescription, ottErrorTitle } = localeStore.strings.instrumentScreen.quickTradeModal;
    toastStore.show({
      type: ToastType.Error,
      title: isRetired ? nameAccount(localeStore.strings, this.sentFrom.login, ottErrorTitle) : ottErrorTitle,
      description: ottErrorDescription,
      // The toast of the order itself is on screen by now, and must not keep this one away.
      fromWs: true,
    });
  }

  private trackOrderPlacement({ orderPayload, ...origin }: PlaceOrderParams): void {
    const { location = DEFAULT_SCREEN, screenId = DEFAULT_SCREEN, journey, mlInstanceId = '' } = origin;
    const side = getOrderSide(orderPayload.side);
    this.stores.analyticsStore.track('Order Placement', {
      screen_id: screenId,
      type: 'Click',
      link_text: `${side} @ Market Price`,
      location,
      order_side: side,
      order_type: 'Market',
      transaction_type: 'None',
      ...(journey && { journey }),
      instrument_name: orderPayload.symbol,
      custom_key_1: mlInstanceId,
    });
  }
}
