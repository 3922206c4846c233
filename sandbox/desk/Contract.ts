import { ProtoOrvoCommissionType } from '../../src/protocol/generated/enums.ts';
import type { Instrument, Quote } from '../world/Instrument.ts';
import type { World } from '../world/World.ts';
import { type Cents, toCents } from './money.ts';
import { BUY, dealingPrice, direction, opposite, type Position, type Side } from './trades.ts';

const { COMMISSION_TYPE_CPS_CONTRACT, COMMISSION_TYPE_CPS_NOTIONAL } = ProtoOrvoCommissionType;

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** An instrument at one moment, and what trading it comes to in the currency of one account. */
export class Contract {
  readonly instrument: Instrument;
  readonly quote: Quote;
  readonly isOpen: boolean;
  /** From the currency of its prices to that of the account. */
  readonly rate: number;
  private readonly convert: (currency: string) => number;

  constructor(instrument: Instrument, currency: string, world: Pick<World, 'now' | 'convert'>) {
    const now = world.now();
    this.instrument = instrument;
    this.quote = instrument.quote(now);
    this.isOpen = instrument.terms.schedule.isOpen(now);
    this.convert = (from) => {
      const rate = world.convert(from, currency);
      if (!rate) throw new Error(`No rate from ${from} to ${currency}`);
      return rate;
    };
    this.rate = this.convert(instrument.terms.quoteCurrency);
  }

  openingPrice(side: Side): number {
    return dealingPrice(side, this.quote);
  }

  closingPrice(side: Side): number {
    return dealingPrice(opposite(side), this.quote);
  }

  /** By how many price increments `to` is better than `from` for who holds this side. */
  gain(side: Side, from: number, to: number): number {
    return direction(side) * Math.round((to - from) / this.instrument.priceIncrement);
  }

  profit(
    { side, volume, openPrice }: Pick<Position, 'side' | 'volume' | 'openPrice'>,
    price = this.closingPrice(side),
  ): Cents {
    const { priceIncrement, lotSize } = this.instrument;
    return toCents(this.gain(side, openPrice, price) * priceIncrement * volume * lotSize * this.rate);
  }

  /** Of one position: each tier takes its rate of the lots that fall into it, at the mid price. */
  margin(volume: number): Cents {
    const { lotSize, terms } = this.instrument;
    let covered = 0;
    let lots = 0;
    for (const [end, rate] of terms.kind.margin) {
      const upTo = end < 0 ? volume : Math.min(volume, end);
      lots += (upTo - covered) * rate;
      covered = upTo;
    }
    return toCents(lots * lotSize * ((this.quote.bid + this.quote.ask) / 2) * this.rate);
  }

  /** Of all positions in the instrument, from the margins of those bought and of those sold. */
  hedgedMargin(long: Cents, short: Cents): Cents {
    const coefficient = 2 * this.instrument.hedgedMarginMultiplier;
    return Math.abs(long - short) + Math.round(coefficient * Math.min(long, short));
  }

  /** For one deal. A cost, so never above 0. */
  commission(volume: number, price: number): Cents {
    const { lotSize, terms } = this.instrument;
    if (!terms.kind.commission) return 0;
    const { type, value, currency = terms.quoteCurrency } = terms.kind.commission;
    const units = volume * lotSize;
    const base =
      type === COMMISSION_TYPE_CPS_CONTRACT
        ? volume
        : type === COMMISSION_TYPE_CPS_NOTIONAL
          ? units
          : units * price;
    return toCents(-value * base * this.convert(currency));
  }

  /** For the night that begins at this time. */
  swap({ side, volume }: Pick<Position, 'side' | 'volume'>, time: number): Cents {
    const { lotSize, pipSize, terms } = this.instrument;
    const { pips } = this.instrument.swap(side === BUY ? 'long' : 'short', time);
    const nights = WEEKDAYS[new Date(time).getUTCDay()] === terms.kind.tripleSwapDay ? 3 : 1;
    return toCents(nights * pips * pipSize * volume * lotSize * this.rate);
  }
}
