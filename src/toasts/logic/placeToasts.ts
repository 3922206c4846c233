/** From one height in the window to another. */
export type Span = { top: number; bottom: number };

export type ToastBox = {
  id: string;
  height: number;
  /** Its place is below the header, and not above what stands at the foot. */
  isAtTop: boolean;
  /** How much it matters, by `getToastRank`. */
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

const findLeast = (toasts: readonly ToastBox[]): ToastBox | undefined => {
  const lowest = Math.min(...toasts.map(({ rank }) => rank));
  const least = toasts.filter(({ rank }) => rank === lowest);
  return lowest > 0 ? least[0] : least.at(-1);
};

/** What is only an addition leaves the other half of the screen alone. */
const getHalf = ({ top, bottom }: Span, isAtTop: boolean): Span => {
  const middle = (top + bottom) / 2;
  return isAtTop ? { top, bottom: middle } : { top: middle, bottom };
};

/**
 * Stacks toasts at their end of the room, clear of the `kept` parts. One that is being read stays where it was
 * `before`. On a small phone, those that matter least have no place. Of several trades or failures, the latest is in
 * sight.
 */
export const placeToasts = (
  toasts: readonly ToastBox[],
  room: Span,
  kept: readonly Span[],
  before: ReadonlyMap<string, Place> = new Map(),
): ReadonlyMap<string, Place> => {
  const places = new Map<string, Place>();
  const taken = [...kept];
  for (const [index, toast] of toasts.entries()) {
    const { id, height, isAtTop, rank } = toast;
    const known = before.get(id);
    const stays = known && !findCovered(getSpan(known, height), taken);
    const later = toasts.slice(index + 1).flatMap((other) => {
      const place = before.get(other.id);
      return place ? getSpan(place, other.height) : [];
    });
    const beside = toasts.filter((other) => other.isAtTop === isAtTop);
    const share = rank > 0 || beside.length === 1 ? room : getHalf(room, isAtTop);
    const place = stays ? known : findPlace(toast, share, [...taken, ...later]);
    if (!place && toasts.length > 1) {
      const least = findLeast(beside.length > 1 ? beside : toasts);
      return placeToasts(
        toasts.filter((other) => other !== least),
        room,
        kept,
        before,
      );
    }
    // There is always room for one, if need be over what lies below the header.
    places.set(id, place ?? { edge: room.top, isAtTop: true });
    taken.push(getSpan(places.get(id)!, height));
  }
  return places;
};
