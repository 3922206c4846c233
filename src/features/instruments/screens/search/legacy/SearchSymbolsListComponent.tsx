import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { SymbolRowComponent } from '#/features/instruments/components/SymbolRowComponent';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import type { InstrumentRowContext } from '#/features/instruments/view-models/InstrumentRowViewModel';
import type { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { EmptyViewSmall } from '#/legacy-ui/components/screens/EmptyViewSmall';
import {
  SYMBOL_ROW_DEFAULT_GAP,
  SYMBOL_ROW_HORIZONTAL_PADDING,
} from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { NoResultIllustration } from '../parts/NoResultIllustration';
import { SymbolNamesListView } from '../parts/SymbolNamesListView';
import { WatchlistToggleView } from '../parts/WatchlistToggleView';

type SearchSymbolsListComponentProps = InstrumentRowContext & { viewModel: SearchViewModel; testID: string };

export const SearchSymbolsListComponent = observer(
  ({ viewModel, location, screenId, entryType, testID }: SearchSymbolsListComponentProps) => {
    const renderRow = useCallback(
      ({ item: name }: { item: string }) => {
        const rowTestID = `${testID}.symbolRow.${name}`;
        return (
          <View style={styles.row}>
            <View style={styles.symbol}>
              <SymbolRowComponent
                store={() => viewModel.symbolProvider.get(name)}
                location={location}
                screenId={screenId}
                entryType={entryType}
                isLoading={() => viewModel.isListScrolling}
                PricesPlaceholderComponent={<SymbolRowSkeletonView testID={`${rowTestID}.loadingView`} />}
                testID={rowTestID}
              />
            </View>
            <WatchlistToggleView
              symbolName={name}
              toggles={viewModel}
              rowTestID={rowTestID}
              style={styles.toggle}
            />
          </View>
        );
      },
      [viewModel, location, screenId, entryType, testID],
    );

    return viewModel.symbols.length === 0 ? (
      <EmptyViewSmall
        Image={NoResultIllustration}
        title={viewModel.localeStrings.noResults}
        containerStyle={styles.empty}
        testID={`${testID}.emptyState`}
      />
    ) : (
      <SymbolNamesListView
        names={viewModel.symbols}
        renderItem={renderRow}
        category={viewModel.searchMarketDataViewModel.selectedCategory}
        dragListener={viewModel}
        testID={testID}
      />
    );
  },
);

const TOGGLE_SIZE = 24;

const styles = StyleSheet.create({
  empty: { gap: 16, paddingTop: 64, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: SYMBOL_ROW_HORIZONTAL_PADDING },
  symbol: { flex: 1 },
  // Beside the row without the gap below it.
  toggle: { marginBottom: SYMBOL_ROW_DEFAULT_GAP },
});

/** Keeps the titles of the columns above them. */
export const besideToggles = { marginEnd: TOGGLE_SIZE + SYMBOL_ROW_HORIZONTAL_PADDING };
