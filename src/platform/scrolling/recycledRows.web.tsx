import type { FlashListProps } from '@shopify/flash-list';
import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

/**
 * In a browser a size is reported a moment late, to the handler of the time before. The row may have another index
 * by then, and the list throws at one beyond its end.
 */
const Cell = ({ onLayout, index: _, ...props }: ViewProps & { index: number }) => {
  const latest = useRef(onLayout);
  useLayoutEffect(() => {
    latest.current = onLayout;
  });
  return <View {...props} onLayout={(event) => latest.current?.(event)} />;
};

export const recycledRows: Pick<FlashListProps<unknown>, 'CellRendererComponent'> = {
  CellRendererComponent: Cell,
};
