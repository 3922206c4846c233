import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useRowPrices } from '#/features/instruments/components/useRowPrices';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { type Derived, resolveDerived } from '#/state/Derived';
import { SymbolRowView } from '#/ui-kit/components/symbol-rows/SymbolRowView';
import {
  NO_FIGURE,
  SYMBOL_ROW_DEFAULT_GAP,
  SYMBOL_ROW_HEIGHT,
} from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { PriceColumnSkeletonView } from './PriceColumnSkeletonView';
import { type WatchlistToggles, WatchlistToggleView } from './WatchlistToggleView';

type SymbolRowActionViewProps = {
  store: Derived<SymbolStore>;
  onPress: () => void;
  /**
   * Without it the row gets no checkbox at all.
   */
  toggles: WatchlistToggles | undefined;
  style?: StyleProp<ViewStyle>;
  /**
   * Also the stem of the checkbox's test ID: `row` gives `row.addWatchlistButton`.
   */
  testID: string;
};

/**
 * One element serves all rows, so this prop keeps its identity from render to render.
 */
const PRICE_PLACEHOLDER = <PriceColumnSkeletonView />;

/** A result of the search with its ask price and daily change, and whether it is in a watchlist where there are some. */
export const SymbolRowActionView = observer(
  ({ store, onPress, toggles, style, testID }: SymbolRowActionViewProps) => {
    const symbol = resolveDerived(store);
    const { ask = NO_FIGURE, change, isLoading } = useRowPrices(symbol);
    return (
      <SymbolRowView
        variant="two-data-action"
        name={symbol.name}
        description={symbol.description}
        price={ask}
        changePercent={change?.percent}
        changeStatus={change?.status ?? 'neutral'}
        isLoading={isLoading}
        PriceLoadingPlaceholder={PRICE_PLACEHOLDER}
        actionElement={
          toggles && <WatchlistToggleView symbolName={symbol.name} toggles={toggles} rowTestID={testID} />
        }
        onPress={onPress}
        style={[styles.row, style]}
        testID={testID}
      />
    );
  },
);

/**
 * The gap lies inside the row as half above and half below, in place of a margin. A height of 60
 * and a gap of 8 would give a row of 68 with 4 at either end.
 */
const styles = StyleSheet.create({
  // The gap between two rows takes taps too.
  row: {
    minHeight: SYMBOL_ROW_HEIGHT + SYMBOL_ROW_DEFAULT_GAP,
    marginBottom: 0,
    paddingVertical: SYMBOL_ROW_DEFAULT_GAP / 2,
  },
});
