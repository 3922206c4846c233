import { useRef } from 'react';
import { isTooSoonAfter } from '#/platform/gestures/doubleTap';

/**
 * Orders and money hang on the buttons of a sheet, so a double tap must not act twice. A tap counts only while the
 * sheet is open, not while it leaves, and not right after another one.
 */
export const useTapGuard = (isShowing: boolean) => {
  // A tap may reach a drawing from before the sheet was closed. That one looks here, too.
  const isOpen = useRef(isShowing);
  isOpen.current = isShowing;
  const lastTapAt = useRef(Number.NEGATIVE_INFINITY);

  return (act: () => void): void => {
    if (!isOpen.current || isTooSoonAfter(lastTapAt.current)) return;
    lastTapAt.current = performance.now();
    act();
  };
};
