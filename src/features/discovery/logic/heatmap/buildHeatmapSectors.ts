import type { HeatmapMarketType } from './getHeatmapSymbolsForMarket';

export type HeatmapTileItem = { symbol: string; weight: number };

export type HeatmapSector = { id: HeatmapMarketType; label: string; symbols: HeatmapTileItem[] };

/** An instrument may be listed again for spread bets, or under the name of its exchange. The first of them stays. */
const heatmapDeduplicateSymbols = (symbols: readonly string[]): string[] => {
  const known = new Set<string>();
  return symbols.filter((symbol) => {
    const key = symbol.replace(/[._]SB$/i, '').replace(/\.US$/i, '');
    return known.size < known.add(key).size;
  });
};

/** The first tile is the largest, and none is much smaller than the one before. */
const heatmapRankWeight = (rank: number, count: number): number => Math.sqrt(Math.max(0, count - rank));

type Options = {
  marketTypes: readonly HeatmapMarketType[];
  getSymbols: (marketType: HeatmapMarketType) => readonly string[];
  getLabel: (marketType: HeatmapMarketType) => string;
  maxSymbolsPerSector: number;
};

/** One sector for each market that has instruments, with the most relevant of them. */
export const buildHeatmapSectors = ({
  marketTypes,
  getSymbols,
  getLabel,
  maxSymbolsPerSector,
}: Options): HeatmapSector[] =>
  marketTypes.flatMap((id) => {
    const names = heatmapDeduplicateSymbols(getSymbols(id)).slice(0, maxSymbolsPerSector);
    if (names.length === 0) return [];
    const symbols = names.map((symbol, rank) => ({ symbol, weight: heatmapRankWeight(rank, names.length) }));
    return { id, label: getLabel(id), symbols };
  });
