import { snapPriceToIncrement } from '../../logic/protectionPrices';
import { type NumberScale, ProtectionInputViewModel } from './ProtectionInputViewModel';
import type { ProtectionSymbol } from './SLTPViewModel';

/** A protection as a price. */
export class PriceViewModel extends ProtectionInputViewModel {
  /** On the instrument's grid, for that is how it is sent. The field shows it as soon as it is left. */
  getPrice(price: number): number {
    return snapPriceToIncrement({ price, priceIncrement: this.trade.priceIncrement ?? 0 });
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
