/*
 * Works out the figures of an open position and writes them as texts, with DEFAULT_VALUE where an
 * input is missing. Exposure, trade size and leverage share getExposure and differ in the price
 * and the rate they give it. Money goes through formatMoney, and the costs first through
 * formatCost, which treats zero as nothing to show. The position read is the shown one, so the
 * figures outlast a close.
 */
import { computed, makeObservable } from 'mobx';
import type { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import { calculateExposureValue } from '#/features/trading/logic/calculateExposureValue';
import { copyId } from '#/features/trading/logic/copyId';
import { calculateLeverage, formatLeverageRatio } from '#/features/trading/logic/ratios';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { type InfoTabDependencies, type InfoTabHost, InfoTabViewModel } from '../InfoTabViewModel';
import type { ManagePositionViewModel } from './ManagePositionViewModel';

type Dependencies = InfoTabDependencies & {
  readonly accountSummaryViewModel: Pick<AccountSummaryViewModel, 'getPositionMarginValue'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
};

type Host = InfoTabHost &
  Pick<
    ManagePositionViewModel,
    'conversionRate' | 'currentPrice' | 'oppositeMarketPrice' | 'shownPosition' | 'symbol'
  >;

/** The figures of an open position. */
export class PositionInfoTabViewModel extends InfoTabViewModel<Host, Dependencies> {
  constructor(stores: Dependencies, host: Host) {
    super(stores, host);
    // The second type argument is needed to name lots here, as it is protected.
    makeObservable<this, 'lots'>(this, {
      lots: computed,
      orderID: computed,
      usedMargin: computed,
      leverage: computed,
      overnightInterest: computed,
      fees: computed,
    });
  }

  get texts() {
    return this.host.strings.managePositionScreen.infoTab;
  }

  get orderSizeCalculationLabel(): string {
    const { units } = this.texts.orderSize;
    // Only the first letter changes, so "units" becomes "Units".
    return units.charAt(0).toUpperCase() + units.slice(1);
  }

  get orderID(): string {
    return this.host.shownPosition?.positionId ?? DEFAULT_VALUE;
  }

  get usedMargin(): string {
    return this.formatMoney(this.margin);
  }

  /** At the price of the opening. */
  get leverage(): string {
    const { margin } = this;
    const exposure = this.getExposure(this.host.shownPosition?.openPrice, this.host.conversionRate);
    // An exposure of 90,000 over a margin of 3,000 gives 30. A margin of 0 ends in the
    // placeholder, so nothing is divided by it.
    return exposure && margin
      ? formatLeverageRatio(this.write(calculateLeverage({ exposure, margin })))
      : DEFAULT_VALUE;
  }

  get exposure(): string {
    return this.formatMoney(this.getExposure(this.host.oppositeMarketPrice, this.host.conversionRate));
  }

  /** At which the position would close. */
  get price(): string {
    return this.host.currentPrice ?? DEFAULT_VALUE;
  }

  get tradeSize(): string {
    // A rate of 1 leaves the amount in the quote currency, so this figure needs no conversion
    // rate. With an unknown symbol the currency would fall back to that of the account, but there
    // is no lot size then either and the placeholder comes out.
    return this.formatMoney(
      this.getExposure(this.host.oppositeMarketPrice, 1),
      this.host.symbol?.quoteCurrency,
    );
  }

  /** So far. */
  get overnightInterest(): string {
    return this.formatCost(this.host.shownPosition?.swap);
  }

  get fees(): string {
    return this.formatCost(this.host.shownPosition?.commission);
  }

  readonly onCopyPress = async (): Promise<void> => {
    const value = this.host.shownPosition?.positionId;
    const { strings } = this.host;
    const { positionId: label } = strings.historyScreen.positions.detailsModal;
    if (value) await copyId({ strings, toastStore: this.stores.toastStore }, { label, value });
  };

  protected get lots(): number | undefined {
    return this.host.shownPosition?.volume;
  }

  /** Nothing until the account's figures have come. */
  private get margin(): number | undefined {
    // Asked of the account summary, as the position's own margin may say 0 where it is not known.
    const { shownPosition: position } = this.host;
    return position && this.stores.accountSummaryViewModel.getPositionMarginValue(position.positionId);
  }

  private getExposure(price: number | undefined, conversionRate: number | undefined): number | undefined {
    const { lots: volume } = this;
    const lotSize = this.host.symbol?.lotSize;
    // A factor of 0 counts as unknown like a missing one, so the result is undefined and never an
    // exposure of 0.
    return volume && lotSize && price && conversionRate
      ? calculateExposureValue({ volume, lotSize, price, conversionRate })
      : undefined;
  }

  /** Where there is none, nothing reads as free of charge. */
  private formatCost(amount: number | undefined): string {
    // 0 and undefined both give the placeholder. Other amounts carry their sign: 0.125 reads
    // +€0.13 and -3.5 reads -€3.50.
    return amount ? this.formatMoney(amount, this.host.accountCurrency, true) : DEFAULT_VALUE;
  }

  private formatMoney(
    amount: number | undefined,
    currencyCode = this.host.accountCurrency,
    shouldShowPositiveSign = false,
  ): string {
    // Here only undefined is missing; an amount of 0 is written as money.
    if (amount === undefined || !currencyCode) return DEFAULT_VALUE;
    return this.host.numericFormatterStore.formatCurrency({
      value: String(amount),
      currencyCode,
      shouldShowPositiveSign,
    });
  }
}
