import { LABEL_HEIGHT } from '../axes/toAxisView';
import { spreadRows } from './spreadRows';

/**
 * Where labels stand on an axis of that height: beside their lines, clear of each other and of the live prices at
 * `liveYs`. Those that find no room are left out, the farthest from the live prices first.
 */
export function placeAxisLabels<Label extends { y: number }>(
  labels: readonly Label[],
  liveYs: readonly number[],
  height: number,
): Label[] {
  const place = (side: Label[], top: number, bottom: number, keptEnd: 'first' | 'last') => {
    const extra = Math.max(0, side.length - Math.floor((bottom - top) / LABEL_HEIGHT));
    const kept = keptEnd === 'last' ? side.slice(extra) : side.slice(0, side.length - extra);
    const rows = kept.map(({ y }) => ({ y, height: LABEL_HEIGHT }));
    return spreadRows(rows, top, bottom).map((y, index) => ({ ...kept[index]!, y }));
  };
  const sorted = [...labels].sort((a, b) => a.y - b.y);
  const [liveTop, liveBottom] = [Math.min(...liveYs), Math.max(...liveYs)];
  const above = sorted.filter(({ y }) => y < liveBottom);
  return [
    ...place(above, 0, liveTop - LABEL_HEIGHT / 2, 'last'),
    ...place(sorted.slice(above.length), Math.max(0, liveBottom + LABEL_HEIGHT / 2), height, 'first'),
  ];
}
