import { ProtoOrvoMarginPriceType } from '../../src/protocol/generated/enums.ts';
import type { ProtoOrvoSymbol } from '../../src/protocol/generated/instruments.ts';
import type { ProtoOrvoCandle } from '../../src/protocol/generated/market-data.ts';
import type { Kind } from './catalogue/kinds.ts';
import { hashText, noise, walk } from './noise.ts';
import type { Schedule } from './Schedule.ts';

export type Quote = { time: number; bid: number; ask: number };

/** A random walk that a price follows, or runs against when its volatility is negative. */
export type Path = { seed: number; schedule: Schedule; volatility: number };

/**
 * Near the present, prices stay close to their level, and years of that look like no market on a monthly chart.
 * So before this day they also follow a slower walk, whose longest wave takes about ten years.
 */
const END_OF_HISTORY = Date.parse('2025-06-01T00:00:00Z');
const HISTORY_SLOWNESS = 64;

const walkHistory = ({ seed, schedule }: Path, time: number): number => {
  if (time >= END_OF_HISTORY) return 0;
  const at = (moment: number) => walk(~seed, schedule.tradingSeconds(moment) / HISTORY_SLOWNESS);
  return 0.7 * Math.sqrt(HISTORY_SLOWNESS) * (at(time) - at(END_OF_HISTORY));
};

/** What a price at level 1 would be. */
export const follow = (paths: readonly Path[], time: number): number => {
  let change = 0;
  for (const path of paths) {
    const { seed, schedule, volatility } = path;
    const scale = volatility / Math.sqrt(schedule.tradingSecondsPerYear);
    change += scale * (walk(seed, schedule.tradingSeconds(time)) + walkHistory(path, time));
  }
  return Math.exp(change);
};

export type InstrumentTerms = {
  name: string;
  description: string;
  aliases: string;
  category: string;
  subCategory: string;
  baseCurrency: string;
  quoteCurrency: string;
  level: number;
  kind: Kind;
  schedule: Schedule;
  paths: readonly Path[];
  /** Yearly interest in per cent on what is held, and on what was paid for it. */
  interest: { base: number; quote: number };
  /** The instrument whose prices a spread bet has. */
  underlying?: Instrument;
};

const DAY = 86_400_000;
const NIGHTS_IN_YEAR = 360;
const TREMBLE_MS = 200;
const PRICES_IN_CANDLE = 10;

/** One instrument: its terms, and its price at any moment, always the same for the same moment. */
export class Instrument {
  readonly terms: InstrumentTerms;
  readonly digits: number;
  readonly priceIncrement: number;
  readonly pipSize: number;
  readonly lotSize: number;
  readonly hedgedMarginMultiplier = 0.5;
  private readonly seed: number;
  private pinned: Omit<Quote, 'time'> | undefined = undefined;

  constructor(terms: InstrumentTerms) {
    const { kind, level, name, underlying } = terms;
    this.terms = terms;
    this.digits = kind.digits(level);
    this.priceIncrement = kind.priceIncrement ?? Number((10 ** -this.digits).toFixed(this.digits));
    this.pipSize = Number((this.priceIncrement * kind.pointsPerPip).toFixed(this.digits));
    this.lotSize = kind.lotSize(level);
    this.seed = hashText(underlying?.name ?? name);
  }

  get name(): string {
    return this.terms.name;
  }

  /** While the market is closed, the last price before that. */
  quote(now: number): Quote {
    const { kind, schedule } = this.terms;
    const time = schedule.lastOpen(now);
    const pinned = this.terms.underlying?.pinned ?? this.pinned;
    if (pinned) return { time, ...pinned };
    const bid = this.price(time);
    // The spread widens a little and narrows again, each second anew.
    const spread = bid * kind.spread * (1 + 0.25 * noise(this.seed, Math.floor(time / 1000)));
    return { time, bid, ask: this.round(bid + Math.max(spread, this.priceIncrement)) };
  }

  /** Holds the quote still, that of its spread bet too. Of the candles only the latest follows it. */
  pin(bid: number, ask = bid + Math.max(bid * this.terms.kind.spread, this.priceIncrement)): void {
    (this.terms.underlying ?? this).pinned = { bid: this.round(bid), ask: this.round(ask) };
  }

  unpin(): void {
    this.pinned = undefined;
  }

  /** To the nearest price that there is. */
  round(price: number): number {
    const { priceIncrement } = this.terms.kind;
    const onGrid = priceIncrement ? Math.round(price / priceIncrement) * priceIncrement : price;
    return Number(onGrid.toFixed(this.digits));
  }

  /** The bid at a moment at which the market is open. */
  price(time: number): number {
    return this.round(this.exactPrice(time));
  }

  /** The price at which the market's latest day began: the close of the day before. */
  previousClose(now: number): number {
    const { schedule } = this.terms;
    const startOfDay = Math.floor((schedule.lastOpen(now) - 1) / DAY) * DAY;
    return this.price(schedule.lastOpen(startOfDay));
  }

  /** The trades from one moment to another. */
  candle(from: number, to: number): Pick<ProtoOrvoCandle, 'open' | 'high' | 'low' | 'close' | 'volume'> {
    const { schedule } = this.terms;
    const step = (to - from) / PRICES_IN_CANDLE;
    const prices = Array.from({ length: PRICES_IN_CANDLE + 1 }, (_, index) => {
      const time = index === PRICES_IN_CANDLE ? to : from + index * step;
      return this.exactPrice(schedule.lastOpen(time));
    });
    return {
      open: this.round(prices[0] ?? 0),
      high: this.round(Math.max(...prices)),
      low: this.round(Math.min(...prices)),
      close: this.round(prices.at(-1) ?? 0),
      volume: Math.ceil(((to - from) / 1000) * (1 + 0.6 * noise(this.seed, from / 1000))),
    };
  }

  /**
   * What one night costs a position, or earns it when positive: a yearly rate in per cent, and pips. It goes by the
   * previous close, so what clients read during the day is what they pay at night. A pinned price moves the pips
   * only where clients do not work them out from that close themselves.
   */
  swap(side: 'long' | 'short', now: number): { rate: number; pips: number } {
    const { interest, kind } = this.terms;
    const difference = interest.base - interest.quote;
    const rate = Number(((side === 'long' ? difference : -difference) - kind.swapMarkUp).toFixed(2));
    const price = (kind.isSwapInPerCent ? undefined : this.pinned?.bid) ?? this.previousClose(now);
    const pips = (rate / 100 / NIGHTS_IN_YEAR) * (price / this.pipSize);
    return { rate, pips: kind.isSwapInPerCent ? pips : Number(pips.toFixed(2)) };
  }

  describe(now: number): ProtoOrvoSymbol {
    const { kind, name, description, aliases, baseCurrency, quoteCurrency, schedule } = this.terms;
    const [smallest, largest] = kind.orderSize;
    return {
      type: kind.type,
      name,
      description,
      quoteCurrency,
      baseCurrency,
      tradingStatus: 'FULL',
      limitType: '',
      priceIncrement: this.priceIncrement,
      pipSize: this.pipSize,
      lotSize: this.lotSize,
      multiplier: 1,
      minOrderSize: smallest,
      minOrderSizeIncrement: smallest,
      maxOrderSize: largest,
      maxPriceDistance: 0,
      marginRate: {
        rateType: 'TIERED',
        tiers: kind.margin.map(([lots, value]) => ({
          endVolume: lots < 0 ? -1 : lots * this.lotSize,
          value,
        })),
      },
      tradingSessions: [...schedule.tradingSessions],
      digits: this.digits,
      minPriceDistance: 0,
      closePrice: this.previousClose(now),
      commissions: kind.commission ? [{ currency: quoteCurrency, ...kind.commission }] : [],
      marginPriceType: ProtoOrvoMarginPriceType.MARGIN_PRICE_TYPE_MARKET,
      hedgedMarginMultiplier: this.hedgedMarginMultiplier,
      aliases,
    };
  }

  private exactPrice(time: number): number {
    // Orders come and go: even a price that goes nowhere trembles by its smallest step.
    const tremble = 0.8 * this.priceIncrement * noise(this.seed, Math.floor(time / TREMBLE_MS));
    return this.terms.level * follow(this.terms.paths, time) + tremble;
  }
}
