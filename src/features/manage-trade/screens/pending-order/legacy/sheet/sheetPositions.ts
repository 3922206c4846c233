import type { SheetPosition } from '../../../../view-models/order/legacy/ModifyOrderViewModel';

/** How far down the sheet lies in each position, from the top of the room that it shares with the chart. */
export type SheetOffsets = Record<SheetPosition, number>;

const POSITIONS: readonly SheetPosition[] = ['Top', 'Middle', 'Bottom'];

/** In the middle, below the sheet's head and above it. */
const LEAST_FIELDS = 132;
const LEAST_CHART = 180;
/** Of the room, in the middle. Indicators take their panels from the candles. */
const CHART_SHARE = 2 / 3;

/** A hand that trembles leaves the sheet where it is. */
const SHORTEST_DRAG = 10;

/**
 * At the bottom only the sheet's head is in sight. Where the keyboard or a low window leaves no room for two, the
 * middle is the top, so the sheet makes way for the chart again when the keyboard goes.
 */
export const getSheetOffsets = (room: number, headHeight: number): SheetOffsets => {
  const bottom = Math.max(0, room - headHeight);
  const middle = Math.round(Math.min(room * CHART_SHARE, bottom - LEAST_FIELDS));
  return { Top: 0, Middle: middle < LEAST_CHART ? 0 : middle, Bottom: bottom };
};

/** Where the sheet settles after a drag: at the next place in its direction, or past it when it was dragged far. */
export const getPositionAfterDrag = (
  from: SheetPosition,
  distance: number,
  offsets: SheetOffsets,
): SheetPosition => {
  if (Math.abs(distance) < SHORTEST_DRAG) return from;
  const end = offsets[from] + distance;
  const getWay = (position: SheetPosition) => Math.abs(offsets[position] - end);
  const ahead = POSITIONS.filter((position) => (offsets[position] - offsets[from]) * distance > 0);
  return ahead.sort((one, other) => getWay(one) - getWay(other))[0] ?? from;
};

/** For the arrow keys and screen readers. */
export const getPositionBeside = (from: SheetPosition, step: 1 | -1): SheetPosition =>
  POSITIONS[POSITIONS.indexOf(from) - step] ?? from;
