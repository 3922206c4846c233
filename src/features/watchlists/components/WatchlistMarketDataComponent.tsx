import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import type { ScreenSymbolCategory } from '../view-models/ViewWatchlistViewModel';
import { WatchlistSymbolRow } from './WatchlistSymbolRow';
import { WatchlistSymbolsListView } from './WatchlistSymbolsListView';

type WatchlistMarketDataComponentProps = {
  selectedCategory: () => ScreenSymbolCategory | undefined;
  testID: string;
  /** For a pull. A compact list takes none. */
  onRefresh?: () => void;
  isRefreshing?: () => boolean;
  /** A column of all rows, for a place among others that scrolls as a whole. */
  isCompact?: boolean;
  location?: string;
  isAiPowered?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

const doNothing = () => {};

/** The instruments of one watchlist with their live prices, or placeholders while they load. */
export const WatchlistMarketDataComponent = observer(
  ({
    selectedCategory,
    testID,
    onRefresh = doNothing,
    isRefreshing = () => false,
    isCompact = false,
    location = 'Watchlist',
    isAiPowered = false,
    itemStyle,
    containerStyle,
    style,
  }: WatchlistMarketDataComponentProps) => {
    const { key, skeletonCount, symbols = [] } = selectedCategory() ?? {};
    const row = { location, isAiPowered, isCompact, itemStyle, testID };
    if (skeletonCount !== undefined) {
      return (
        <View style={[style, containerStyle]}>
          {Array.from({ length: skeletonCount }, (_, index) => (
            <SymbolRowSkeletonView
              // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
              key={index}
              isCompact={isCompact}
              testID={`${testID}.skeleton.${index}`}
            />
          ))}
        </View>
      );
    }
    if (isCompact) {
      return (
        <View style={[style, containerStyle]}>
          {symbols.map((name) => (
            <WatchlistSymbolRow key={name} {...row} name={name} />
          ))}
        </View>
      );
    }
    return (
      <View style={[styles.fill, style]}>
        <WatchlistSymbolsListView
          {...row}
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

const styles = StyleSheet.create({ fill: { flex: 1 } });
