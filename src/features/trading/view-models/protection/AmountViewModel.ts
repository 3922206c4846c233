import {
  AMOUNT_DECIMALS_PLACES,
  type NumberScale,
  ProtectionInputViewModel,
} from './ProtectionInputViewModel';

const AMOUNT_STEP_VALUE = 0.01;

/** A protection as what the trade gains there, or loses, in the currency of the account. */
export class AmountViewModel extends ProtectionInputViewModel {
  get label(): string {
    const { accountCurrency, numericFormatterStore, strings } = this.host;
    const { Amount } = strings.sltpToggleComponent;
    const currencySymbol = numericFormatterStore.getCurrencySymbol(accountCurrency);
    return accountCurrency ? `${Amount} (${currencySymbol || accountCurrency})` : Amount;
  }

  /** Nothing for a loss that no price comes near without losing more: at the entry the trade would lose none. */
  getPrice(amount: number): number | undefined {
    const { getAmountFromPrice, getPriceFromAmount } = this.params.priceSyncStore;
    const price = getPriceFromAmount({ ...this.trade, amount });
    const outcome = getAmountFromPrice({ ...this.trade, price }) ?? 0;
    return this.isStopLoss && amount < 0 && outcome >= 0 ? undefined : price;
  }

  protected getValue(price: number | undefined): number | undefined {
    return this.params.priceSyncStore.getAmountFromPrice({ ...this.trade, price });
  }

  protected getScale(): NumberScale {
    return {
      decimalPlaces: AMOUNT_DECIMALS_PLACES,
      step: AMOUNT_STEP_VALUE,
      allowNegativeValue: true,
      shouldShowPositiveSign: true,
    };
  }

  protected override findUnitFault(amount: number, decimalPlaces: number): string | undefined {
    const fault = super.findUnitFault(amount, decimalPlaces);
    if (fault || this.getPrice(amount) !== undefined) return fault;
    const { getPriceFromPips } = this.params.priceSyncStore;
    const nearest = getPriceFromPips({ ...this.trade, pips: 1, pipSize: this.trade.priceIncrement });
    const least = this.getValue(nearest);
    if (least === undefined) return undefined;
    const { numericFormatterStore } = this.host;
    return this.getMaxMessage(
      numericFormatterStore.formatNumber({ value: String(least), digits: decimalPlaces }),
    );
  }

  // A loss is negative, so the lower bound of a stop loss is the largest loss.

  protected getMinMessage(bound: string): string {
    return this.isStopLoss ? this.messages.max(bound) : this.messages.min(bound);
  }

  protected getMaxMessage(bound: string): string {
    return this.isStopLoss ? this.messages.lower(bound) : this.messages.max(bound);
  }
}
