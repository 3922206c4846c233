import { hashText, noise } from './noise.ts';
import { rankByRelevance } from './rankByRelevance.ts';
import { SPREAD_BET_MARK } from './spreadBets.ts';
import type { World } from './World.ts';

/** The market categories behind the names that the rankings have for them. */
const MARKETS: Record<string, readonly string[]> = {
  FX: ['Forex'],
  Commodity: ['Commodities'],
  EquityIndex: ['Indices'],
  Equity: ['Shares'],
  Futures: ['Forwards'],
  CryptoCurrency: ['Crypto'],
};
const ALL = 'All';
const RANKINGS = ['traders', 'deals', 'volume', 'volume_change'];
const PERIODS = ['30_minutes', '1_hour', '6_hours', '24_hours', '48_hours', 'from_market_open'];

/** The ranking is made of the best known so many times the names that are wanted. */
const CHOICE = 2;

export type Trend = { markets: readonly string[]; rankBy: string; period: string; count: number };

/** Undefined when the query asks for something that there is not. */
export const readTrend = (query: Readonly<Record<string, string>>): Trend | undefined => {
  const {
    symbol_types: types = ALL,
    rank_by: rankBy = 'volume',
    period = '24_hours',
    num_instruments: count = '20',
  } = query;
  // The plus between them reaches the server as itself or as a blank.
  const markets = types.split(/[+ ]/);
  const isKnown =
    markets.every((market) => market === ALL || Object.hasOwn(MARKETS, market)) &&
    RANKINGS.includes(rankBy) &&
    PERIODS.includes(period) &&
    Number(count) > 0;
  return isKnown ? { markets, rankBy, period, count: Number(count) } : undefined;
};

/** What is traded most: the well-known instruments, in an order that each ranking and period has of its own. */
export const rankByTrend = (
  world: World,
  names: readonly unknown[],
  { markets, rankBy, period, count }: Trend,
): string[] => {
  const categories = markets.includes(ALL) ? undefined : markets.flatMap((market) => MARKETS[market] ?? []);
  const interest = (name: string) =>
    noise(hashText(`${rankBy} ${period} ${name.replace(SPREAD_BET_MARK, '')}`), 0);
  return rankByRelevance(world, names)
    .filter((name) => !categories || categories.includes(world.find(name)?.terms.category ?? ''))
    .slice(0, CHOICE * count)
    .sort((a, b) => interest(b) - interest(a))
    .slice(0, count);
};
