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

  getPrice(amount: number): number | undefined {
    return this.params.priceSyncStore.getPriceFromAmount({ ...this.trade, amount });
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

  // A loss is negative, so the lower bound of a stop loss is the largest loss.

  protected getMinMessage(bound: string): string {
    return this.isStopLoss ? this.messages.max(bound) : this.messages.min(bound);
  }

  protected getMaxMessage(bound: string): string {
    return this.isStopLoss ? this.messages.lower(bound) : this.messages.max(bound);
  }
}
