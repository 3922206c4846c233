import { clamp } from '../clamp';
import { spreadRows } from '../lines/spreadRows';

export const LABEL_HEIGHT = 20;
/** Labels that touch would read as one. */
const ROW_HEIGHT = LABEL_HEIGHT + 1;
/** How far others may push the most important label off its line. */
const MOST_SHIFT = 1.5 * ROW_HEIGHT;

/** How hard a label is to move. Those of lines are the lightest. */
export const LABEL_WEIGHTS = { line: 1, ask: 1e2, bid: 1e4, crosshair: 1e6 };

type Place = { price: number; y: number; weight: number };

/**
 * Where labels stand on an axis of that height: in the order of their prices, each as near to its own as the others
 * let it, and the heaviest first. Those that would push that one far off its line are left out, the lightest and
 * farthest first.
 */
export function placeAxisLabels<Label extends Place>(labels: readonly Label[], height: number): Label[] {
  const byWeight = [...labels].sort((a, b) => b.weight - a.weight);
  const [heaviest] = byWeight;
  if (!heaviest) return [];
  const byPrice = [...labels].sort((a, b) => b.price - a.price);
  const rows = byPrice.map(({ y, weight }) => ({ y, height: ROW_HEIGHT, weight }));
  const ys = spreadRows(rows, 0, height);
  const placed = byWeight.map((label) => ({ ...label, y: Math.round(ys[byPrice.indexOf(label)]!) }));

  const shift = placed[0]!.y - clamp(heaviest.y, ROW_HEIGHT / 2, height - ROW_HEIGHT / 2);
  const isFull = labels.length * ROW_HEIGHT > height;
  if (Math.abs(shift) <= MOST_SHIFT && !isFull) return placed;
  const distance = ({ price }: Label) => Math.abs(price - heaviest.price);
  const [out] = byWeight
    .slice(1)
    .filter(({ price }) => isFull || (price - heaviest.price) * shift >= 0)
    .sort((a, b) => a.weight - b.weight || distance(b) - distance(a));
  if (!out) return placed;
  return placeAxisLabels(
    labels.filter((label) => label !== out),
    height,
  );
}

/**
 * The same with the crosshair's label, which comes first. Only the live prices step aside for it: if all did, the
 * axis would be restless under a moving finger. Labels of lines that they then cover are left out.
 */
export function placeAroundCrosshair<Label extends Place>(
  crosshair: Label,
  labels: readonly Label[],
  height: number,
): Label[] {
  const isLine = ({ weight }: Label) => weight === LABEL_WEIGHTS.line;
  const still = placeAxisLabels(labels, height);
  const front = placeAxisLabels([crosshair, ...still.filter((label) => !isLine(label))], height);
  const isClear = ({ y }: Label) => front.every((other) => Math.abs(other.y - y) >= ROW_HEIGHT);
  return [...front, ...still.filter((label) => isLine(label) && isClear(label))];
}
