/*
 * Lets a protection be typed in pips, counted from the entry price. A new one starts near the
 * position's own basis if the host has one, and near the entry if not. That choice also decides
 * whether negative distances may be typed and whether the upper bound can be dropped.
 */
import { PipsViewModel } from '../PipsViewModel';
import type { NumberScale } from '../ProtectionInputViewModel';
import type { ProtectionSymbol } from '../SLTPViewModel';
import {
  findFault,
  getTypedPrice,
  isUnlimited,
  type LegacyProtectionHost,
  type LegacyProtectionParams,
  readNumber,
  withOwnPrice,
} from './legacyProtection';

/** A protection as its distance from the entry, in a field that no other follows. */
export class LegacyPipsViewModel extends PipsViewModel {
  readonly defaultValue: number | undefined;

  private readonly isOfPosition: boolean;

  constructor(host: LegacyProtectionHost, params: Omit<LegacyProtectionParams, 'initialPrice'>) {
    super(host, withOwnPrice(host, params, host.initialPipsBasis ?? host.entryPrice));
    // Unset while the parent's constructor runs, so getScale would see undefined if called from
    // there.
    this.isOfPosition = host.initialPipsBasis !== undefined;
    this.showPrice();
    this.defaultValue = this.input?.value;
  }

  override get price(): number | undefined {
    return getTypedPrice(this);
  }

  override get max(): number | undefined {
    // With a basis of its own, a position keeps the parent's bound even on the side where a new
    // trade has none.
    return !this.isOfPosition && isUnlimited(this.host, this.isStopLoss) ? undefined : super.max;
  }

  override readonly validate = (text: string): string | undefined => {
    const { symbol } = this.host;
    if (!text.trim() || !symbol) return undefined;
    return findFault(readNumber(this.host, text), this, this.host, this.getScale(symbol).decimalPlaces);
  };

  /** A position in profit may have its stop loss beyond its entry. */
  protected override getScale(symbol: ProtectionSymbol): NumberScale {
    return { ...super.getScale(symbol), allowNegativeValue: this.isOfPosition };
  }
}
