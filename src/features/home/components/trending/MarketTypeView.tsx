/*
 * Lets the user tick markets and confirm them. Ticks go to the view model through `onPressFilter`
 * and come back through `isSelected`. The confirm button, enabled by `isSaveEnabled`, then closes
 * the sheet and saves.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { MarketTypeViewModel } from '#/features/discovery/view-models/MarketTypeViewModel';
import { getLocaleSymbolMarketFilter } from '#/features/watchlists/logic/trendingFilters';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { FilterChoicesView } from './FilterChoicesView';
import { homeTrendingTestIds as testIds } from './homeTrendingTestIds';

type MarketTypeViewProps = { viewModel: MarketTypeViewModel; onFinishSaving: () => void };

/** Several markets can be chosen, so the choice holds only once it is confirmed. */
export const MarketTypeView = observer(({ viewModel, onFinishSaving }: MarketTypeViewProps) => {
  const { buttons } = useStrings().discoverScreen.trending.trendingFilters.marketTypeModal;
  // These functions are taken off the view model and called on their own, so they must not depend
  // on being called as its methods.
  const { filters, isSaveEnabled, isSelected, onPressFilter, onPressSave } = viewModel;
  // The first filter gets a row to itself, so its place in `filters` matters. The `!` relies on
  // that list not being empty.
  const [all, ...single] = filters;
  // Each even index starts a pair and each odd one adds nothing. Five markets give the slices 0–1,
  // 2–3 and 4, and the last stands alone across the full width.
  const pairs = single.flatMap((_, index) => (index % 2 ? [] : [single.slice(index, index + 2)]));
  return (
    <View style={styles.column}>
      <FilterChoicesView
        size="Medium"
        rows={[[all!], ...pairs]}
        getLabel={(market) => getLocaleSymbolMarketFilter(market, buttons)}
        selected={filters.filter(isSelected)}
        onPress={onPressFilter}
      />
      <BaseButton
        testID={testIds.confirm}
        buttonSize="Large"
        text={buttons.confirm}
        disabled={!isSaveEnabled}
        onPress={() => {
          // Closing comes before saving, the same order that `closeAnd` keeps in
          // TrendingFiltersModal.
          onFinishSaving();
          onPressSave();
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({ column: { gap: spacing[24] } });
