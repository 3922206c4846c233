import { type NumberScale, ProtectionInputViewModel } from './ProtectionInputViewModel';
import type { ProtectionSymbol } from './SLTPViewModel';

/** A protection as a price. */
export class PriceViewModel extends ProtectionInputViewModel {
  getPrice(value: number): number {
    return value;
  }

  protected getValue(price: number | undefined): number | undefined {
    return price;
  }

  protected getScale({ digits, priceIncrement }: ProtectionSymbol): NumberScale {
    return { decimalPlaces: digits, step: priceIncrement };
  }

  protected getMinMessage(bound: string): string {
    return this.messages.priceAbove(bound);
  }

  protected getMaxMessage(bound: string): string {
    return this.messages.priceBelow(bound);
  }
}
