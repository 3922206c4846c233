import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { useKeptPlace } from '#/platform/scrolling/useKeptPlace';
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
  const place = useKeptPlace<string>(category, query);
  const dragHandlers = useDragReport(dragListener);

  return (
    <WhileLaidOut>
      <FlashList
        {...dragHandlers}
        {...keyboardScrolling}
        {...recycledRows}
        {...place}
        testID={testID}
        data={names}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        drawDistance={DRAW_DISTANCE}
        maxItemsInRecyclePool={SPARE_ROWS}
        maintainVisibleContentPosition={KEEP_OFFSET}
        keyboardShouldPersistTaps="handled"
        onScroll={(event) => {
          place.onScroll(event);
          dragHandlers.onScroll();
        }}
      />
    </WhileLaidOut>
  );
};
