import { describe, isInSight, type Piece, TOLERANCE, TOLERANCE_IN_ROWS } from './Piece.ts';
import { getDrop, type Pair, pairUp } from './pairUp.ts';
import type { PhonePiece } from './readPhone.ts';

/** What only one side shows. It explains why others lie higher or lower there. */
type Others = { readonly here: readonly Piece[]; readonly there: readonly Piece[] };

/** A long list may leave out what lies between two of its rows, and counts with heights that are about right. */
const ESTIMATE = 0.015;

/** The same for texts that differ only in their figures, because prices move. */
const toKey = ({ name, isText }: Piece): string => {
  const text = name
    .replaceAll(/[\u200e\u200f\u2066-\u2069]/g, '')
    .replaceAll(/[-+−]?[\d٠-٩]+/g, '0')
    .replaceAll(/\s+/g, ' ')
    .trim();
  return `${isText} ${text}`;
};

/** How far the start, the middle or the end is off, whichever is least: texts are not equally wide everywhere. */
const measureShift = ({ here: { frame: a }, there: { frame: b } }: Pair): number => {
  const more = a.width - b.width;
  const shifts = [0, more / 2, more].map((part) => a.x - b.x + part);
  return shifts.reduce((least, shift) => (Math.abs(shift) < Math.abs(least) ? shift : least));
};

/**
 * How much lower it lies under the one above it than in the browser, so that a fault is told once and not of all that
 * follows. In a sheet the lower end has its place, and small differences add up on the way to its top.
 */
const measureDrop = (pair: Pair, above: Pair | undefined, others: Others): number => {
  const drop = getDrop(pair) - (above ? getDrop(above) : 0);
  const distance = above ? pair.there.frame.y - above.there.frame.y : 0;
  const tolerance = above ? TOLERANCE + distance * ESTIMATE : TOLERANCE_IN_ROWS;
  if (Math.abs(drop) <= tolerance || Math.abs(getDrop(pair)) <= TOLERANCE) return 0;
  const side = drop > 0 ? 'here' : 'there';
  const start = (above?.[side].frame.y ?? 0) - TOLERANCE;
  const end = pair[side].frame.y + TOLERANCE;
  return others[side].some(({ frame }) => frame.y >= start && frame.y <= end) ? 0 : drop;
};

const findMoved = (pairs: readonly Pair[], others: Others): string[] =>
  pairs.flatMap((pair, index) => {
    const { here, there } = pair;
    const tell = (amount: number, tolerance: number, less: string, more: string) =>
      Math.abs(amount) > tolerance
        ? `"${here.name}" is ${Math.round(Math.abs(amount))} too ${amount < 0 ? less : more}: ${describe(here.frame)}, in the browser ${describe(there.frame)}`
        : [];
    return [
      tell(measureShift(pair), TOLERANCE_IN_ROWS, 'far left', 'far right'),
      tell(measureDrop(pair, pairs[index - 1], others), 0, 'high up', 'low'),
      tell(here.frame.height - there.frame.height, TOLERANCE, 'flat', 'tall'),
    ].flat();
  });

const findLost = (name: string, { here, there }: Others, drawn: Piece | undefined): string[] => {
  const place = `in the browser it is ${describe(there[0]!.frame)}`;
  if (drawn) return [`"${name}" is not on the screen: it is ${describe(drawn.frame)}, ${place}`];
  // What lies further down may not be drawn yet.
  const missing = there.filter(({ isOnScreen }) => isOnScreen).length - here.length;
  return missing > 0 ? [`"${name}" is lost, ${missing} of ${there.length}: ${place}`] : [];
};

/** What a phone shows otherwise than a browser, and whether it shows more. */
export const compare = (
  phone: readonly PhonePiece[],
  browser: readonly Piece[],
): { found: string[]; hasMore: boolean } => {
  const compared = phone.filter(({ isCompared }) => isCompared);
  const onPhone = Map.groupBy(compared.filter(isInSight), toKey);
  const outOfSight = Map.groupBy(
    compared.filter((piece) => !isInSight(piece)),
    toKey,
  );
  const inBrowser = Map.groupBy(browser.filter(isInSight), toKey);
  const groups = [...new Set([...onPhone.keys(), ...inBrowser.keys()])].map((key) => ({
    key,
    here: onPhone.get(key) ?? [],
    there: inBrowser.get(key) ?? [],
  }));
  const different = groups.filter(({ here, there }) => here.length !== there.length);
  const lost = different
    .filter(({ here, there }) => here.length < there.length)
    .flatMap(({ key, ...sides }) => findLost(sides.there[0]!.name, sides, outOfSight.get(key)?.[0]));
  const moved = findMoved(pairUp(groups.filter((group) => !different.includes(group))), {
    here: different.flatMap(({ here }) => here),
    there: different.flatMap(({ there }) => there),
  });
  const hasMore = different.some(({ here, there }) => here.length > there.length && here[0]!.isText);
  return { found: [...lost, ...moved], hasMore };
};
