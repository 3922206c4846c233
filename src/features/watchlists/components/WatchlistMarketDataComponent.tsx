/*
 * Switches between skeleton rows and a refreshable list of instruments, depending on whether the
 * category has a skeleton count. The category and the refreshing state come as functions called
 * during render, so this observer follows what they read and the parent need not redraw.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SymbolRowSkeletonsView } from '#/features/instruments/components/SymbolRowSkeletonsView';
import type { ScreenSymbolCategory } from '../view-models/ViewWatchlistViewModel';
import { WatchlistSymbolsListView } from './WatchlistSymbolsListView';

type WatchlistMarketDataComponentProps = {
  selectedCategory: () => ScreenSymbolCategory | undefined;
  testID: string;
  /**
   * Reaches the list alone: there is nothing to pull while the skeletons show.
   */
  onRefresh: () => void;
  isRefreshing: () => boolean;
  location?: string;
  isAiPowered?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** The instruments of one watchlist with their live prices, or placeholders while they load. */
export const WatchlistMarketDataComponent = observer(
  ({
    selectedCategory,
    testID,
    onRefresh,
    isRefreshing,
    location = 'Watchlist',
    isAiPowered = false,
    itemStyle,
    containerStyle,
    style,
  }: WatchlistMarketDataComponentProps) => {
    // Without a category the list is still drawn, with no symbols and no key, so it can be
    // refreshed.
    const { key, skeletonCount, symbols = [] } = selectedCategory() ?? {};
    // Compared with undefined because a count of 0 also means loading, and a truth test would show
    // the list instead.
    if (skeletonCount !== undefined) {
      return (
        <View style={[style, containerStyle]}>
          <SymbolRowSkeletonsView count={skeletonCount} testID={`${testID}.skeleton`} />
        </View>
      );
    }
    return (
      <View style={[styles.fill, style]}>
        <WatchlistSymbolsListView
          location={location}
          isAiPowered={isAiPowered}
          itemStyle={itemStyle}
          testID={testID}
          listKey={key}
          symbols={symbols}
          isRefreshing={isRefreshing()}
          onRefresh={onRefresh}
          containerStyle={containerStyle}
        />
      </View>
    );
  },
);

/**
 * Gives the list the remaining height to scroll in.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
