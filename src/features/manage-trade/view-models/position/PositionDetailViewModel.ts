/*
 * Writes the header of a position as display texts, from the host's shown position, market price
 * and formatters. Because it reads the shown position, the texts stay as they were when the
 * position closes while its screen is leaving. Figures that are not known become MISSING, except
 * for the size.
 */
import { compareShallow, computed, makeObservable } from 'mobx';
import { Exact } from '#/features/trading/logic/Exact';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import { type DescribedProfit, describeProfit, MISSING } from './describeProfit';
import type { ManagePositionViewModel } from './ManagePositionViewModel';

type Host = Pick<
  ManagePositionViewModel,
  | 'accountCurrency'
  | 'currentPrice'
  | 'digits'
  | 'isBuy'
  | 'dateLocale'
  | 'isRTL'
  | 'isSpreadBetAccount'
  | 'numericFormatterStore'
  | 'oppositeMarketPrice'
  | 'shownPosition'
  | 'strings'
>;

/** What the position is and how it stands, as texts. */
export class PositionDetailViewModel {
  private readonly host: Host;

  constructor(host: Host) {
    this.host = host;
    // The position is a new record with each push.
    makeObservable(this, {
      openTime: computed,
      lotsInfo: computed,
      openPrice: computed,
      change: computed,
      profitLoss: computed({ equals: compareShallow }),
    });
  }

  get strings() {
    return this.host.strings.managePositionScreen.detailHeader;
  }

  get isBuy(): boolean {
    return this.host.isBuy;
  }

  get openTime(): string {
    const { shownPosition } = this.host;
    return shownPosition ? formatDateTime(shownPosition.openTime, this.host) : MISSING;
  }

  get lotsInfo(): string {
    const { isSpreadBetAccount, numericFormatterStore, shownPosition } = this.host;
    // Without a position the size reads as 0 and not as MISSING.
    const count = shownPosition?.volume ?? 0;
    const formatted = numericFormatterStore.formatTradeSize(count);
    return (isSpreadBetAccount ? this.strings.points : this.strings.lots)({ count, formatted });
  }

  get openPrice(): string {
    const { shownPosition } = this.host;
    return shownPosition ? `@ ${this.formatPrice(shownPosition.openPrice)}` : MISSING;
  }

  get currentPrice(): string {
    // An empty text counts as missing too, which ?? would let through.
    return this.host.currentPrice || MISSING;
  }

  /** Of the price, not of the money: a rising market reads "+" also where it loses. */
  get change(): string {
    const { oppositeMarketPrice, shownPosition } = this.host;
    if (!oppositeMarketPrice || !shownPosition) return MISSING;
    // Opened at 1.2 with the market at 1.25 this is 0.05 with a plus, for a buy and a sell alike.
    // Plain subtraction would leave 0.050000000000000044.
    return this.formatPrice(Exact.sub(oppositeMarketPrice, shownPosition.openPrice).toNumber(), true);
  }

  /**
   * Builds a new object each time, so the shallow comparison set in the constructor is what keeps
   * observers quiet while text, label and colour stay the same.
   */
  get profitLoss(): DescribedProfit {
    return describeProfit(this.host, this.host.shownPosition?.profit, this.strings);
  }

  private formatPrice(price: number, shouldShowPositiveSign = false): string {
    const { digits, numericFormatterStore } = this.host;
    return numericFormatterStore.formatNumber({ value: String(price), digits, shouldShowPositiveSign });
  }
}
