/** From one height in the window to another. */
export type Span = { top: number; bottom: number };

export type ToastBox = {
  id: string;
  height: number;
  /** Its place is below the header, and not above what stands at the foot. */
  isAtTop: boolean;
  /** The higher, the sooner it is in sight where there is no room for all. */
  rank: number;
};

/** Where a toast stands: at its upper edge when it is at the top, or at its lower one. */
export type Place = { edge: number; isAtTop: boolean };

const GAP = 8;

const getSpan = ({ edge, isAtTop }: Place, height: number): Span =>
  isAtTop ? { top: edge, bottom: edge + height } : { top: edge - height, bottom: edge };

const findCovered = (span: Span, parts: readonly Span[]): Span | undefined =>
  parts.find(({ top, bottom }) => bottom + GAP > span.top && top - GAP < span.bottom);

/** The first free one from the toast's end of the room. */
const findPlace = ({ height, isAtTop }: ToastBox, room: Span, taken: readonly Span[]): Place | undefined => {
  let edge = isAtTop ? room.top : room.bottom;
  for (;;) {
    const span = getSpan({ edge, isAtTop }, height);
    if (span.top < room.top || span.bottom > room.bottom) return undefined;
    const covered = findCovered(span, taken);
    if (!covered) return { edge, isAtTop };
    edge = isAtTop ? covered.bottom + GAP : covered.top - GAP;
  }
};

/** What is only an addition leaves the other half of the screen alone. */
const getHalf = ({ top, bottom }: Span, isAtTop: boolean): Span => {
  const middle = (top + bottom) / 2;
  return isAtTop ? { top, bottom: middle } : { top: middle, bottom };
};

/**
 * Stacks toasts at their end of the room, clear of the `kept` parts. One that is being read stays where it was
 * `before`. On a small phone, those that matter less than the others may wait out of sight.
 */
export const placeToasts = (
  toasts: readonly ToastBox[],
  room: Span,
  kept: readonly Span[],
  before: ReadonlyMap<string, Place> = new Map(),
): ReadonlyMap<string, Place> => {
  const places = new Map<string, Place>();
  const taken = [...kept];
  const ranked = toasts.toSorted((one, other) => other.rank - one.rank);
  for (const [index, toast] of ranked.entries()) {
    const { id, height, isAtTop, rank } = toast;
    const lesser = ranked.slice(index + 1).flatMap((other) => {
      const place = before.get(other.id);
      return place ? getSpan(place, other.height) : [];
    });
    const isFirst = places.size === 0;
    const share = isFirst || rank > 0 ? room : getHalf(room, isAtTop);
    const known = before.get(id);
    const place =
      (known && !findCovered(getSpan(known, height), taken) ? known : undefined) ??
      findPlace(toast, share, [...taken, ...lesser]) ??
      findPlace(toast, share, taken) ??
      // There is always room for one, if need be over what stands below the header.
      (isFirst ? { edge: room.top, isAtTop: true } : undefined);
    if (!place) continue;
    places.set(id, place);
    taken.push(getSpan(place, height));
  }
  return places;
};
