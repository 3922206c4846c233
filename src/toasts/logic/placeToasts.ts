/** From one height in the window to another. */
export type Span = { top: number; bottom: number };

/** What a toast may come to lie on, and how bad that is. What is needed costs 1 if nothing else is said. */
type Part = Span & { cost?: number };

export type ToastBox = { id: string; height: number; isAtTop: boolean; mustBeSeen: boolean };

/** Where a toast stands: at its lower edge, or at the upper one of those at the top. */
export type Place = {
  edge: number;
  /** Nothing has moved for a while. Before, the sheet that has brought the toast may be on its way out. */
  isSettled?: boolean;
};

export type Ground = {
  /** Where toasts may lie at all. */
  room: Span;
  /** What they must not cover. */
  kept: readonly Part[];
};

const GAP = 8;
/** As bad as to cover so many points of what is needed. Half a toast is no better to read than none. */
const COST_OF_NEWS = 12;
const COST_OF_ERROR = 250;
const COST_OUT_OF_TURN = 1;
/** A toast does not jump to a place that is hardly better, such as that of earlier news which has gone. */
const PATIENCE = 1.5;

const getOverlap = (one: Span, other: Span): number =>
  Math.max(0, Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top));

const coverOf = (span: Span, others: readonly Part[]): number =>
  others.reduce((sum, other) => sum + getOverlap(span, other) * (other.cost ?? 1), 0);

/**
 * Gives each toast its edge. It takes the nearest free place at its side of the screen, further in than those before
 * it, and where there is none, the one that covers the least. On a small phone that may be the place of older news.
 * Once settled it stays there, because somebody reads it, until something needed comes to lie under it.
 */
export const placeToasts = (
  toasts: readonly ToastBox[],
  { room, kept }: Ground,
  before: ReadonlyMap<string, Place> = new Map(),
): ReadonlyMap<string, number> => {
  const edges = new Map<string, number>();
  const taken: (Span & { isAtTop: boolean; cost: number })[] = [];
  for (const { id, height, isAtTop, mustBeSeen } of toasts) {
    const toSpan = (edge: number): Span => {
      const wanted = isAtTop ? edge : edge - height;
      const top = Math.max(room.top, Math.min(wanted, room.bottom - height));
      return { top, bottom: top + height };
    };
    const parts = [...kept, ...taken];
    const size = isAtTop ? 0 : height;
    const free = [
      isAtTop ? room.top : room.bottom,
      ...parts.flatMap(({ top, bottom }) => [top - GAP - height + size, bottom + GAP + size]),
    ].sort((one, other) => (isAtTop ? one - other : other - one));
    const known = before.get(id);
    const last = taken.findLast((other) => other.isAtTop === isAtTop);
    const rate = (span: Span): number => {
      const isInTurn = !last || (isAtTop ? span.top >= last.top : span.top <= last.top);
      const covered = taken.filter((other) => getOverlap(span, other) > 0);
      return covered.reduce(
        (sum, { cost }) => sum + cost,
        coverOf(span, kept) + (isInTurn ? 0 : COST_OUT_OF_TURN),
      );
    };
    const [best] = free.map(toSpan).sort((one, other) => rate(one) - rate(other));
    const cost = rate(best!);
    const stays =
      known &&
      (known.isSettled || cost > 0) &&
      rate(toSpan(known.edge)) <= cost * PATIENCE + COST_OUT_OF_TURN;
    const span = stays ? toSpan(known.edge) : best!;
    edges.set(id, isAtTop ? span.top : span.bottom);
    taken.push({ ...span, isAtTop, cost: mustBeSeen ? COST_OF_ERROR : COST_OF_NEWS });
  }
  return edges;
};
