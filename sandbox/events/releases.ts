/*
 * Holds the catalogue of economic releases and decides which of them a country has and how much
 * they matter there. Each entry joins a timetable with an optional function that derives the usual
 * level and swing of its figure from the country's own data. Choosing a country's list goes by
 * named countries first, otherwise by weight, and then by whether the country has the office
 * behind the release. The impact in the catalogue is the one for heavier countries, so it has to
 * be weighed for the country before use.
 */
import type { Country } from './countries.ts';
import { everyWeeks, firstWeekday, monthly, quarterly, type Timetable } from './timetable.ts';

export type Impact = 'HIGH' | 'MEDIUM' | 'LOW' | 'NONE';

/** How a figure swings around its usual level. */
export type Series = { level: number; swing: number; digits: number };

/** Something that comes out again and again. */
export type Release = {
  name: string;
  /** What the description explains. */
  about: string;
  /**
   * Entries with equal timetables fall on the same day when given the same shift. The rate
   * decision and its press conference rely on this to stay 45 minutes apart, and the two consumer
   * price figures to come out together. The meeting minutes use the same six-week rhythm with a
   * delay of three weeks and one weekday earlier, so they come 27 days after a decision.
   */
  when: Timetable;
  /** In the largest economies. In smaller ones markets care less. */
  impact: Impact;
  /** Minutes since local midnight, where it is not the country's usual hour. */
  hour?: number;
  unit?: string;
  /**
   * The series counts in this magnitude: payrolls have a level of 142 beside K, not 142000.
   */
  potency?: 'K' | 'M' | 'B' | 'T';
  /** Absent: there is nothing to count, as in a speech. */
  series?: (country: Country) => Series;
  /** Only there. */
  in?: readonly string[];
  /** Only in countries of this weight or more. */
  least?: Country['weight'];
  /** What moves with it, where it is not the country's markets. */
  symbols?: readonly string[];
};

/**
 * For example, at(13, 45) gives 825.
 */
const at = (hour: number, minute = 0): number => hour * 60 + minute;

/**
 * Makes a series that is the same for every country, for figures that do not follow from the
 * country's data. Each call of the result builds a new object.
 */
const around =
  (level: number, swing: number, digits = 1) =>
  (): Series => ({ level, swing, digits });

const OIL = ['WTI', 'BRENT', 'USDCAD', 'XLE'];
const US = ['US'];
/**
 * Weights for the least field; an entry without one is open from weight 1.
 */
const LARGE = 3;
const MIDDLE = 2;

/** Everywhere, or in all countries of some weight. */
const common: readonly Release[] = [
  {
    name: 'Interest Rate Decision',
    about: 'rate',
    when: everyWeeks(6, 4),
    impact: 'HIGH',
    hour: at(13),
    unit: '%',
    // The level is the country's own interest rate, and a swing of 0 gives it no spread.
    series: ({ interest }) => ({ level: interest, swing: 0, digits: 2 }),
  },
  {
    name: 'Monetary Policy Press Conference',
    about: 'speech',
    when: everyWeeks(6, 4),
    impact: 'HIGH',
    hour: at(13, 45),
    least: LARGE,
  },
  {
    name: 'Monetary Policy Meeting Minutes',
    about: 'minutes',
    when: everyWeeks(6, 3, 3),
    impact: 'MEDIUM',
    hour: at(14),
    least: MIDDLE,
  },
  {
    name: 'Consumer Price Index (YoY)',
    about: 'inflation',
    when: monthly(6, 6),
    impact: 'HIGH',
    unit: '%',
    // The swing widens with inflation: at 2.4 it is 0.25 + 0.2 = 0.45, at 24 it is 2.25.
    series: ({ inflation }) => ({ level: inflation, swing: 0.25 + inflation / 12, digits: 1 }),
  },
  {
    name: 'Consumer Price Index (MoM)',
    about: 'inflation',
    when: monthly(6, 6),
    impact: 'MEDIUM',
    unit: '%',
    least: MIDDLE,
    // A twelfth of the yearly rate, so that both price figures tell the same story: 2.4 a year
    // gives a level of 0.2 a month. The swing stays fixed and can exceed the level, so a month may
    // well be negative.
    series: ({ inflation }) => ({ level: inflation / 12, swing: 0.25, digits: 1 }),
  },
  {
    name: 'Unemployment Rate',
    about: 'jobs',
    when: monthly(12, 9),
    impact: 'MEDIUM',
    unit: '%',
    series: ({ unemployment }) => ({ level: unemployment, swing: 0.2, digits: 1 }),
  },
  {
    name: 'Gross Domestic Product (QoQ)',
    about: 'growth',
    when: quarterly(16, { month: 1, spread: 6 }),
    impact: 'HIGH',
    unit: '%',
    series: ({ growth }) => ({ level: growth, swing: 0.4, digits: 1 }),
  },
  {
    name: 'Retail Sales (MoM)',
    about: 'sales',
    when: monthly(13, 7),
    impact: 'MEDIUM',
    unit: '%',
    series: around(0.3, 0.9),
  },
  {
    name: 'Industrial Production (MoM)',
    about: 'production',
    when: monthly(3, 8),
    impact: 'LOW',
    unit: '%',
    series: around(0.1, 1.1),
  },
  {
    name: 'Trade Balance',
    about: 'trade',
    when: monthly(3, 12),
    impact: 'LOW',
    potency: 'B',
    // Weight 1 gives level 1 and swing 3, weight 3 gives level 5 and swing 9. The swing is larger
    // than the level at each of these weights, which leaves room for deficits.
    series: ({ weight }) => ({ level: weight * 2 - 1, swing: weight * 3, digits: 1 }),
  },
  {
    name: 'Manufacturing PMI',
    about: 'survey',
    when: monthly(1),
    impact: 'MEDIUM',
    hour: at(9, 30),
    series: around(50.2, 2.4),
  },
  {
    name: 'Services PMI',
    about: 'survey',
    when: monthly(3),
    impact: 'MEDIUM',
    hour: at(9, 30),
    least: MIDDLE,
    series: around(52.1, 2),
  },
  {
    name: 'Manufacturing PMI (Preliminary)',
    about: 'survey',
    when: monthly(16),
    impact: 'MEDIUM',
    hour: at(9, 30),
    least: LARGE,
    series: around(50.2, 2.4),
  },
  {
    name: 'Consumer Confidence',
    about: 'confidence',
    when: monthly(15, 5),
    impact: 'LOW',
    series: around(96, 5),
  },
  {
    name: 'Producer Price Index (YoY)',
    about: 'producers',
    when: monthly(9, 6),
    impact: 'LOW',
    unit: '%',
    least: MIDDLE,
    // Sits a fifth below consumer inflation, but with a wide swing: inflation of 2.5 gives a level
    // of 2.
    series: ({ inflation }) => ({ level: inflation * 0.8, swing: 0.8, digits: 1 }),
  },
  {
    name: 'Central Bank Governor Speaks',
    about: 'speech',
    when: everyWeeks(3, 2),
    impact: 'MEDIUM',
    hour: at(15),
    least: MIDDLE,
  },
  {
    name: 'Ten-Year Bond Auction',
    about: 'auction',
    when: everyWeeks(4, 3),
    impact: 'NONE',
    hour: at(11, 30),
    unit: '%',
    least: MIDDLE,
    // Follows the interest rate only in part: a rate of 4 gives a yield of 4.1, and a rate of 0
    // still gives 1.7.
    series: ({ interest }) => ({ level: interest * 0.6 + 1.7, swing: 0.2, digits: 2 }),
  },
];

/** What only one country has. */
const special: readonly Release[] = [
  {
    name: 'Nonfarm Payrolls',
    about: 'payrolls',
    when: firstWeekday(5),
    impact: 'HIGH',
    potency: 'K',
    series: around(142, 85, 0),
    in: US,
  },
  {
    name: 'Average Hourly Earnings (MoM)',
    about: 'payrolls',
    when: firstWeekday(5),
    impact: 'MEDIUM',
    unit: '%',
    series: around(0.3, 0.15),
    in: US,
  },
  {
    name: 'Initial Jobless Claims',
    about: 'claims',
    when: everyWeeks(1, 4),
    impact: 'MEDIUM',
    potency: 'K',
    series: around(224, 14, 0),
    in: US,
  },
  {
    name: 'Crude Oil Stocks Change',
    about: 'oil',
    when: everyWeeks(1, 3),
    impact: 'MEDIUM',
    hour: at(10, 30),
    potency: 'M',
    series: around(-0.4, 4.5),
    in: US,
    symbols: OIL,
  },
  {
    name: 'Gasoline Stocks Change',
    about: 'oil',
    when: everyWeeks(1, 3),
    impact: 'LOW',
    hour: at(10, 30),
    potency: 'M',
    series: around(0.2, 2.6),
    in: US,
    symbols: ['GASOLINE', ...OIL],
  },
  {
    name: 'Natural Gas Storage Change',
    about: 'gas',
    when: everyWeeks(1, 4),
    impact: 'LOW',
    hour: at(10, 30),
    potency: 'B',
    series: around(12, 60, 0),
    in: US,
    symbols: ['NATGAS'],
  },
  {
    name: 'Mortgage Applications',
    about: 'housing',
    when: everyWeeks(1, 3),
    impact: 'NONE',
    hour: at(7),
    unit: '%',
    series: around(0.4, 6),
    in: US,
  },
  {
    name: 'Existing Home Sales',
    about: 'housing',
    when: monthly(15),
    impact: 'MEDIUM',
    hour: at(10),
    potency: 'M',
    series: around(4.05, 0.15, 2),
    in: US,
  },
  {
    name: 'Durable Goods Orders (MoM)',
    about: 'production',
    when: monthly(18),
    impact: 'MEDIUM',
    unit: '%',
    series: around(0.4, 3),
    in: US,
  },
  {
    name: 'Core PCE Price Index (YoY)',
    about: 'inflation',
    when: monthly(19),
    impact: 'HIGH',
    unit: '%',
    series: around(2.7, 0.2),
    in: US,
  },
  {
    name: 'Business Climate',
    about: 'confidence',
    when: monthly(17),
    impact: 'MEDIUM',
    hour: at(10),
    series: around(88.4, 1.6),
    in: ['DE'],
  },
  {
    name: 'Economic Sentiment',
    about: 'confidence',
    when: monthly(8),
    impact: 'MEDIUM',
    hour: at(11),
    series: around(42, 12),
    in: ['DE', 'EU'],
  },
  {
    name: 'Employment Change',
    about: 'jobs',
    when: monthly(12, 9),
    impact: 'HIGH',
    potency: 'K',
    series: around(18, 28),
    in: ['AU', 'CA'],
  },
  {
    name: 'Large Manufacturers Index',
    about: 'confidence',
    when: quarterly(1, { month: 0, spread: 1 }),
    impact: 'MEDIUM',
    hour: at(8, 50),
    series: around(13, 3, 0),
    in: ['JP'],
  },
  {
    name: 'Foreign Bond Investment',
    about: 'trade',
    when: everyWeeks(1, 4),
    impact: 'NONE',
    hour: at(8, 50),
    unit: 'JPY',
    potency: 'B',
    series: around(180, 900, 0),
    in: ['JP'],
  },
  {
    name: 'Foreign Exchange Reserves',
    about: 'reserves',
    when: everyWeeks(1, 5),
    impact: 'NONE',
    hour: at(17),
    unit: 'USD',
    potency: 'B',
    series: around(688, 6),
    in: ['IN'],
  },
  {
    name: 'New Loans',
    about: 'credit',
    when: monthly(8),
    impact: 'LOW',
    hour: at(16),
    unit: 'CNY',
    potency: 'B',
    series: around(1120, 480, 0),
    in: ['CN'],
  },
  {
    name: 'Dairy Auction Price Index',
    about: 'trade',
    when: everyWeeks(2, 2),
    impact: 'LOW',
    hour: at(23),
    unit: '%',
    series: around(0.3, 2.4),
    in: ['NZ'],
  },
];

/** The impact that it has in a country of this weight. */
export const weighImpact = ({ impact }: Release, { weight }: Country): Impact => {
  // Strongest first, so that adding one to the index weakens the impact.
  const levels: Impact[] = ['HIGH', 'MEDIUM', 'LOW', 'NONE'];
  // Only weight 1 moves down a step, as from HIGH to MEDIUM. The cap keeps NONE at NONE instead of
  // running past the end of the list.
  return levels[Math.min(levels.indexOf(impact) + (weight === 1 ? 1 : 0), levels.length - 1)]!;
};

/** Those who share the euro have no central bank of their own, and the euro area has no treasury. */
const hasOffice = ({ code, currency }: Country, about: string): boolean => {
  // This has to come before the test of the currency, which would refuse a euro area that has EUR
  // as its currency the very rate decisions that are its own.
  if (code === 'EU') return about !== 'auction';
  // A country with the euro loses its rate decisions, minutes and speeches, the press conference
  // included because it counts as a speech. Its bond auctions stay.
  return currency !== 'EUR' || !['rate', 'minutes', 'speech'].includes(about);
};

/**
 * A list of countries in an entry replaces the test of weight altogether, so a light country that
 * is named still gets the release. Common entries come before special ones. The array is new on
 * each call, but the entries in it are the shared ones and must not be changed.
 */
export const listReleases = (country: Country): Release[] =>
  [...common, ...special].filter(
    ({ in: only, least = 1, about }) =>
      (only ? only.includes(country.code) : country.weight >= least) && hasOffice(country, about),
  );
