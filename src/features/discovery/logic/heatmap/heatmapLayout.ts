import { buildFlexTreemap, type HeatmapFlexNode } from './buildFlexTreemap';
import type { HeatmapTileItem } from './buildHeatmapSectors';

const HEATMAP_MIN_TILE_HEIGHT = 64;
const HEATMAP_TILE_GAP = 4;

/** Where a tile lies, counted from the corner in which the layout begins. */
export type HeatmapTile = { symbol: string; start: number; top: number; width: number; height: number };

/** The height at which the lowest tile is still high enough. */
export const heatmapFlexTreeMinHeight = (node: HeatmapFlexNode): number => {
  if (node.type === 'leaf') return HEATMAP_MIN_TILE_HEIGHT;
  const { children, direction, weight } = node;
  if (direction === 'row') return Math.max(...children.map(heatmapFlexTreeMinHeight));
  const gaps = HEATMAP_TILE_GAP * (children.length - 1);
  return (
    Math.max(...children.map((child) => (heatmapFlexTreeMinHeight(child) / child.weight) * weight)) + gaps
  );
};

/** The first treemap tells how much height the tiles need, and the second is made for that. */
export const buildHeatmapFlexLayout = (items: readonly HeatmapTileItem[], width: number): HeatmapFlexNode => {
  const draft = buildFlexTreemap(items, { w: width, h: width });
  return buildFlexTreemap(items, { w: width, h: heatmapFlexTreeMinHeight(draft) });
};

type Frame = Omit<HeatmapTile, 'symbol'>;

/** Edges lie on whole points, so all gaps look the same. */
const round = ({ start, top, width, height }: Frame): Frame => {
  const [left, upper] = [Math.round(start), Math.round(top)];
  return {
    start: left,
    top: upper,
    width: Math.round(start + width) - left,
    height: Math.round(top + height) - upper,
  };
};

/** The tiles of a treemap that fills a frame. */
export const getHeatmapTiles = (node: HeatmapFlexNode, frame: Frame): HeatmapTile[] => {
  if (node.type === 'leaf') return [{ symbol: node.item.symbol, ...round(frame) }];
  const isRow = node.direction === 'row';
  const room = (isRow ? frame.width : frame.height) - HEATMAP_TILE_GAP * (node.children.length - 1);
  let position = isRow ? frame.start : frame.top;
  return node.children.flatMap((child) => {
    const size = (room * child.weight) / node.weight;
    const place = isRow ? { start: position, width: size } : { top: position, height: size };
    position += size + HEATMAP_TILE_GAP;
    return getHeatmapTiles(child, { ...frame, ...place });
  });
};
