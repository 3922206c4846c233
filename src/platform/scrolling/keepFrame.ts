import type { LayoutChangeEvent } from 'react-native';

/** Where a view lies in its row, counted from the left whatever the direction. */
export type Frame = { offset: number; width: number };

/** Gives the frame of the view that was laid out. */
export const keepFrame = ({ nativeEvent: { layout } }: LayoutChangeEvent): (() => Frame) => {
  const frame = { offset: layout.x, width: layout.width };
  return () => frame;
};
