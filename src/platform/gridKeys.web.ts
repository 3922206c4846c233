/*
 * Turns arrow keys into steps by column and row, mirrored where the layout runs from right to
 * left.
 */
import type { ViewProps } from 'react-native';
import type { GridStep } from './gridKeys';
import { isRTL } from './layoutDirection';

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
    if (!step) return;
    // Otherwise the arrows could scroll the page as well.
    event.preventDefault();
    onStep(step);
  };
  return { onKeyDown } as unknown as ViewProps;
};

/**
 * With -1 a view can still be focused by code, but Tab passes it by.
 */
export const getTabIndex = (isStop: boolean): 0 | -1 | undefined => (isStop ? 0 : -1);
