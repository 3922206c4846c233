import { FlashList, type FlashListProps } from '@shopify/flash-list';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { useKeptPlace } from '#/platform/scrolling/useKeptPlace';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';

type SymbolsListViewProps = Omit<FlashListProps<string>, 'data' | 'keyExtractor'> & {
  names: readonly string[];
  /** Another one of either brings the list back to its top. */
  content: unknown;
  query?: string;
};

/** Each row that is drawn is subscribed, so few are drawn beyond the edges. */
const DRAW_DISTANCE = 130;
const SPARE_ROWS = 4;
/** As many as fill any screen. By itself the list begins with two at a time, and has the page laid out for each pair. */
const FIRST_ROWS = { initialDrawBatchSize: 50 };

const keyExtractor = (name: string) => name;

/** Up to thousands of instruments, in rows that are recycled. */
export const SymbolsListView = ({ names, content, query, onScroll, ...list }: SymbolsListViewProps) => {
  const place = useKeptPlace<string>(content, query);
  return (
    <WhileLaidOut>
      <FlashList
        {...keyboardScrolling}
        {...recycledRows}
        {...place}
        {...list}
        data={names}
        keyExtractor={keyExtractor}
        drawDistance={DRAW_DISTANCE}
        maxItemsInRecyclePool={SPARE_ROWS}
        overrideProps={FIRST_ROWS}
        maintainVisibleContentPosition={KEEP_OFFSET}
        onScroll={(event) => {
          place.onScroll(event);
          onScroll?.(event);
        }}
      />
    </WhileLaidOut>
  );
};
