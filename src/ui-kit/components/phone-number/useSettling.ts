import { useCallback, useEffect, useRef, useState } from 'react';

const SETTLING_MS = 800;
const REVEAL_MS = 500;

/**
 * Holds a heavy content back until its sheet rests, so that the sheet slides in smoothly, and covers it until it has
 * been drawn.
 */
export const useSettling = () => {
  const [isSettled, setIsSettled] = useState(false);
  const [isDrawn, setIsDrawn] = useState(false);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Takes the snap point at which the sheet rests, which is below 0 once it is closed. */
  const onSheetChange = useCallback((index: number) => {
    clearTimeout(settling.current);
    if (index < 0) setIsSettled(false);
    else settling.current = setTimeout(() => setIsSettled(true), SETTLING_MS);
  }, []);
  useEffect(() => () => clearTimeout(settling.current), []);

  useEffect(() => {
    if (!isSettled) return undefined;
    const reveal = setTimeout(() => setIsDrawn(true), REVEAL_MS);
    return () => {
      clearTimeout(reveal);
      setIsDrawn(false);
    };
  }, [isSettled]);

  return { isSettled, isCovered: !(isSettled && isDrawn), onSheetChange };
};
