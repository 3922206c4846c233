import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ReactElement, useCallback, useEffect, useMemo } from 'react';
import { Keyboard, View } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { useKeptPlace } from '#/platform/scrolling/useKeptPlace';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistorySection } from '../../logic/groupByDay';
import { getRecordKey, type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';
import type { HistoryFeed } from '../../view-models/HistoryFeed';
import { HistoryNextPageView } from './HistoryNextPageView';

/** The heading of a day, or a record. */
type Row<Entry> = { isFirst: boolean } & (
  | { title: string; record?: undefined }
  | { title?: undefined; record: Entry }
);

type HistorySectionsViewProps<Entry extends HistoryRecord> = {
  testID: string;
  sections: readonly HistorySection<Entry>[];
  feed: HistoryFeed;
  /** The heading of a day. The first one stands at the top of the list. */
  renderTitle: (title: string, isFirst: boolean) => ReactElement;
  renderRecord: (record: Entry) => ReactElement;
  /** Stands in for the records while there are none. */
  empty: ReactElement;
  /** Another one brings the list back to its top. */
  query?: string;
  refreshControl?: ComponentProps<typeof FlashList>['refreshControl'];
};

/** A keystroke of a search may change every card that is drawn, so few are drawn beyond the edges. */
const DRAW_DISTANCE = 130;

const toRows = <Entry extends HistoryRecord>(sections: readonly HistorySection<Entry>[]): Row<Entry>[] =>
  sections.flatMap(({ title, data }, index) => [
    { title, isFirst: index === 0 },
    ...data.map((record, place) => ({ record, isFirst: place === 0 })),
  ]);

const hideKeyboard = () => Keyboard.dismiss();

const getKey = (row: Row<HistoryRecord>): string => (row.record ? getRecordKey(row.record) : row.title);

const getItemType = ({ record }: Row<HistoryRecord>): string => {
  if (!record) return 'title';
  return isHistoryPosition(record) ? 'position' : 'order';
};

/** Records under the days of their last change, with further pages as the user scrolls. */
export const HistorySectionsView = observer(
  <Entry extends HistoryRecord>({
    testID,
    sections,
    feed,
    renderTitle,
    renderRecord,
    empty,
    query,
    refreshControl,
  }: HistorySectionsViewProps<Entry>) => {
    const styles = useStyles();
    useEffect(() => feed.start(), [feed]);
    const rows = useMemo(() => toRows(sections), [sections]);
    const place = useKeptPlace<Row<Entry>>(query);

    const renderItem = useCallback<ListRenderItem<Row<Entry>>>(
      ({ item }) =>
        item.title === undefined ? (
          <View style={!item.isFirst && styles.next}>{renderRecord(item.record)}</View>
        ) : (
          renderTitle(item.title, item.isFirst)
        ),
      [renderRecord, renderTitle, styles],
    );

    return (
      <WhileLaidOut>
        <FlashList
          {...keyboardScrolling}
          {...recycledRows}
          {...place}
          testID={testID}
          data={rows}
          renderItem={renderItem}
          keyExtractor={getKey}
          getItemType={getItemType}
          drawDistance={DRAW_DISTANCE}
          maintainVisibleContentPosition={KEEP_OFFSET}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
          refreshControl={refreshControl}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={hideKeyboard}
          // All that browsers tell of a drag.
          onTouchMove={hideKeyboard}
          onEndReached={feed.onEndReached}
          ListEmptyComponent={empty}
          ListFooterComponent={rows.length ? <HistoryNextPageView feed={feed} /> : null}
        />
      </WhileLaidOut>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  content: { paddingBottom: safePaddings.paddingBottom + spacing[16] + spacing[12] },
  next: { paddingTop: spacing[12] },
}));
