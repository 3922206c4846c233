/*
 * Hands the symbol names to the shared list, along with a row renderer, a pull-to-refresh control
 * and a key for the content. The props meant for rows are taken apart from those of the list and
 * reach each row through the renderer.
 */
import { useCallback } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SymbolsListView } from '#/features/instruments/components/SymbolsListView';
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
  // The renderer keeps its identity until a row prop changes. An itemStyle written inline by the
  // caller would be new on each render and undo this.
  const renderItem = useCallback(
    ({ item }: { item: string }) => (
      <WatchlistSymbolRow {...{ location, isAiPowered, itemStyle, testID }} name={item} />
    ),
    [location, isAiPowered, itemStyle, testID],
  );

  // The container style may be a nested array, so it is flattened into one object first.
  return (
    <SymbolsListView
      testID={testID}
      names={symbols}
      content={listKey}
      renderItem={renderItem}
      refreshControl={<RefreshControlView refreshing={isRefreshing} onRefresh={onRefresh} />}
      contentContainerStyle={StyleSheet.flatten(containerStyle)}
    />
  );
};
