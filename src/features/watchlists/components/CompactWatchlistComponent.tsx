/*
 * Shows a watchlist as plain rows, or skeleton rows while a skeleton count is set. The rows are
 * all mounted at once with no list of their own to scroll, so this suits short watchlists.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SymbolRowSkeletonsView } from '#/features/instruments/components/SymbolRowSkeletonsView';
import type { ScreenSymbolCategory } from '../view-models/ViewWatchlistViewModel';
import { WatchlistSymbolRow } from './WatchlistSymbolRow';

type CompactWatchlistComponentProps = {
  /**
   * A function, so that the category is read during this component's render and a change in
   * observable state redraws it here.
   */
  selectedCategory: () => ScreenSymbolCategory | undefined;
  testID: string;
  style?: StyleProp<ViewStyle>;
};

/** The instruments of one watchlist in a column, for a place among others that scrolls as a whole. */
export const CompactWatchlistComponent = observer(
  ({ selectedCategory, testID, style }: CompactWatchlistComponentProps) => {
    // With no category there is neither a count nor a symbol, and the view stays empty.
    const { skeletonCount, symbols = [] } = selectedCategory() ?? {};
    return (
      <View style={style}>
        {skeletonCount === undefined ? (
          symbols.map((name) => (
            <WatchlistSymbolRow
              key={name}
              name={name}
              isCompact
              isAiPowered={false}
              location="Watchlist"
              testID={testID}
            />
          ))
        ) : (
          <SymbolRowSkeletonsView count={skeletonCount} isCompact testID={`${testID}.skeleton`} />
        )}
      </View>
    );
  },
);
