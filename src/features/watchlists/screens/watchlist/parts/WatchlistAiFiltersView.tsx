/*
 * Shows the filters for trending instruments as a strip of buttons, and the options of one filter
 * in a bottom sheet. A press on a button tells the view model which filter is meant, and the view
 * model then holds both that type and whether the sheet is visible. An option chosen in the sheet
 * goes back to it in the same way, so the components here keep no state.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { watchlistScreenTestIds } from '../../../components/watchlistScreenTestIds';
import { formatTrendingFilterValue, getTrendingFiltersTitle } from '../../../logic/trendingFilters';
import type { TrendingFiltersViewModel } from '../../../view-models/TrendingFiltersViewModel';
import { WatchlistFilterButtonView } from './WatchlistFilterButtonView';
import { WatchlistSubfilterView } from './WatchlistSubfilterView';

type WatchlistAiFiltersViewProps = { viewModel: TrendingFiltersViewModel };

/**
 * Observes on its own, so that a new selection redraws the options inside the sheet.
 */
const FilterOptions = observer(({ viewModel }: WatchlistAiFiltersViewProps) => {
  const { trendingFilters: texts } = useStrings().discoverScreen.trending;
  // The view model keeps the type of the open filter, not the filter, so its options and its
  // present value are looked up afresh at each drawing.
  const filter = viewModel.aiFilters.find(({ filterType }) => filterType === viewModel.currentFilterType);
  // Before a button has been pressed there may be no current type, and then the sheet has no
  // content.
  if (!filter) return null;
  const { filterType: type, subFilters, selectedSubFilter } = filter;
  // An option is marked when it equals the selected value, and the value is also its key. The
  // values of one filter must therefore differ from each other.
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={getTrendingFiltersTitle(type, texts)}>
      {subFilters.map((value) => (
        <WatchlistSubfilterView
          key={value}
          subfilter={value}
          subfilterLabel={formatTrendingFilterValue({ type, value }, texts)}
          isSelected={value === selectedSubFilter}
          onPress={() => viewModel.onSelectTrendingFilter(type, value)}
        />
      ))}
    </View>
  );
});

/** By what the trending instruments are chosen. Each button opens its options in a sheet. */
export const WatchlistAiFiltersView = observer(({ viewModel }: WatchlistAiFiltersViewProps) => {
  const { trendingFilters: texts } = useStrings().discoverScreen.trending;
  const { currentFilterType } = viewModel;
  // The sheet is part of the tree also while it is closed, and visibility is just a property. The
  // title is left out as long as no filter type is set.
  return (
    <>
      <WatchlistFilterButtonView filters={viewModel.aiFilters} onPress={viewModel.onFilterPress} />
      <BottomSheetView
        testID={watchlistScreenTestIds.filters.subFilterModal}
        visible={viewModel.isFilterModalVisible}
        onClose={viewModel.onFilterDismiss}
        headerTitle={currentFilterType && getTrendingFiltersTitle(currentFilterType, texts)}
      >
        <FilterOptions viewModel={viewModel} />
      </BottomSheetView>
    </>
  );
});
