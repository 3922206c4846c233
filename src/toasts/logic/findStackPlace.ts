/** From one height in the window to another. */
export type Span = { top: number; bottom: number };

const GAP = 8;
/** Of a failure in four lines, or of two short messages. */
const LEAST_HEIGHT = 112;
/** Most of the screen stays free, also on a small phone. */
const SHARE = 0.4;

/**
 * Where toasts stack: in the first gap between the `kept` parts that holds a message, from the foot of the room or from
 * its top. Where nothing is free, they lie at its top.
 */
export const findStackPlace = (room: Span, kept: readonly Span[], isAtTop: boolean): Span => {
  const gaps: Span[] = [];
  let { top } = room;
  for (const part of kept.toSorted((one, other) => one.top - other.top)) {
    gaps.push({ top, bottom: Math.min(part.top - GAP, room.bottom) });
    top = Math.max(top, part.bottom + GAP);
  }
  gaps.push({ top, bottom: room.bottom });
  const fitting = gaps.filter((gap) => gap.bottom - gap.top >= LEAST_HEIGHT);
  const gap = isAtTop ? fitting[0] : fitting.at(-1);
  if (!gap) return { top: room.top, bottom: room.top + LEAST_HEIGHT };
  const height = Math.min(gap.bottom - gap.top, SHARE * (room.bottom - room.top));
  return isAtTop
    ? { top: gap.top, bottom: gap.top + height }
    : { top: gap.bottom - height, bottom: gap.bottom };
};
