/*
 * Turns the parameters of one quick trade into what its confirmation shows, and hands the order to
 * the host when the user agrees. describeOrder adapts the parameters to OrderDetailsViewModel, and
 * the getters for size, margin, costs and account read from that object at each access, so no
 * figure is copied here. The state kept here is which modal or tooltip is open, whether one-tap
 * trading is wanted, and a latch against placing twice. The wish for one-tap trading reaches the
 * host only as the argument of onConfirm.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { DatadogStore } from '#/features/diagnostics/stores/DatadogStore';
import type { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import type { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { getSide } from '#/features/trading/logic/tradeSide';
import type {
  MarginDetails,
  MarginDetailsViewModel,
} from '#/features/trading/view-models/MarginDetailsViewModel';
import {
  type OrderDetailsDependencies,
  type OrderDetailsParams,
  OrderDetailsViewModel,
} from '#/features/trading/view-models/OrderDetailsViewModel';
import { logger } from '#/logging/logger';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { quickTradeModalTestIds } from '../components/confirmation/quickTradeModalTestIds';

type Dependencies = OrderDetailsDependencies & {
  readonly datadogStore: Pick<DatadogStore, 'trackDisabledTapAction'>;
  readonly marketDataStore: Pick<MarketDataStore, 'isPriceLive'>;
};

/**
 * Fixed for the life of the model. What can still change lies behind the view models and
 * getIsLoading.
 */
export type QuickTradeModalParams = {
  readonly tradeSide: ProtoOrvoTradeSide;
  /** On a spread-bet account the stake. */
  readonly lots: number;
  readonly symbol: Pick<ProtoOrvoSymbol, 'name' | 'digits' | 'lotSize' | 'quoteCurrency'>;
  readonly marginDetailsViewModel: MarginDetailsViewModel;
  readonly interestInfoViewModel: InterestInfoViewModel;
  readonly commissionInfoViewModel: CommissionInfoViewModel;
  /** Places the order, and says whether one-tap trading is to be on from then on. Ends with the placement. */
  readonly onConfirm: (shouldEnableOneTapTrading: boolean) => unknown;
  /** Whether an order is being placed. */
  readonly getIsLoading: () => boolean;
};

/** A quick trade as a ticket that cannot be changed any more. */
const describeOrder = ({
  tradeSide: side,
  lots,
  symbol,
  marginDetailsViewModel: marginDetails,
  interestInfoViewModel,
  commissionInfoViewModel,
}: QuickTradeModalParams): OrderDetailsParams => ({
  lotsInput: { value: lots },
  isMarketOrderDisplayed: true,
  // A getter, like accountCurrency below, so that the details see the price of the moment; a plain
  // value would freeze at the one from construction. A buy deals at the ask, a sell at the bid.
  get entryPrice() {
    return getSide(side).isBuy ? marginDetails.askPrice : marginDetails.bidPrice;
  },
  side,
  symbol,
  get accountCurrency() {
    return marginDetails.accountCurrency;
  },
  marginDetails,
  commissionInfoViewModel,
  interestInfoViewModel,
});

/** What a quick trade will do and cost, before it is sent. The figures follow prices, rates and margin. */
export class QuickTradeModalViewModel {
  /** One-tap trading is wanted. It starts with the order. */
  isOttEnabled = false;
  ottModalVisible = false;
  marginInfoTooltipOpen = false;
  interestInfoTooltipOpen = false;

  /**
   * Not observable, since no getter shows it. It only guards onPlaceOrderPress.
   */
  private isConfirming = false;
  private readonly stores: Dependencies;
  private readonly params: QuickTradeModalParams;
  private readonly details: OrderDetailsViewModel;

  constructor(stores: Dependencies, params: QuickTradeModalParams) {
    this.stores = stores;
    this.params = params;
    this.details = new OrderDetailsViewModel(stores, describeOrder(params));
    // The getters are not listed: they hold nothing themselves, and an observer tracks the
    // observables that they read underneath.
    makeObservable(this, {
      isOttEnabled: observable,
      ottModalVisible: observable,
      marginInfoTooltipOpen: observable,
      interestInfoTooltipOpen: observable,
      onOttSwitchChanged: actionBound,
      onOttModalConfirm: actionBound,
      onOttModalDismiss: actionBound,
      onMarginInfoTooltipToggle: actionBound,
      onInterestHelpPress: actionBound,
    });
  }

  get symbolName(): string {
    return this.params.symbol.name;
  }

  get lots(): number {
    return this.params.lots;
  }

  get side(): ProtoOrvoTradeSide {
    return this.params.tradeSide;
  }

  get isBuy(): boolean {
    return getSide(this.side).isBuy;
  }

  /**
   * The raw number chooses between singular and plural, while the formatted text is what is shown.
   * The spread-bet titles need the text alone: 2.5 gives "Buy £2.5/point".
   */
  get titleText(): string {
    const { isBuy, lots, stores } = this;
    const { buyTitle, buyTitleSb, sellTitle, sellTitleSb } =
      stores.localeStore.strings.instrumentScreen.quickTradeModal;
    const formatted = stores.numericFormatterStore.formatNumber({ value: String(lots) });
    return stores.activeTradingAccountStore.isSpreadBetAccount
      ? (isBuy ? buyTitleSb : sellTitleSb)(formatted)
      : (isBuy ? buyTitle : sellTitle)({ count: lots, formatted });
  }

  /**
   * Shows dashes and not a zero while the quote or the rate into the account currency is missing.
   */
  get tradeSize(): string {
    return this.details.exposureValue;
  }

  get marginDetails(): MarginDetails {
    return this.details.margin;
  }

  /**
   * Follows the margin rate of the instrument and not the margin of this order: a hedge that takes
   * only 0.02 still shows 1:30.
   */
  get leverage(): string {
    return this.details.leverageValue;
  }

  /** Nothing where the instrument has no commission. */
  get commissions(): string | undefined {
    return this.details.commissionsInfo;
  }

  get interest(): string {
    return this.details.interest;
  }

  get dailyInterestRate(): string {
    return this.details.dailyInterestRate;
  }

  /** Until then nobody knows at what price the order would deal. */
  get isPriceLive(): boolean {
    return this.stores.marketDataStore.isPriceLive(this.symbolName);
  }

  get displayedTradingAccountNumber(): string {
    return this.details.tradingAccountInfo;
  }

  /** Turning it on takes the user's consent. */
  onOttSwitchChanged(isOn: boolean): void {
    // This only opens the question. The wish itself is set in onOttModalConfirm, so a dismissal
    // leaves it as it was.
    if (isOn) this.ottModalVisible = true;
    else this.isOttEnabled = false;
  }

  onOttModalConfirm(): void {
    this.isOttEnabled = true;
    this.ottModalVisible = false;
  }

  onOttModalDismiss(): void {
    this.ottModalVisible = false;
  }

  onMarginInfoTooltipToggle(): void {
    this.marginInfoTooltipOpen = !this.marginInfoTooltipOpen;
  }

  onInterestHelpPress(): void {
    this.interestInfoTooltipOpen = !this.interestInfoTooltipOpen;
  }

  /** However often it is pressed, the host hears of it once until it is done. */
  readonly onPlaceOrderPress = async (): Promise<void> => {
    const { getIsLoading, onConfirm } = this.params;
    // The latch covers the call made from here, and getIsLoading covers a placement that the host
    // knows of.
    if (this.isConfirming || getIsLoading()) return;
    // Set before the await, so that a second press finds it even when it follows at once.
    this.isConfirming = true;
    try {
      // A plain result is awaited as well as a promise, and a synchronous throw lands in the same
      // catch. The callback must not end before the placement does, or the latch opens too early.
      await onConfirm(this.isOttEnabled);
    } catch (error) {
      // The error stops here, so a caller needs no catch. The wish for one-tap trading is kept for
      // the next attempt.
      logger.warn('[QuickTradeModalViewModel] The placement has failed', error);
    } finally {
      // Runs after success and failure alike. After a failure the user can press again; after a
      // success only getIsLoading still holds a press back.
      this.isConfirming = false;
    }
  };

  /**
   * Places nothing and only reports the tap, under the test id of the button.
   */
  readonly onDisabledPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(quickTradeModalTestIds.placeOrderButton);
}
