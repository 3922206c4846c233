import { useRef } from 'react';
import { DOUBLE_TAP_MS } from '#/ui-kit/components/sheets/TouchShieldView';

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
    const now = performance.now();
    if (!isOpen.current || now - lastTapAt.current < DOUBLE_TAP_MS) return;
    lastTapAt.current = now;
    act();
  };
};
