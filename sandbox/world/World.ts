/*
 * Builds every plain instrument once, in the constructor, and then answers questions about them by
 * name, category or currency. Each catalogue group becomes Instruments with a level and the random
 * walks, or paths, that move it. World stores no prices: they follow from the seed and the time
 * asked for. Schedules and spread bets are made on first use and kept, so callers share the same
 * objects.
 */
import { assets } from './catalogue/assets.ts';
import { furtherShares } from './catalogue/furtherShares.ts';
import { type HoursName, hours } from './catalogue/hours.ts';
import type { InstrumentGroup, ListingGroup, PairGroup } from './catalogue/InstrumentGroup.ts';
import { kinds } from './catalogue/kinds.ts';
import { markets } from './catalogue/markets.ts';
import { nicknames, pairs } from './catalogue/pairs.ts';
import { shareGroups } from './catalogue/shares.ts';
import { follow, Instrument, type InstrumentTerms, type Path } from './Instrument.ts';
import { hashText } from './noise.ts';
import { Schedule } from './Schedule.ts';
import { createSpreadBets, SPREAD_BET_MARK } from './spreadBets.ts';

export type WorldOptions = {
  /** The least number of instruments. */
  instruments: number;
  seed: number;
  /** The present time in milliseconds. */
  now: () => number;
};

/** What there is to trade and what it costs. The same seed gives the same prices at the same moment. */
export class World {
  readonly now: () => number;
  readonly instruments: ReadonlyMap<string, Instrument>;
  private readonly seed: number;
  private readonly schedules = new Map<HoursName, Schedule>();
  private readonly spreadBets = new Map<string, ReadonlyMap<string, Instrument>>();

  constructor({ instruments, seed, now }: WorldOptions) {
    // The clock and the seed must be set before any group is created, since schedules read the one
    // and paths the other.
    this.now = now;
    this.seed = seed;
    const catalogue = [...pairs, ...markets, ...shareGroups].flatMap((group) => this.create(group));
    const names = catalogue.map(({ name }) => name);
    // The catalogue is never cut short. With 100 instruments in it, asking for 250 requests 150
    // further shares, and asking for 40 requests none.
    const further = furtherShares(Math.max(0, instruments - catalogue.length), names);
    this.instruments = new Map(
      [...catalogue, ...this.create(further)].map((instrument) => [instrument.name, instrument]),
    );
  }

  /** What an account may trade: the instruments themselves, or bets on them in the currency given. */
  offer(betCurrency?: string): ReadonlyMap<string, Instrument> {
    if (!betCurrency) return this.instruments;
    // Bets are created once for each currency, so later calls return the same Instrument objects.
    const bets = this.spreadBets.get(betCurrency) ?? createSpreadBets(this.instruments.values(), betCurrency);
    this.spreadBets.set(betCurrency, bets);
    return bets;
  }

  /** An instrument or a bet on it, for their prices, which are the same in every currency. */
  find(name: string): Instrument | undefined {
    // Bets in pounds stand in for those in other currencies. A name that is not found gives
    // undefined, by which Watchlists rejects unknown symbols.
    return this.offer(name.endsWith(SPREAD_BET_MARK) ? 'GBP' : undefined).get(name);
  }

  /** Instrument names by market category, then by sub-category. */
  tree(betCurrency?: string): ReadonlyMap<string, ReadonlyMap<string, string[]>> {
    const tree = new Map<string, Map<string, string[]>>();
    for (const { name, terms } of this.offer(betCurrency).values()) {
      const subCategories = tree.get(terms.category) ?? new Map<string, string[]>();
      // Stores the map whether it is new or already there, so the names pushed below end up in the
      // tree.
      tree.set(terms.category, subCategories);
      const names = subCategories.get(terms.subCategory) ?? [];
      subCategories.set(terms.subCategory, names);
      names.push(name);
    }
    return tree;
  }

  /** What one unit of a currency, metal or coin is worth in another; undefined when one of them is unknown. */
  convert(from: string, to: string): number | undefined {
    const [base, quote] = [from.toUpperCase(), to.toUpperCase()];
    const [baseValue, quoteValue] = [assets.get(base)?.value, assets.get(quote)?.value];
    if (!baseValue || !quoteValue) return undefined;
    // Comes after the check for unknown assets, so an unknown code has no value even in itself.
    if (base === quote) return 1;
    const paths = this.pairPaths(base, quote);
    const now = this.now();
    // The two sides may keep different hours. The later of their last open moments counts, which
    // is the present as soon as one of them is open.
    const time = Math.max(...paths.map(({ schedule }) => schedule.lastOpen(now)));
    // Eight significant digits rather than fixed decimals keep tiny rates usable: 0.0000123456789
    // becomes 0.000012345679.
    return Number(((baseValue / quoteValue) * follow(paths, time)).toPrecision(8));
  }

  private create(group: InstrumentGroup): Instrument[] {
    return 'pairs' in group ? this.createPairs(group) : this.createListings(group);
  }

  /**
   * The level is the ratio of the two asset values: 1.2 against 0.008 gives 150. A code without an
   * asset throws, and the World is then not built.
   */
  private createPairs(group: PairGroup): Instrument[] {
    const { pairs: names, suffix } = group;
    return names.split(' ').map((pair) => {
      const [baseCurrency = '', quoteCurrency = ''] = pair.split('/');
      const base = this.asset(baseCurrency);
      const quote = this.asset(quoteCurrency);
      return new Instrument({
        ...this.terms(group),
        name: `${baseCurrency}${quoteCurrency}${suffix?.name ?? ''}`,
        description: `${base.name} vs ${quote.name}${suffix?.description ?? ''}`,
        aliases: [pair, nicknames[pair]].filter(Boolean).join(' '),
        baseCurrency,
        quoteCurrency,
        level: base.value / quote.value,
        paths: this.pairPaths(baseCurrency, quoteCurrency),
        interest: { base: base.interest, quote: quote.interest },
      });
    });
  }

  private createListings(group: ListingGroup): Instrument[] {
    const terms = this.terms(group);
    const { currency, like, listings, volatility = terms.kind.volatility } = group;
    // These hours drive only the price path. The instrument's own schedule, which decides when it
    // is quoted, still comes from the group's hours.
    const schedule = this.schedule(like?.hours ?? group.hours);
    const { mood = 0 } = terms.kind;
    // All listings with a mood share this path, so they tend to move together. Their own path gets
    // the rest, so that the squares add up to the full volatility: a mood of 0.6 gives 0.6 of it
    // here and 0.8 there, as 0.36 + 0.64 = 1. A mood beyond 1 would make the square root NaN.
    const common = mood ? [this.path('mood', this.schedule('futures'), volatility * mood)] : [];
    return listings.map(
      ([name, description, level, aliases = '']) =>
        new Instrument({
          ...terms,
          name,
          description,
          aliases,
          baseCurrency: '',
          quoteCurrency: currency,
          level,
          paths: [
            this.path(like?.path(name) ?? name, schedule, volatility * Math.sqrt(1 - mood ** 2)),
            ...common,
          ],
          interest: { base: 0, quote: this.asset(currency).interest },
        }),
    );
  }

  private terms({
    category,
    subCategory,
    kind,
    hours: name,
  }: InstrumentGroup): Pick<InstrumentTerms, 'category' | 'subCategory' | 'kind' | 'schedule'> {
    return { category, subCategory, kind: kinds[kind], schedule: this.schedule(name) };
  }

  /**
   * The quote asset's walk runs in reverse, because a pair falls when its quote asset rises. Pairs
   * therefore agree with each other: before rounding, A/B times B/C moves as A/C does.
   */
  private pairPaths(base: string, quote: string): Path[] {
    return [this.asset(base), this.asset(quote)].map(({ path, hours: name, volatility }, side) =>
      this.path(path, this.schedule(name), side === 0 ? volatility : -volatility),
    );
  }

  private path(name: string, schedule: Schedule, volatility: number): Path {
    // The seed depends on the name and the world's seed alone, so an asset follows the same walk
    // in every pair it is part of.
    return { seed: hashText(name, this.seed), schedule, volatility };
  }

  private asset(code: string) {
    const asset = assets.get(code);
    if (!asset) throw new Error(`The catalogue has no asset ${code}`);
    return asset;
  }

  /**
   * The daylight saving in force when a schedule is first asked for stays with it for the life of
   * the World, even if the clock moves on to another season.
   */
  private schedule(name: HoursName): Schedule {
    const schedule = this.schedules.get(name) ?? new Schedule(hours[name], this.now());
    this.schedules.set(name, schedule);
    return schedule;
  }
}
