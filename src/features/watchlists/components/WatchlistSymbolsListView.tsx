import { FlashList } from '@shopify/flash-list';
import { useCallback } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { KEEP_OFFSET } from '#/platform/scrolling/keepOffset';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { useKeptPlace } from '#/platform/scrolling/useKeptPlace';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { WatchlistSymbolRow, type WatchlistSymbolRowProps } from './WatchlistSymbolRow';

type WatchlistSymbolsListViewProps = WatchlistSymbolRowProps & {
  /** Another one brings the list back to its top. */
  listKey: string | undefined;
  symbols: readonly string[];
  isRefreshing: boolean;
  onRefresh: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Each row that is drawn is subscribed, so few are drawn beyond the edges. */
const DRAW_DISTANCE = 130;
const SPARE_ROWS = 4;

const keyExtractor = (name: string) => name;

/** Any number of instruments, in rows that are recycled. */
export const WatchlistSymbolsListView = ({
  listKey,
  symbols,
  isRefreshing,
  onRefresh,
  containerStyle,
  location,
  isAiPowered,
  itemStyle,
  testID,
}: WatchlistSymbolsListViewProps) => {
  const place = useKeptPlace<string>(listKey);
  const renderItem = useCallback(
    ({ item }: { item: string }) => (
      <WatchlistSymbolRow {...{ location, isAiPowered, itemStyle, testID }} name={item} />
    ),
    [location, isAiPowered, itemStyle, testID],
  );

  return (
    <WhileLaidOut>
      <FlashList
        {...keyboardScrolling}
        {...recycledRows}
        {...place}
        testID={testID}
        data={symbols}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        drawDistance={DRAW_DISTANCE}
        maxItemsInRecyclePool={SPARE_ROWS}
        maintainVisibleContentPosition={KEEP_OFFSET}
        refreshControl={<RefreshControlView refreshing={isRefreshing} onRefresh={onRefresh} />}
        contentContainerStyle={StyleSheet.flatten(containerStyle)}
      />
    </WhileLaidOut>
  );
};
