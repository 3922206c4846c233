import { isRTL } from '#/platform/language/layoutDirection';

/**
 * What to scroll a row to so that it shows what lies `offset` from its left. `furthest` is how far the row scrolls.
 * In right-to-left layouts browsers start with 0 at the right and go down from there.
 */
export const getScrollPosition = (offset: number, furthest: number): number =>
  isRTL ? offset - furthest : offset;
