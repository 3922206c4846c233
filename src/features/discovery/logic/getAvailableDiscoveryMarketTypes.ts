import { getHeatmapSymbolsForMarket, type HeatmapMarketType } from './heatmap/getHeatmapSymbolsForMarket';

const MARKETS = [
  'FX',
  'Commodity',
  'EquityIndex',
  'Equity',
  'CryptoCurrency',
] as const satisfies HeatmapMarketType[];

/** The markets in which the account has instruments, in the words of the server. */
export const getAvailableDiscoveryMarketTypes = (
  tree: Parameters<typeof getHeatmapSymbolsForMarket>[1],
  { isCryptoEnabled }: { isCryptoEnabled: boolean },
): HeatmapMarketType[] =>
  MARKETS.filter(
    (market) =>
      (isCryptoEnabled || market !== 'CryptoCurrency') && getHeatmapSymbolsForMarket(market, tree).length > 0,
  );
