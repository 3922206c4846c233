import type { FlashListProps } from '@shopify/flash-list';
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

type CellProps = Omit<ViewProps, 'ref'> & { index: number; ref?: Ref<unknown> };

/**
 * In a browser a size is reported a moment late, to the handler of the time before. The row may have another index
 * by then, and the list throws at one beyond its end.
 * Needed until react-native-web tells a size to the latest `onLayout`.
 */
const Cell = ({ onLayout, index, ref, ...props }: CellProps) => {
  const latest = useRef(onLayout);
  useLayoutEffect(() => {
    latest.current = onLayout;
  });
  const cell = useRef<HTMLElement>(null);
  useImperativeHandle(ref, () => cell.current);
  // Reused rows stand in the page in the order in which they were made. The Tab key and screen readers are to go
  // by what is seen.
  useLayoutEffect(() => {
    cell.current!.style.setProperty('reading-order', String(index));
    cell.current!.parentElement!.style.setProperty('reading-flow', 'source-order');
  }, [index]);
  return <View {...props} ref={cell as never} onLayout={(event) => latest.current?.(event)} />;
};

export const recycledRows: Pick<FlashListProps<unknown>, 'CellRendererComponent'> = {
  CellRendererComponent: Cell,
};
