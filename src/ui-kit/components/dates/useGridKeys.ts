/*
 * Remembers the focused cell and moves the real focus when an arrow key picks another. The caller
 * must attach focusedView to the cell that equals `focused`, and call handleFocus when a cell
 * gains focus.
 */
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance } from 'react-native';
import { type GridStep, getGridKeyProps } from '#/platform/accessibility/gridKeys';

/** Lets the arrow keys lead from cell to cell. `getTarget` says which cell they lead to, if any. */
export const useGridKeys = <Cell extends string | number>(
  getTarget: (from: Cell | undefined, step: GridStep) => Cell | undefined,
) => {
  const [focused, setFocused] = useState<Cell>();
  const focusedView = useRef<HostInstance>(null);
  const isLedByKeys = useRef(false);

  useLayoutEffect(() => {
    // Runs after the new cell has received the ref. A cell focused in another way is not focused
    // again.
    if (focused !== undefined && isLedByKeys.current) focusedView.current?.focus();
    isLedByKeys.current = false;
  }, [focused]);

  const followKey = (step: GridStep) => {
    const target = getTarget(focused, step);
    if (target === undefined) return;
    isLedByKeys.current = true;
    setFocused(target);
  };

  return {
    focused,
    focusedView,
    handleFocus: useCallback((cell: Cell) => setFocused(cell), []),
    keyProps: getGridKeyProps(followKey),
  };
};
