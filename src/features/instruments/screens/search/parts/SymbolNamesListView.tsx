import { FlashList, type FlashListRef, type ListRenderItem } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { type DragListener, useDragReport } from './useDragReport';

type SymbolNamesListViewProps = {
  names: readonly string[];
  renderItem: ListRenderItem<string>;
  /** A change of either brings the list back to its top. */
  category: object | undefined;
  query?: string;
  dragListener: DragListener;
  testID: string;
};

/** Each row that is drawn is subscribed, so few are drawn beyond the edges. */
const DRAW_DISTANCE = 130;
const SPARE_ROWS = 4;

const keyExtractor = (name: string) => name;

/** Up to thousands of instruments, in rows that are recycled. */
export const SymbolNamesListView = ({
  names,
  renderItem,
  category,
  query,
  dragListener,
  testID,
}: SymbolNamesListViewProps) => {
  const list = useRef<FlashListRef<string>>(null);
  const offset = useRef(0);
  const dragHandlers = useDragReport(dragListener);

  // biome-ignore lint/correctness/useExhaustiveDependencies: these two say when
  useEffect(() => {
    offset.current = 0;
    const frame = requestAnimationFrame(() => list.current?.scrollToOffset({ offset: 0, animated: false }));
    return () => cancelAnimationFrame(frame);
  }, [category, query]);

  return (
    <WhileLaidOut>
      <FlashList
        {...dragHandlers}
        {...keyboardScrolling}
        {...recycledRows}
        ref={list}
        testID={testID}
        data={names}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        drawDistance={DRAW_DISTANCE}
        maxItemsInRecyclePool={SPARE_ROWS}
        maintainVisibleContentPosition={KEEP_OFFSET}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => {
          // In a browser the last report of a scroll may come when the list is covered, and has no size or place.
          if (nativeEvent.layoutMeasurement.height === 0) return;
          offset.current = nativeEvent.contentOffset.y;
          dragHandlers.onScroll();
        }}
        onLoad={() => list.current?.scrollToOffset({ offset: offset.current, animated: false })}
      />
    </WhileLaidOut>
  );
};
