/*
 * Shows a button for each trending filter, with its current value, and holds the one sheet they
 * share. Pressing a button tells the view model which filter is meant and then opens the sheet,
 * where TrendingFiltersModal takes over. The values are read from `trendingFiltersStore` during
 * render, so the observer redraws the buttons when a choice changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { TrendingViewModel } from '#/features/discovery/view-models/TrendingViewModel';
import {
  type AiFilterType,
  formatTrendingFilterValue,
  getTrendingFiltersTitle,
} from '#/features/watchlists/logic/trendingFilters';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeTrendingTestIds as testIds } from './homeTrendingTestIds';
import { TrendingFiltersModal } from './TrendingFiltersModal';

/**
 * Made once for the module. Made during render, each would be a new component type and React would
 * mount it afresh.
 */
const ICONS = {
  markets: createLegacyIcon('LineChartUp'),
  trending: createLegacyIcon('Filter'),
  time: createLegacyIcon('Clock'),
};

/** By what the trending instruments are chosen. Each button opens the sheet of its filter. */
export const TrendingFiltersView = observer(({ viewModel }: { viewModel: TrendingViewModel }) => {
  const { trendingFilters: texts } = useStrings().discoverScreen.trending;
  const { isShowing, openModal, closeModal } = useModal();
  const { markets, trending, time } = viewModel.trendingFiltersStore;

  // A single value shows its own label and no badge. Two markets show the general markets text
  // with a badge of 2, and an empty list would show that text with 0. Ranking and period are
  // wrapped in an array of one, so they take the first way.
  const renderButton = (type: AiFilterType, values: readonly string[]) => {
    // The accessibility label joins all of these, so a screen reader names the markets that the
    // button itself only counts.
    const labels = values.map((value) => formatTrendingFilterValue({ type, value }, texts));
    const isOne = labels.length === 1;
    return (
      <BaseButton
        testID={`${testIds.filters}.${type}`}
        buttonType="Secondary"
        buttonSize="Small"
        LeftIcon={ICONS[type]}
        text={isOne ? labels[0] : texts.buttons.markets}
        textNumberOfLines={2}
        badge={isOne ? undefined : labels.length}
        accessibilityLabel={`${getTrendingFiltersTitle(type, texts)}: ${labels.join(', ')}`}
        onPress={() => {
          // The filter is set before opening, because the modal draws nothing without a selected
          // one.
          viewModel.onPressFilterType(type);
          openModal();
        }}
      />
    );
  };
  return (
    <View style={styles.row}>
      {renderButton('markets', markets)}
      {renderButton('trending', [trending])}
      {/* That ranking has a period of its own. */}
      {trending !== 'volume_change' && renderButton('time', [time])}
      <TrendingFiltersModal viewModel={viewModel} isShowing={isShowing} closeModal={closeModal} />
    </View>
  );
});

/**
 * Wrapping lets a button move to the next line when long labels leave no room.
 */
const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[8] } });
