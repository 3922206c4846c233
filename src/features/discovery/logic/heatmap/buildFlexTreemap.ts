import type { HeatmapTileItem } from './buildHeatmapSectors';

export type HeatmapFlexNode =
  | { type: 'leaf'; item: HeatmapTileItem; weight: number }
  | { type: 'group'; direction: 'row' | 'column'; weight: number; children: HeatmapFlexNode[] };

type Box = { w: number; h: number };
type Draft = { node: HeatmapFlexNode; faults: number };

/** A name above a figure fits best into such a tile. */
const BEST_SHAPE = 1.2;
/** Names shrink in a tile that is narrower, and in a lower one there is no room for the figure. */
const NARROW = 84;
const LOW = 64;
/** No part of a split gets less than this share, or there would be slivers, and far more ways to look at. */
const SMALLEST_SHARE = 0.3;

const getFaults = ({ w, h }: Box): number =>
  Math.log(w / h / BEST_SHAPE) ** 2 + (Math.max(0, NARROW - w) / 16) ** 2 + (Math.max(0, LOW - h) / 8) ** 2;

const sumWeights = (items: readonly HeatmapTileItem[]): number =>
  items.reduce((sum, { weight }) => sum + weight, 0);

const split = ({ w, h }: Box, direction: 'row' | 'column', share: number): [Box, Box] =>
  direction === 'row'
    ? [
        { w: w * share, h },
        { w: w * (1 - share), h },
      ]
    : [
        { w, h: h * share },
        { w, h: h * (1 - share) },
      ];

/** Tries all reasonable ways to cut the box in two, and each part again, down to single tiles. */
const draftTreemap = (items: readonly HeatmapTileItem[], box: Box): Draft => {
  const weight = sumWeights(items);
  let best: Draft = {
    node: { type: 'leaf', item: items[0]!, weight },
    faults: items.length === 1 ? getFaults(box) : Number.POSITIVE_INFINITY,
  };
  for (let cut = 1; cut < items.length; cut += 1) {
    const share = sumWeights(items.slice(0, cut)) / weight;
    // The first item may weigh more than all the others. Nothing else would be left then.
    if (cut > 1 && share > 1 - SMALLEST_SHARE) break;
    if (share < SMALLEST_SHARE) continue;
    for (const direction of ['row', 'column'] as const) {
      const [before, after] = split(box, direction, share);
      const first = draftTreemap(items.slice(0, cut), before);
      const second = draftTreemap(items.slice(cut), after);
      const faults = first.faults + second.faults;
      if (faults >= best.faults) continue;
      best = { faults, node: { type: 'group', direction, weight, children: [first.node, second.node] } };
    }
  }
  return best;
};

/** Cuts a box into one tile for each item, as large as its weight. They keep their order, the heaviest first. */
export const buildFlexTreemap = (items: readonly HeatmapTileItem[], box: Box): HeatmapFlexNode =>
  draftTreemap(items, box).node;
