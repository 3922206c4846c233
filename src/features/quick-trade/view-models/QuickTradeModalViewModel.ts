import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { DatadogStore } from '#/features/diagnostics/stores/DatadogStore';
import type { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import type { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { calculateExposureValue } from '#/features/trading/logic/calculateExposureValue';
import { calculateLeverage, formatLeverageRatio } from '#/features/trading/logic/ratios';
import { getSide } from '#/features/trading/logic/tradeSide';
import {
  DEFAULT_VALUE,
  type MarginDetails,
  type MarginDetailsViewModel,
} from '#/features/trading/view-models/MarginDetailsViewModel';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { quickTradeModalTestIds } from '../components/confirmation/quickTradeModalTestIds';

type Dependencies = {
  readonly activeTradingAccountStore: {
    readonly activeAccount: { readonly login?: string } | undefined;
    readonly isSpreadBetAccount: boolean;
  };
  readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
  readonly datadogStore: Pick<DatadogStore, 'trackDisabledTapAction'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency' | 'formatNumber'>;
};

export type QuickTradeModalParams = {
  readonly tradeSide: ProtoOrvoTradeSide;
  /** On a spread-bet account the stake. */
  readonly lots: number;
  readonly symbol: Pick<ProtoOrvoSymbol, 'name' | 'lotSize'>;
  readonly marginDetailsViewModel: MarginDetailsViewModel;
  readonly interestInfoViewModel: InterestInfoViewModel;
  readonly commissionInfoViewModel: CommissionInfoViewModel;
  /** Places the order, and says whether one-tap trading is to be on from then on. Ends with the placement. */
  readonly onConfirm: (shouldEnableOneTapTrading: boolean) => unknown;
  /** Whether an order is being placed. */
  readonly getIsLoading: () => boolean;
};

/** What a quick trade will do and cost, before it is sent. The figures follow prices, rates and margin. */
export class QuickTradeModalViewModel {
  /** One-tap trading is wanted. It starts with the order. */
  isOttEnabled = false;
  ottModalVisible = false;
  marginInfoTooltipOpen = false;
  interestInfoTooltipOpen = false;

  private isConfirming = false;
  private readonly stores: Dependencies;
  private readonly params: QuickTradeModalParams;

  constructor(stores: Dependencies, params: QuickTradeModalParams) {
    this.stores = stores;
    this.params = params;
    makeObservable(this, {
      isOttEnabled: observable,
      ottModalVisible: observable,
      marginInfoTooltipOpen: observable,
      interestInfoTooltipOpen: observable,
      marginDetails: computed,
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

  get titleText(): string {
    const { isBuy, lots, stores } = this;
    const { buyTitle, buyTitleSb, sellTitle, sellTitleSb } =
      stores.localeStore.strings.instrumentScreen.quickTradeModal;
    const formatted = stores.numericFormatterStore.formatNumber({ value: String(lots) });
    return stores.activeTradingAccountStore.isSpreadBetAccount
      ? (isBuy ? buyTitleSb : sellTitleSb)(formatted)
      : (isBuy ? buyTitle : sellTitle)({ count: lots, formatted });
  }

  get tradeSize(): string {
    const { exposure } = this;
    if (!exposure) return DEFAULT_VALUE;
    const currencyCode = this.params.marginDetailsViewModel.accountCurrency;
    return this.stores.numericFormatterStore.formatCurrency({ value: String(exposure), currencyCode });
  }

  get marginDetails(): MarginDetails {
    const { lots, price, side } = this;
    return this.params.marginDetailsViewModel.getMarginDetails({ side, lots, price });
  }

  get leverage(): string {
    const { exposure } = this;
    const { rawMargin, fullMargin: margin = rawMargin } = this.marginDetails;
    if (!exposure || !margin) return DEFAULT_VALUE;
    const value = String(calculateLeverage({ exposure, margin }));
    return formatLeverageRatio(this.stores.numericFormatterStore.formatNumber({ value }));
  }

  /** Nothing where the instrument has no commission. */
  get commissions(): string | undefined {
    const { conversionRate, exposure, lots, tradeSizeValue = 0 } = this;
    const { commissionInfoViewModel, marginDetailsViewModel } = this.params;
    const { commissionCurrency, totalCommission } = commissionInfoViewModel;
    const { accountCurrency } = marginDetailsViewModel;
    const commission = totalCommission({
      lots,
      tradeSizeValue,
      quoteConversionRate: conversionRate,
      commissionConversionRate:
        commissionCurrency && accountCurrency
          ? this.stores.conversionRateStore.get(commissionCurrency, accountCurrency)
          : undefined,
    });
    return commission && !exposure ? DEFAULT_VALUE : commission;
  }

  get interest(): string {
    const { conversionRate, lots, side, tradeSizeValue } = this;
    return tradeSizeValue && conversionRate
      ? this.params.interestInfoViewModel.getInterest({ lots, side, tradeSizeValue, conversionRate })
      : DEFAULT_VALUE;
  }

  get dailyInterestRate(): string {
    return this.params.interestInfoViewModel.getDailyInterestRate(this.side);
  }

  get displayedTradingAccountNumber(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.login || DEFAULT_VALUE;
  }

  /** Turning it on takes the user's consent. */
  onOttSwitchChanged(isOn: boolean): void {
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
    if (this.isConfirming || getIsLoading()) return;
    this.isConfirming = true;
    try {
      await onConfirm(this.isOttEnabled);
    } catch (error) {
      logger.warn('[QuickTradeModalViewModel] The placement has failed', error);
    } finally {
      this.isConfirming = false;
    }
  };

  readonly onDisabledPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(quickTradeModalTestIds.placeOrderButton);

  private get price(): number | undefined {
    const { askPrice, bidPrice } = this.params.marginDetailsViewModel;
    return this.isBuy ? askPrice : bidPrice;
  }

  private get conversionRate(): number | undefined {
    return this.params.marginDetailsViewModel.conversionRate;
  }

  /** In the quote currency. */
  private get tradeSizeValue(): number | undefined {
    return this.getExposure(1);
  }

  /** In the account's currency. */
  private get exposure(): number | undefined {
    return this.getExposure(this.conversionRate);
  }

  private getExposure(conversionRate: number | undefined): number | undefined {
    const { lots: volume, price } = this;
    const { lotSize } = this.params.symbol;
    return price && conversionRate
      ? calculateExposureValue({ volume, lotSize, price, conversionRate })
      : undefined;
  }
}
