/**
 * What to scroll a row to so that it shows what lies `offset` from its left. `furthest` is how far the row scrolls.
 * Phones count from the left in every layout.
 */
export const getScrollPosition = (offset: number, _furthest: number): number => offset;
