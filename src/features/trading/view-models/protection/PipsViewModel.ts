/*
 * Converts between a price and its distance in pips through the shared price store, and derives
 * the precision of the field from the instrument.
 */
import { divide } from '../../logic/Exact';
import { type NumberScale, ProtectionInputViewModel } from './ProtectionInputViewModel';
import type { ProtectionSymbol } from './SLTPViewModel';

/** A protection as its distance from the entry price. Negative on the side where a new one would not belong. */
export class PipsViewModel extends ProtectionInputViewModel {
  getPrice(pips: number): number | undefined {
    return this.params.priceSyncStore.getPriceFromPips({ ...this.trade, pips });
  }

  protected getValue(price: number | undefined): number | undefined {
    return this.params.priceSyncStore.getPipsFromPrice({ ...this.trade, price });
  }

  protected getScale({ pipSize, priceIncrement }: ProtectionSymbol): NumberScale {
    // An increment of 0.00001 with pips of 0.0001 gives steps of 0.1 and one decimal. A pip size
    // of zero falls back to the increment, which gives whole steps of 1 instead of a division by
    // zero.
    const step = divide(priceIncrement, pipSize || priceIncrement);
    return { decimalPlaces: step.decimalPlaces(), step: step.toNumber(), allowNegativeValue: true };
  }

  protected getMinMessage(bound: string): string {
    return this.messages.min(this.addUnit(bound));
  }

  protected getMaxMessage(bound: string): string {
    return this.messages.priceBelow(this.addUnit(bound));
  }

  private addUnit(bound: string): string {
    return `${bound} ${this.host.strings.sltpToggleComponent.validation.pipsSuffix}`;
  }
}
