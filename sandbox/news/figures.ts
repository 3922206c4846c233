/*
 * Answers the short wishes written in an article, as a phrase or as the rows of a table. Both
 * kinds look the instrument up by name and price it through the same few helpers. The time given
 * to the constructor stands for "now" throughout, so the same article read later still tells of
 * the moment at which it came out.
 */
import { ProtoOrvoCandleType } from '../../src/protocol/generated/enums.ts';
import type { Instrument } from '../world/Instrument.ts';
import { listCandles } from '../world/listCandles.ts';
import type { World } from '../world/World.ts';

const DAY = 86_400_000;
const PERIODS: Record<string, number> = { week: 7 * DAY, month: 30 * DAY, quarter: 91 * DAY };
/** Less than this many per cent is no move worth a word. */
const LEAST_MOVE = 0.1;
const DAYS_IN_TABLE = 5;

type Row = readonly string[];

/** What an article says of prices is worked out from them, as they were when it came out. */
export class Figures {
  private readonly world: World;
  private readonly time: number;

  constructor(world: World, time: number) {
    this.world = world;
    this.time = time;
  }

  /** "week XAUUSD" is "up 1.2%", and "price XAUUSD" is "3,981.40". */
  readonly say = (wish: string): string => {
    const [what = '', name = ''] = wish.split(' ');
    const instrument = this.find(name);
    if (what === 'price') return this.write(instrument, this.priceAt(instrument, this.time));
    const change = this.change(instrument, what);
    // The exact change is compared, before rounding: 0.09 is "little changed" although it would
    // round to 0.1, and 0.1 itself becomes "up 0.1%".
    if (Math.abs(change) < LEAST_MOVE) return 'little changed';
    return `${change > 0 ? 'up' : 'down'} ${Math.abs(change).toFixed(1)}%`;
  };

  /** The rows of a table, its head first: "moves XAUUSD XAGUSD" or "days XAUUSD". */
  readonly tabulate = (wish: string): Row[] => {
    const [what, ...names] = wish.split(' ');
    const instruments = names.map((name) => this.find(name));
    // A table of days is about the first name alone. Any other first word gives the table of
    // moves, with a row for each name.
    return what === 'days' ? this.tabulateDays(instruments[0]!) : this.tabulateMoves(instruments);
  };

  private tabulateMoves(instruments: readonly Instrument[]): Row[] {
    return [
      ['Market', 'Price', 'Week', 'Month'],
      ...instruments.map((instrument) => [
        instrument.name,
        this.write(instrument, this.priceAt(instrument, this.time)),
        ...['week', 'month'].map((period) => this.writeChange(this.change(instrument, period))),
      ]),
    ];
  }

  private tabulateDays(instrument: Instrument): Row[] {
    // Back to midnight UTC: a time of 15:30 on 11 March gives 11 March, 00:00.
    const today = Math.floor(this.time / DAY) * DAY;
    const days = listCandles(instrument, {
      type: ProtoOrvoCandleType.CANDLE_TYPE_DAY_1,
      from: 0,
      to: today,
      now: this.time,
      limit: DAYS_IN_TABLE,
    });
    return [
      ['Day', 'Low', 'High', 'Close'],
      ...days.map(({ time, low, high, close }) => [
        new Date(time).toLocaleDateString('en-GB', { day: 'numeric', month: 'short', timeZone: 'UTC' }),
        ...[low, high, close].map((price) => this.write(instrument, price)),
      ]),
    ];
  }

  private find(name: string): Instrument {
    const instrument = this.world.find(name);
    // A name that is not found stops the article with an error, so a slip in its text cannot pass
    // as a missing figure.
    if (!instrument) throw new Error(`An article names ${name}, which nobody trades`);
    return instrument;
  }

  private priceAt(instrument: Instrument, time: number): number {
    // The market may be closed at the time asked for, so the schedule first says which moment to
    // price.
    return instrument.price(instrument.terms.schedule.lastOpen(time));
  }

  private change(instrument: Instrument, period: string): number {
    const before = this.priceAt(instrument, this.time - PERIODS[period]!);
    // In per cent of the earlier price: from 200 to 210 is 5, which say writes as "up 5.0%" and a
    // table as "+5.0%".
    return (this.priceAt(instrument, this.time) / before - 1) * 100;
  }

  private write({ digits }: Instrument, price: number): string {
    // Least and most digits are equal, so closing zeros stay: with two digits, 3981.4 becomes
    // "3,981.40".
    return price.toLocaleString('en', { minimumFractionDigits: digits, maximumFractionDigits: digits });
  }

  private writeChange(change: number): string {
    // A minus comes with the number itself; only the plus has to be added.
    return `${change > 0 ? '+' : ''}${change.toFixed(1)}%`;
  }
}
