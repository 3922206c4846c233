/*
 * Shows the symbols the view model has found, or a no-results notice when there are none. The list
 * deals in names only; a row looks up its symbol through the view model by that name. The row
 * context from the props is passed on to each row unchanged.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { SymbolRowComponent } from '#/features/instruments/components/SymbolRowComponent';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import type { InstrumentRowContext } from '#/features/instruments/view-models/InstrumentRowViewModel';
import type { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { EmptyViewSmall } from '#/legacy-ui/components/screens/EmptyViewSmall';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { SymbolNamesListView } from '../parts/SymbolNamesListView';

type SearchSymbolsListComponentProps = InstrumentRowContext & { viewModel: SearchViewModel; testID: string };

export const SearchSymbolsListComponent = observer(
  ({ viewModel, location, screenId, entryType, testID }: SearchSymbolsListComponentProps) => {
    // Kept the same between draws until one of its dependencies changes, so the list is not given
    // a new renderItem for nothing. The store and the loading state are passed as functions: they
    // are read when the row calls them, and scrolling does not make this component draw again on
    // their account.
    const renderRow = useCallback(
      ({ item: name }: { item: string }) => {
        // For a testID of list and the name EURUSD this is list.symbolRow.EURUSD, and its
        // placeholder adds .loadingView.
        const rowTestID = `${testID}.symbolRow.${name}`;
        return (
          <SymbolRowComponent
            store={() => viewModel.symbolProvider.get(name)}
            location={location}
            screenId={screenId}
            entryType={entryType}
            isLoading={() => viewModel.isListScrolling}
            PricesPlaceholderComponent={<SymbolRowSkeletonView testID={`${rowTestID}.loadingView`} />}
            testID={rowTestID}
          />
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

const styles = StyleSheet.create({ empty: { gap: 16, paddingTop: 64, paddingHorizontal: 16 } });
