import type { ViewProps } from 'react-native';

/** A move by columns, in reading direction, and by rows. */
export type GridStep = { columns: number; rows: number };

/** What a grid of buttons needs so that the arrow keys lead through it. Phones move the focus by themselves. */
export const getGridKeyProps = (_onStep: (step: GridStep) => void): ViewProps => ({});

/** What each of its buttons needs. The grid is one stop of the Tab key, at the button that is the stop. */
export const getGridCellProps = (_isStop: boolean, _isSelected?: boolean): ViewProps => ({});
