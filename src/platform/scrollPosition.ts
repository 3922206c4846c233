import { isIOS } from './isIOS';
import { isRTL } from './layoutDirection';

/**
 * What to scroll a row to so that it shows what lies `offset` from its left. `furthest` is how far the row scrolls.
 * In right-to-left layouts iOS counts from the right.
 */
export const getScrollPosition = (offset: number, furthest: number): number =>
  isRTL && isIOS() ? furthest - offset : offset;
