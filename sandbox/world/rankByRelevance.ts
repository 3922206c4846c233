import { SPREAD_BET_MARK } from './spreadBets.ts';
import type { World } from './World.ts';

const WELL_KNOWN =
  'XAUUSD EURUSD US100 US500 BTCUSD GBPUSD USDJPY WTI US30 DE40 NVDA AAPL TSLA XAGUSD ETHUSD BRENT UK100 AUDUSD MSFT AMZN NATGAS SPY USDX'.split(
    ' ',
  );

/** The well-known markets first, then the others as the catalogue has them. Unknown names are left out. */
export const rankByRelevance = ({ instruments }: World, names: readonly unknown[]): string[] => {
  const wanted = new Set(names);
  return [...WELL_KNOWN, ...instruments.keys()]
    .flatMap((name) => [name, `${name}${SPREAD_BET_MARK}`])
    .filter((name) => wanted.delete(name));
};
