import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';

/** Browsers report no size for a covered screen. It keeps the one of before, and is whole as soon as it is back. */
export const whenLaidOut =
  (take: (layout: LayoutRectangle) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    if (layout.width > 0) take(layout);
  };
