/*
 * Turns the values of the trending filters into texts for the user. Three tables map each market,
 * ranking and period to a key of the string table, and the same tables back the guards that tell
 * whether a plain string is a known value. Formatting narrows the string with a guard, looks up
 * its key, and takes the text under that key from the texts it was given.
 */
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { TrendingMarket, TrendingPeriod, TrendingRanking } from '../stores/TrendingFiltersStore';

export type AiFilterType = 'markets' | 'trending' | 'time';

export type TrendingFilterTexts = StringTable['discoverScreen']['trending']['trendingFilters'];

export const TypesTrendingValue = {
  TRADERS: 'traders',
  DEALS: 'deals',
  VOLUME: 'volume',
  VOLUME_CHANGE: 'volume_change',
} as const satisfies Record<string, TrendingRanking>;

export const TimeFrameTrendingValue = {
  THIRTY_MINUTES: '30_minutes',
  ONE_HOUR: '1_hour',
  SIX_HOURS: '6_hours',
  TWENTY_FOUR_HOURS: '24_hours',
  FORTY_EIGHT_HOURS: '48_hours',
} as const satisfies Record<string, TrendingPeriod>;

/**
 * The type demands an entry for every market, even one without a text. `undefined` has to be
 * written out, because the guard below asks whether the key exists and not what it holds.
 */
const MARKET_TEXTS = {
  All: 'allMarkets',
  FX: 'forex',
  Commodity: 'commodities',
  Equity: 'shares',
  EquityIndex: 'indices',
  CryptoCurrency: 'crypto',
  Futures: undefined,
} as const satisfies Record<TrendingMarket, string | undefined>;

const RANKING_TEXTS = {
  traders: 'topTraded',
  deals: 'mostDeals',
  volume: 'volume',
  volume_change: 'volAverageShort',
} as const satisfies Record<TrendingRanking, string>;

const PERIOD_TEXTS = {
  '30_minutes': 'thirtyMinutes',
  '1_hour': 'oneHour',
  '6_hours': 'sixHours',
  '24_hours': 'twentyFourHours',
  '48_hours': 'fortyEightHours',
  from_market_open: undefined,
} as const satisfies Record<TrendingPeriod, string | undefined>;

/**
 * Looks at own keys only, so a name that objects inherit, such as 'toString', doesn't pass as a
 * market.
 */
export const isSymbolType = (value: string): value is TrendingMarket => Object.hasOwn(MARKET_TEXTS, value);
export const isRankedBy = (value: string): value is TrendingRanking => Object.hasOwn(RANKING_TEXTS, value);
export const isPeriod = (value: string): value is TrendingPeriod => Object.hasOwn(PERIOD_TEXTS, value);

type MarketTexts = TrendingFilterTexts['marketTypeModal']['buttons'];

/** A market of the server as the user reads it. One without a text keeps its own name. */
export const getLocaleSymbolMarketFilter = (value: TrendingMarket, texts: MarketTexts): string => {
  const key = MARKET_TEXTS[value];
  // 'FX' gives the text under `forex`, while 'Futures' has no key and comes back as 'Futures'.
  return key ? texts[key] : value;
};

/** A value of a filter as the user reads it. One that is never offered has no text. */
export const formatTrendingFilterValue = (
  { type, value }: { type: AiFilterType; value: string },
  { marketTypeModal, trendingTypeModal, timeframeTypeModal }: TrendingFilterTexts,
): string => {
  if (type === 'markets' && isSymbolType(value)) {
    return getLocaleSymbolMarketFilter(value, marketTypeModal.buttons);
  }
  if (type === 'trending' && isRankedBy(value)) return trendingTypeModal.buttons[RANKING_TEXTS[value]];
  // Becomes a key, `undefined` or `false`. 'from_market_open' passes the guard but has no key, so
  // it ends as '' just like an unknown period or a value that doesn't belong to its type.
  const key = type === 'time' && isPeriod(value) && PERIOD_TEXTS[value];
  return key ? timeframeTypeModal.buttons[key] : '';
};

export const getTrendingFiltersTitle = (type: AiFilterType, texts: TrendingFilterTexts): string =>
  ({
    markets: texts.marketTypeModal,
    trending: texts.trendingTypeModal,
    time: texts.timeframeTypeModal,
  })[type].title;
