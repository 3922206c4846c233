export type CarouselMove = 'next' | 'previous';

/** A shorter swipe was taken back, or not meant. */
const SHORTEST_SWIPE = 30;

/** The next page lies where the text runs to. */
export const resolveTapNavigation = (isLeftHalf: boolean, isRTL: boolean): CarouselMove =>
  isLeftHalf === isRTL ? 'next' : 'previous';

/** A swipe pulls in the page from the side that it comes from. */
export const resolveSwipeNavigation = (translationX: number, isRTL: boolean): CarouselMove | undefined =>
  Math.abs(translationX) < SHORTEST_SWIPE ? undefined : resolveTapNavigation(translationX > 0, isRTL);
