import type { Piece } from './Piece.ts';

/** The same piece on the phone and in the browser. */
export type Pair = { readonly here: Piece; readonly there: Piece };

/** How much lower something lies than in the browser. */
export const getDrop = ({ here, there }: Pair): number => here.frame.y - there.frame.y;

const byPlace = ({ there: { frame: a } }: Pair, { there: { frame: b } }: Pair): number =>
  a.y - b.y || a.x - b.x;

/**
 * What has the same name belongs together by its place: rows that are used again stand in any order. All may lie a
 * little lower than in the browser, as the unique names around them tell.
 */
const pairByPlace = (phone: readonly Piece[], browser: readonly Piece[], unique: readonly Pair[]): Pair[] => {
  const free = new Set(phone);
  return browser.map((there) => {
    const above = unique.findLast((pair) => pair.there.frame.y <= there.frame.y);
    const y = there.frame.y + (above ? getDrop(above) : 0);
    const measure = ({ frame }: Piece) => Math.abs(frame.x - there.frame.x) + Math.abs(frame.y - y);
    const here = [...free].reduce((best, piece) => (measure(piece) < measure(best) ? piece : best));
    free.delete(here);
    return { here, there };
  });
};

type Group = { readonly here: readonly Piece[]; readonly there: readonly Piece[] };

/** Groups of pieces with one name each, of which both sides have equally many. From the top down. */
export const pairUp = (groups: readonly Group[]): Pair[] => {
  const unique = groups
    .filter(({ here }) => here.length === 1)
    .map(({ here, there }): Pair => ({ here: here[0]!, there: there[0]! }))
    .sort(byPlace);
  const others = groups
    .filter(({ here }) => here.length > 1)
    .flatMap(({ here, there }) => pairByPlace(here, there, unique));
  return [...unique, ...others].sort(byPlace);
};
