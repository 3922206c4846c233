import { useEffect, useRef } from 'react';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { isTooSoonAfter } from '#/platform/gestures/doubleTap';

/**
 * For the buttons of a sheet on which another one opens. They lie where the upper one has its own, and must not take
 * the second half of a double tap on those.
 */
export const useTapGuardUnderSheet = (isShowing: boolean, isCovered: boolean) => {
  const guardTap = useTapGuard(isShowing);
  const uncoveredAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    if (!isCovered) return undefined;
    return () => {
      uncoveredAt.current = performance.now();
    };
  }, [isCovered]);

  return (act: () => void): void => {
    if (!isTooSoonAfter(uncoveredAt.current)) guardTap(act);
  };
};
