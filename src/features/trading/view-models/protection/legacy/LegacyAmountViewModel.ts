/*
 * Lets a protection be typed as money, positive for a stop loss and a take profit alike. getPrice
 * turns the typed number into a price and getValue turns a price into the field's number. Both
 * flip the sign for a stop loss, and they must go on doing so together, or a price would come back
 * from the field on the other side of the entry.
 */
import { AmountViewModel } from '../AmountViewModel';
import { AMOUNT_DECIMALS_PLACES } from '../ProtectionInputViewModel';
import {
  findFault,
  getTypedPrice,
  isUnlimited,
  type LegacyProtectionHost,
  type LegacyProtectionParams,
  readNumber,
  withOwnPrice,
} from './legacyProtection';

/** A protection as its distance in money, which is positive for a loss as well, in a field that no other follows. */
export class LegacyAmountViewModel extends AmountViewModel {
  readonly defaultValue: number | undefined;

  constructor(host: LegacyProtectionHost, params: LegacyProtectionParams) {
    super(host, withOwnPrice(host, params, host.entryPrice));
    // The field must show the starting price first, because the default is read back from it.
    this.showPrice();
    this.defaultValue = this.input?.value;
  }

  override get price(): number | undefined {
    return getTypedPrice(this);
  }

  override get amount(): number | undefined {
    return this.input?.value || undefined;
  }

  override get max(): number | undefined {
    return isUnlimited(this.host, this.isStopLoss) ? undefined : super.max;
  }

  /**
   * A stop loss typed as 50 reaches the parent as -50, which for a buy of 100,000 at 1.1 and a
   * rate of 1 means 1.0995.
   */
  override getPrice(amount: number): number | undefined {
    return super.getPrice(this.isStopLoss ? -amount : amount);
  }

  override readonly validate = (text: string): string | undefined => {
    if (!text.trim()) return undefined;
    const value = readNumber(this.host, text);
    // Zero is refused before the rate is looked at, so it gets its own message even when no rate
    // is known.
    if (value === 0) return this.messages.cannotBeZero;
    const { conversionRate, strings } = this.host;
    if (!conversionRate) return strings.sltpToggleComponent.validation.conversionRate;
    return (
      findFault(value, this, this.host, AMOUNT_DECIMALS_PLACES) ??
      this.findUnitFault(value, AMOUNT_DECIMALS_PLACES)
    );
  };

  protected override getMaxMessage(bound: string): string {
    return this.messages.higher(bound);
  }

  protected override getValue(price: number | undefined): number | undefined {
    const amount = super.getValue(price);
    return amount && this.isStopLoss ? -amount : amount;
  }
}
