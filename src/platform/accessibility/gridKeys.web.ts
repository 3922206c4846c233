/*
 * Turns arrow keys into steps for the grid's owner, who decides in `onStep` where they lead and
 * which button is the stop.
 */
import type { ViewProps } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import type { GridStep } from './gridKeys';

/**
 * Right to left, ArrowLeft gives -(-1) = 1, one column ahead in reading direction.
 */
const FORWARD = isRTL ? -1 : 1;

const STEPS: Record<string, GridStep> = {
  ArrowLeft: { columns: -FORWARD, rows: 0 },
  ArrowRight: { columns: FORWARD, rows: 0 },
  ArrowUp: { columns: 0, rows: -1 },
  ArrowDown: { columns: 0, rows: 1 },
};

export const getGridKeyProps = (onStep: (step: GridStep) => void): ViewProps => {
  const onKeyDown = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    // Other keys, such as Tab, keep their usual effect.
    if (!step) return;
    // Otherwise the arrow keys would scroll the page, too.
    event.preventDefault();
    onStep(step);
  };
  return { onKeyDown } as unknown as ViewProps;
};

/** The chosen button is pressed. In a calendar the current one would be taken for today. */
export const getGridCellProps = (isStop: boolean, isSelected?: boolean): ViewProps =>
  ({ tabIndex: isStop ? 0 : -1, 'aria-pressed': isSelected, 'aria-current': false }) as ViewProps;
