/*
 * Follows instruments from a plain list of names to placed tiles: which names a sector keeps, how
 * high trees built by hand must be, and how whole layouts come out for many counts and widths. The
 * items come from `buildHeatmapSectors` itself, so the layouts are tested with the weights that
 * sectors really have.
 */
import { describe, expect, it } from 'vitest';
import type { HeatmapFlexNode } from './buildFlexTreemap';
import { buildHeatmapSectors } from './buildHeatmapSectors';
import { getHeatmapSymbolsForMarket } from './getHeatmapSymbolsForMarket';
import { buildHeatmapFlexLayout, getHeatmapTiles, heatmapFlexTreeMinHeight } from './heatmapLayout';

const getItems = (symbols: string[], maxSymbolsPerSector = 8) =>
  buildHeatmapSectors({
    marketTypes: ['FX'],
    getSymbols: () => symbols,
    getLabel: () => 'Forex',
    maxSymbolsPerSector,
  }).flatMap((sector) => sector.symbols);

/**
 * The limit equals the count and the names all differ, so no item is dropped. Three items weigh
 * √3, √2 and 1.
 */
const rankItems = (count: number) =>
  getItems(
    Array.from({ length: count }, (_, rank) => `S${rank}`),
    count,
  );

const getNames = (...sector: Parameters<typeof getItems>) => getItems(...sector).map(({ symbol }) => symbol);

describe('a sector', () => {
  it.each([
    [
      ['EURUSD', 'EURUSD.SB', 'GBPUSD'],
      ['EURUSD', 'GBPUSD'],
    ],
    [
      ['EURUSD_SB', 'EURUSD', 'GBPUSD_SB'],
      ['EURUSD_SB', 'GBPUSD_SB'],
    ],
    [['AAPL.US', 'AAPL.us.SB', 'AAPL'], ['AAPL.US']],
    [[], []],
  ])('has of %j only %j', (symbols, names) => {
    expect(getNames(symbols)).toEqual(names);
  });

  it('is full although the first instruments have twins', () => {
    // Twins have to go before the cut to three. Cut first, the list would be A, A_SB and B, and
    // only two names would remain.
    expect(getNames(['A', 'A_SB', 'B', 'B_SB', 'C', 'D'], 3)).toEqual(['A', 'B', 'C']);
  });

  it('takes the instruments of its own market', () => {
    const tree = [
      { type: 'Shares', symbols: ['AAPL'] },
      { type: 'Indices', symbols: ['US500', 'DE40'] },
    ] as const;
    expect(getHeatmapSymbolsForMarket('EquityIndex', tree)).toEqual(['US500', 'DE40']);
    expect(getHeatmapSymbolsForMarket('CryptoCurrency', tree)).toEqual([]);
  });
});

describe('a treemap', () => {
  const leaf = (weight: number): HeatmapFlexNode => ({ type: 'leaf', item: { symbol: '', weight }, weight });
  const group = (direction: 'row' | 'column', ...children: HeatmapFlexNode[]): HeatmapFlexNode => ({
    type: 'group',
    direction,
    weight: children.reduce((sum, { weight }) => sum + weight, 0),
    children,
  });

  // In the column the lighter leaf has a third of the weight and needs 64, so the whole needs 64 ×
  // 3 = 192 and a gap of 4. In a row the children stand side by side, and the one that needs most
  // decides.
  it.each([
    [leaf(1), 64],
    [group('row', leaf(3), leaf(1)), 64],
    [group('column', leaf(2), leaf(1)), 196],
    [group('row', group('column', leaf(2), leaf(1)), leaf(4)), 196],
  ])('%j needs a height of %d', (node, height) => {
    expect(heatmapFlexTreeMinHeight(node)).toBe(height);
  });

  const cases = [1, 2, 3, 5, 7, 8].flatMap((count) =>
    [288, 328, 358, 398, 700].map((width) => [count, width] as const),
  );

  it.each(cases)(
    'of %d tiles fills a width of %d in proportion, without overlaps and slivers',
    (count, width) => {
      const items = rankItems(count);
      const layout = buildHeatmapFlexLayout(items, width);
      // Measured again on the finished tree, since the second treemap may be cut in other places
      // than the draft that set its height.
      const height = Math.ceil(heatmapFlexTreeMinHeight(layout));
      const tiles = getHeatmapTiles(layout, { start: 0, top: 0, width, height });
      // The same order is also what lets `items[index]` stand for the tile in the checks below.
      expect(tiles.map(({ symbol }) => symbol)).toEqual(items.map(({ symbol }) => symbol));

      const totalWeight = items.reduce((sum, { weight }) => sum + weight, 0);
      for (const [index, tile] of tiles.entries()) {
        expect(tile.start).toBeGreaterThanOrEqual(0);
        expect(tile.start + tile.width).toBeLessThanOrEqual(width);
        expect(tile.top + tile.height).toBeLessThanOrEqual(height);
        // One point less than the least height of 64 leaves room for rounding the edges.
        expect(tile.height).toBeGreaterThanOrEqual(63);
        expect(tile.width).toBeGreaterThanOrEqual(60);
        // The gaps take a little of each tile.
        const share = (tile.width * tile.height) / (width * height);
        expect(share / (items[index]!.weight / totalWeight)).toBeGreaterThan(0.85);
        // Gaps only take away from a tile, so just the rounding to whole points can lift it above
        // its share.
        expect(share / (items[index]!.weight / totalWeight)).toBeLessThan(1.05);
        for (const other of tiles.slice(index + 1)) {
          // A gap is negative where the tiles overlap in that direction. Neighbours in a row may
          // well overlap downwards, so the larger of the two gaps has to be wide enough.
          const gapAcross = Math.max(
            other.start - tile.start - tile.width,
            tile.start - other.start - other.width,
          );
          const gapDown = Math.max(other.top - tile.top - tile.height, tile.top - other.top - other.height);
          expect(Math.max(gapAcross, gapDown)).toBeGreaterThanOrEqual(3);
        }
      }
    },
  );
});
