/*
 * Decides what stands below the search categories: the offline notice, the no-results notice, or a
 * column header with the list of symbols. Rows are drawn by name and look up their symbol in the
 * view model when asked. The view model also takes the presses, supplies the watchlist toggles and
 * is the list's drag listener.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { SearchNoInternetView } from './SearchNoInternetView';
import { SearchSymbolHeaderView } from './SearchSymbolHeaderView';
import { SymbolNamesListView } from './SymbolNamesListView';
import { SymbolRowActionView } from './SymbolRowActionView';

type RedesignSearchSymbolsListComponentProps = { viewModel: SearchViewModel; testID: string };

/**
 * Given to both the picture and its container, which keeps the two the same size.
 */
const PICTURE = { width: 80, height: 80 };

/** The results, or why there are none. */
export const RedesignSearchSymbolsListComponent = observer(
  ({ viewModel, testID }: RedesignSearchSymbolsListComponentProps) => {
    const { empty } = useStrings().searchScreenRedesign;
    // One value steers both the header and the rows, so the two cannot disagree about whether
    // there are toggles.
    const toggles = viewModel.hasWatchlistToggles ? viewModel : undefined;
    const renderRow = useCallback(
      ({ item: name }: { item: string }) => (
        <SymbolRowActionView
          store={() => viewModel.symbolProvider.get(name)}
          onPress={() => viewModel.onSymbolPress(name)}
          toggles={toggles}
          testID={`${testID}.symbolRow.${name}`}
        />
      ),
      [viewModel, toggles, testID],
    );

    // Checked before the symbols, so results already found are hidden too while offline. The hooks
    // stand above this return because React needs them to run in the same order on every draw.
    if (!viewModel.isConnected) return <SearchNoInternetView />;
    if (viewModel.symbols.length === 0) {
      return (
        <View role="status" style={styles.empty}>
          <BaseActionIconView
            Icon={<NoResultIllustration {...PICTURE} />}
            iconStyle={PICTURE}
            subtitle={empty.title}
            testID={`${testID}.emptyState`}
          />
        </View>
      );
    }
    return (
      <View style={styles.results}>
        <SearchSymbolHeaderView hasActions={!!toggles} />
        <SymbolNamesListView
          names={viewModel.symbols}
          renderItem={renderRow}
          category={viewModel.searchMarketDataViewModel.selectedCategory}
          query={viewModel.searchInputValueStore.value}
          dragListener={viewModel}
          testID={testID}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  results: { flex: 1 },
  empty: { paddingTop: spacing[64], paddingHorizontal: spacing[16] },
});
