/*
 * Lists the indices, commodities, bonds and forwards that can be traded, in groups that share a
 * currency, trading hours and terms. Listings used more than once stand in constants of their own.
 * From these, forward and aroundTheClock derive further groups under a suffixed name, each with a
 * rule that leads from the new name back to the underlying one. A change to a shared listing
 * therefore shows in its derived groups too.
 */
import type { InstrumentGroup, Listing, ListingGroup } from './InstrumentGroup.ts';

/**
 * These four hold what groups of a sort have in common and are spread first, so that a group can
 * override them. Being const, they keep kind as a literal, which has to be a key of the kinds
 * table.
 */
const majors = { category: 'Indices', subCategory: 'Indices Majors', kind: 'index' } as const;
const minors = { category: 'Indices', subCategory: 'Indices Minors', kind: 'indexMinor' } as const;
const commodities = { category: 'Commodities', kind: 'commodity', currency: 'USD' } as const;
const bonds = { category: 'Bonds', subCategory: 'Bonds', kind: 'bond' } as const;

/**
 * Name, description, price level and words to search by. Each row appears three times: US500 at
 * 6750, US500.247 at the same level and US500.FW at 6750 * 1.008 = 6804. The last field is needed
 * here, as aroundTheClock puts it into a text before the word weekend.
 */
const american: readonly Listing[] = [
  ['US500', 'US 500', 6750, 'S&P 500 SP500 SPX'],
  ['US100', 'US Tech 100', 25100, 'Nasdaq 100 NAS100 NDX'],
  ['US30', 'Wall Street 30', 47200, 'Dow Jones DJIA'],
];
/**
 * Germany has to stay first: only the first row is also offered around the clock.
 */
const european: readonly Listing[] = [
  ['DE40', 'Germany 40', 24050, 'DAX GER40'],
  ['EU50', 'Europe 50', 5680, 'Euro Stoxx 50'],
  ['FR40', 'France 40', 8120, 'CAC 40'],
];
const british: readonly Listing[] = [['UK100', 'UK 100', 9680, 'FTSE 100']];

/**
 * The first two, WTI and BRENT, also become forwards, so the order matters. Natural gas has a
 * group of its own below because volatility is set for a whole group, and its 0.6 differs from the
 * 0.32 of the commodity kind.
 */
const energies: readonly Listing[] = [
  ['WTI', 'US Crude Oil', 61.4, 'West Texas crude oil'],
  ['BRENT', 'Brent Crude Oil', 65.2, 'UK crude oil'],
  ['GASOLINE', 'Gasoline', 1.92, 'RBOB petrol'],
  ['HEATOIL', 'Heating Oil', 2.41],
];
/**
 * Copper and aluminium have to stay the first two, since those are the ones taken for the forwards
 * on metals.
 */
const industrial: readonly Listing[] = [
  ['COPPER', 'Copper', 4.98],
  ['ALUMINIUM', 'Aluminium', 2850, 'Aluminum'],
  ['ZINC', 'Zinc', 3060],
  ['NICKEL', 'Nickel', 15150],
  ['LEAD', 'Lead', 2020],
];

/**
 * A name has to begin with the code of its currency: its first three letters are the path it
 * follows, so USDX leads to USD and JPYX to JPY.
 */
const currencyIndices: readonly Listing[] = [
  ['USDX', 'US Dollar Index', 99.2, 'DXY'],
  ['EURX', 'Euro Index', 112.4],
  ['GBPX', 'British Pound Index', 131.5],
  ['JPYX', 'Japanese Yen Index', 66.8],
];

/** The same underlying, settled later: carried forward, it costs a little more. */
const forward = (
  subCategory: string,
  { hours, currency, listings, volatility }: Omit<ListingGroup, 'category' | 'subCategory' | 'kind'>,
): InstrumentGroup => ({
  category: 'Forwards',
  subCategory,
  kind: subCategory.startsWith('FW Commodities') ? 'commodityForward' : 'indexForward',
  hours,
  currency,
  volatility,
  like: { path: (name) => name.replace(/\.FW$/, ''), hours },
  listings: listings.map(([name, description, level, aliases]) => [
    `${name}.FW`,
    `${description} - Forward`,
    level * 1.008,
    aliases,
  ]),
});

/** The same index on a market that never closes: something moves at the weekend too. */
const aroundTheClock = ({
  hours,
  currency,
  listings,
}: Pick<ListingGroup, 'hours' | 'currency' | 'listings'>) => ({
  ...majors,
  hours: 'always' as const,
  currency,
  like: { path: (name: string) => name.replace(/\.247$/, ''), hours },
  listings: listings.map(
    ([name, description, level, aliases]): Listing => [
      `${name}.247`,
      `${description} - 24/7`,
      level,
      `${aliases} weekend`,
    ],
  ),
});

/**
 * Currency and hours that often go together. They are spread into plain groups as well as into the
 * arguments of forward and aroundTheClock. The latter keeps these hours only for the market it is
 * like, while its own group is always open.
 */
const usd = { currency: 'USD', hours: 'futures' } as const;
const eur = { currency: 'EUR', hours: 'europeFutures' } as const;
const gbp = { currency: 'GBP', hours: 'europeFutures' } as const;

/**
 * In each group the later properties win, so the shared parts come first: the oats at the end take
 * kind grain over the commodity they spread, and with it price steps of 0.25. Groups with the same
 * subCategory are split wherever currency, hours or volatility differ. For forwards the text
 * passed as subCategory also picks the terms: one that starts with FW Commodities gets
 * commodityForward, any other indexForward.
 */
export const markets: readonly InstrumentGroup[] = [
  { ...majors, ...usd, listings: american },
  { ...majors, ...eur, listings: european },
  { ...majors, ...gbp, listings: british },
  { ...majors, currency: 'JPY', hours: 'futures', listings: [['JP225', 'Japan 225', 48300, 'Nikkei']] },
  {
    ...majors,
    currency: 'HKD',
    hours: 'asiaFutures',
    listings: [['HK50', 'Hong Kong 50', 26100, 'Hang Seng']],
  },
  {
    ...majors,
    currency: 'AUD',
    hours: 'asiaFutures',
    listings: [['AU200', 'Australia 200', 8860, 'ASX 200']],
  },
  aroundTheClock({ ...usd, listings: american }),
  aroundTheClock({ ...eur, listings: european.slice(0, 1) }),
  aroundTheClock({ ...gbp, listings: british }),
  {
    ...minors,
    ...usd,
    listings: [
      ['US2000', 'US Small Cap 2000', 2460, 'Russell 2000'],
      ['VIX', 'Volatility Index', 17.9, 'Fear index'],
    ],
  },
  {
    ...minors,
    ...eur,
    listings: [
      ['ES35', 'Spain 35', 15900, 'IBEX'],
      ['IT40', 'Italy 40', 43200, 'MIB'],
      ['NL25', 'Netherlands 25', 962, 'AEX'],
    ],
  },
  {
    ...minors,
    currency: 'CHF',
    hours: 'europeFutures',
    listings: [['CH20', 'Switzerland 20', 12400, 'SMI']],
  },
  { ...minors, currency: 'SEK', hours: 'europeFutures', listings: [['SE30', 'Sweden 30', 2760, 'OMX']] },
  {
    ...minors,
    currency: 'USD',
    hours: 'asiaFutures',
    listings: [
      ['CN50', 'China A50', 15300],
      ['IN50', 'India 50', 25850, 'Nifty'],
    ],
  },
  { ...commodities, subCategory: 'Energies', hours: 'futures', listings: energies },
  {
    ...commodities,
    subCategory: 'Energies',
    hours: 'futures',
    volatility: 0.6,
    listings: [['NATGAS', 'Natural Gas', 3.85, 'Henry Hub']],
  },
  {
    ...commodities,
    subCategory: 'Hard Commodities',
    hours: 'futures',
    volatility: 0.2,
    listings: industrial,
  },
  {
    ...commodities,
    subCategory: 'Soft Commodities',
    hours: 'softs',
    listings: [
      ['COFFEE', 'Coffee Arabica', 388],
      ['COCOA', 'Cocoa', 6050],
      ['SUGAR', 'Sugar No. 11', 15.2],
      ['COTTON', 'Cotton', 64.8],
      ['ORANGE', 'Orange Juice', 192],
    ],
  },
  {
    ...commodities,
    subCategory: 'Soft Commodities',
    hours: 'grains',
    volatility: 0.24,
    listings: [
      ['WHEAT', 'Wheat', 534],
      ['CORN', 'Corn', 431],
      ['SOYBEAN', 'Soybeans', 1115],
    ],
  },
  {
    category: 'Currency indices',
    subCategory: 'Indices Currency',
    kind: 'currencyIndex',
    currency: 'USD',
    hours: 'forex',
    volatility: 0.05,
    like: { path: (name) => name.slice(0, 3), hours: 'forex' },
    listings: currencyIndices,
  },
  {
    ...bonds,
    ...usd,
    listings: [
      ['USTB30', 'US 30-Year Treasury Bond', 117.2, 'T-Bond'],
      ['USTN10', 'US 10-Year Treasury Note', 112.9, 'T-Note'],
      ['USTN5', 'US 5-Year Treasury Note', 109.3],
      ['USTN2', 'US 2-Year Treasury Note', 104.2],
    ],
  },
  {
    ...bonds,
    ...eur,
    listings: [
      ['BUND', 'Euro Bund', 129.1, 'German 10-year'],
      ['BOBL', 'Euro Bobl', 117.9, 'German 5-year'],
      ['SCHATZ', 'Euro Schatz', 107.1, 'German 2-year'],
      ['BTP', 'Euro BTP', 121.2, 'Italian 10-year'],
      ['OAT', 'Euro OAT', 122.3, 'French 10-year'],
    ],
  },
  { ...bonds, ...gbp, listings: [['GILT', 'UK Long Gilt', 92.6, 'British 10-year']] },
  forward('FW Commodities Energies', { currency: 'USD', hours: 'futures', listings: energies.slice(0, 2) }),
  forward('FW Commodities Metals', {
    currency: 'USD',
    hours: 'futures',
    volatility: 0.2,
    listings: industrial.slice(0, 2),
  }),
  forward('FW Indices Majors', { ...usd, listings: american }),
  forward('FW Indices Majors', { ...eur, listings: european }),
  forward('FW Indices Majors', { ...gbp, listings: british }),
  forward('FW Indices Minors', { ...usd, listings: [['US2000', 'US Small Cap 2000', 2460]] }),
  // Calm and open nearly always, for orders on a coarse grid of prices.
  {
    ...commodities,
    kind: 'grain',
    subCategory: 'Soft Commodities',
    hours: 'futures',
    volatility: 0.03,
    listings: [['OATS', 'Oats', 342]],
  },
];
