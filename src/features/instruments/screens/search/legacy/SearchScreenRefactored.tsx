/*
 * Lays out the older search: header, input, categories, column headings and results, from top to
 * bottom. The view model made from the route's parameters is shared: the input writes to its value
 * store, the category strip works on its market data, and the list reads its symbols. The
 * location, screen id and entry type are handed down for the rows.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarketCategoriesListView } from '#/features/instruments/components/MarketCategoriesListView';
import { MarketCategoriesSkeletonView } from '#/features/instruments/components/MarketCategoriesSkeletonView';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import type { RouteParams } from '#/navigation/routeParams';
import { searchScreenTestIds } from '../searchScreenTestIds';
import { useSearchViewModel } from '../useSearchViewModel';
import { SearchScreenHeaderView } from './SearchScreenHeaderView';
import { SearchScreenInputView } from './SearchScreenInputView';
import { SearchSymbolsListComponent } from './SearchSymbolsListComponent';

/** The older search: no history, and rows with bid and ask. */
export const SearchScreenRefactored = observer(({ route }: { route: { params: RouteParams['Search'] } }) => {
  const viewModel = useSearchViewModel(route.params);
  const styles = useStyles();
  // Despite its name this is a view model, not an array: it tells whether categories are loading
  // and is passed whole to the list.
  const categories = viewModel.searchMarketDataViewModel;
  // Only the strip waits for the categories; the input and the results are drawn meanwhile. The
  // skeleton takes the same gap and padding as the strip, so both start at the same inset.
  return (
    <View style={styles.screen}>
      <SearchScreenHeaderView />
      <SearchScreenInputView
        valueStore={viewModel.searchInputValueStore}
        placeholder={viewModel.localeStrings.title}
        style={styles.field}
        testID={searchScreenTestIds.input}
      />
      {categories.isLoadingCategories ? (
        <MarketCategoriesSkeletonView style={styles.categories} />
      ) : (
        <MarketCategoriesListView vm={categories} contentContainerStyle={styles.categories} />
      )}
      <MarketSymbolsHeaderView style={styles.columns} />
      <SearchSymbolsListComponent
        viewModel={viewModel}
        location={viewModel.getSegmentLocation()}
        screenId={viewModel.screenId}
        entryType={viewModel.getSegmentEntryType()}
        testID={searchScreenTestIds.symbolList}
      />
    </View>
  );
});

const useStyles = makeLegacyStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.product.background.base },
  field: { marginBottom: 16 },
  categories: { gap: 8, paddingHorizontal: 16 },
  columns: { marginVertical: 12 },
}));
