/*
 * Lets a protection be typed as a price, starting from the given price or from one worked out near
 * the host's price basis. The bounds come from the parent and the text is judged by the shared
 * fault finder. Blank text is no fault, and price is then undefined.
 */
import { PriceViewModel } from '../PriceViewModel';
import {
  findFault,
  getTypedPrice,
  type LegacyProtectionHost,
  type LegacyProtectionParams,
  readNumber,
  withOwnPrice,
} from './legacyProtection';

/** A protection as a price, in a field that no other follows. */
export class LegacyPriceViewModel extends PriceViewModel {
  readonly defaultValue: number | undefined;

  constructor(host: LegacyProtectionHost, params: LegacyProtectionParams) {
    super(host, withOwnPrice(host, params, host.initialPriceBasis));
    this.showPrice();
    this.defaultValue = this.input?.value;
  }

  override get price(): number | undefined {
    return getTypedPrice(this);
  }

  override readonly validate = (text: string): string | undefined =>
    text.trim()
      ? findFault(readNumber(this.host, text), this, this.host, this.host.symbol?.digits)
      : undefined;
}
