import type { Instrument } from './Instrument.ts';
import { isMarketType, isOfMarket } from './marketTypes.ts';
import { hashText, noise } from './noise.ts';
import { preferOpen } from './preferOpen.ts';
import { rankByRelevance } from './rankByRelevance.ts';
import type { World } from './World.ts';

const RANKINGS = ['traders', 'deals', 'volume', 'volume_change'];
const PERIODS = ['30_minutes', '1_hour', '6_hours', '24_hours', '48_hours', 'from_market_open'];

/** The ranking is made of the best known so many times the names that are wanted. */
const CHOICE = 2;

export type Trend = { markets: readonly string[]; rankBy: string; period: string; count: number };

/** Undefined when the query asks for something that there is not. */
export const readTrend = (query: Readonly<Record<string, string>>): Trend | undefined => {
  const {
    symbol_types: types = 'All',
    rank_by: rankBy = 'volume',
    period = '24_hours',
    num_instruments: count = '20',
  } = query;
  // The plus between them reaches the server as itself or as a blank.
  const markets = types.split(/[+ ]/);
  const isKnown =
    markets.every(isMarketType) && RANKINGS.includes(rankBy) && PERIODS.includes(period) && Number(count) > 0;
  return isKnown ? { markets, rankBy, period, count: Number(count) } : undefined;
};

/** What is traded most: the well-known instruments, in an order that each ranking and period has of its own. */
export const rankByTrend = (
  world: World,
  names: readonly unknown[],
  { markets, rankBy, period, count }: Trend,
): string[] => {
  const interest = ({ terms, name }: Instrument) =>
    noise(hashText(`${rankBy} ${period} ${terms.underlying?.name ?? name}`), 0);
  const wanted = rankByRelevance(world, names)
    .map((name) => world.find(name)!)
    .filter((instrument) => isOfMarket(instrument, markets));
  return preferOpen(wanted, world.now())
    .slice(0, CHOICE * count)
    .sort((a, b) => interest(b) - interest(a))
    .slice(0, count)
    .map(({ name }) => name);
};
