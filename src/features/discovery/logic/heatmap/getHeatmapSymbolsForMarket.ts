import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';

/** The markets that have a heatmap, in the words of the server, and where the app lists their instruments. */
const HEATMAP_MARKET_CATEGORY = {
  FX: MobileSymbolCategory.Forex,
  Commodity: MobileSymbolCategory.Commodities,
  EquityIndex: MobileSymbolCategory.Indices,
  Equity: MobileSymbolCategory.Shares,
  CryptoCurrency: MobileSymbolCategory.Crypto,
} as const;

export type HeatmapMarketType = keyof typeof HEATMAP_MARKET_CATEGORY;

/** The instruments of a market, the most relevant first. */
export const getHeatmapSymbolsForMarket = (
  marketType: HeatmapMarketType,
  tree: readonly { type: MobileSymbolCategory; symbols: readonly string[] }[],
): readonly string[] => tree.find(({ type }) => type === HEATMAP_MARKET_CATEGORY[marketType])?.symbols ?? [];
