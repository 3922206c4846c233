/*
 * Shows the shared price as it is, and accepts only typed prices that lie on the instrument's
 * grid.
 */
import { findGridFault } from '../../logic/findGridFault';
import { type NumberScale, ProtectionInputViewModel } from './ProtectionInputViewModel';
import type { ProtectionSymbol } from './SLTPViewModel';

/** A protection as a price. */
export class PriceViewModel extends ProtectionInputViewModel {
  /** Nothing for one that the instrument does not have: nobody has asked for its neighbour. */
  getPrice(price: number): number | undefined {
    // The check behind the message also decides here, so a text with a grid fault yields no price:
    // with an increment of 0.25, 4990.1 gives undefined, not 4990.
    return this.findUnitFault(price) ? undefined : price;
  }

  protected getValue(price: number | undefined): number | undefined {
    return price;
  }

  protected getScale({ digits, priceIncrement }: ProtectionSymbol): NumberScale {
    return {
      decimalPlaces: digits,
      step: priceIncrement,
      stepsToMultiples: true,
      // Read at each call, so a market price that arrives later is used.
      getMarketPrice: () => this.host.marketPrice ?? this.host.validationPriceBasis,
    };
  }

  protected override findUnitFault(price: number): string | undefined {
    return findGridFault(price, this.trade.priceIncrement, this.host);
  }

  protected getMinMessage(bound: string): string {
    return this.messages.priceAbove(bound);
  }

  protected getMaxMessage(bound: string): string {
    return this.messages.priceBelow(bound);
  }
}
