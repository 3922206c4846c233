/*
 * Shows the sort options in a bottom sheet, grouped by field with a row for each direction. The
 * view model's isVisibleModal opens and closes the sheet, while its activeSortingViewModel
 * supplies the groups, labels, icons and selected state, and receives the presses. Each opening is
 * also reported to analytics as a screen view.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { headerTestIds } from '../../../components/header/headerTestIds';
import type { PortfolioSortingViewModel } from '../../../view-models/PortfolioSortingViewModel';
import { PortfolioSortingOptionRowView } from './PortfolioSortingOptionRowView';

type PortfolioSortingModalProps = { vm: PortfolioSortingViewModel };

/**
 * The rows extend this id, so the one for pnl in descending order ends in ".option.pnl.desc".
 */
const TEST_ID = headerTestIds.sorting.modal;

/**
 * An observer of its own, so a new choice redraws the rows without redrawing the sheet.
 */
const OptionsComponent = observer(({ vm }: PortfolioSortingModalProps) => {
  // Looked up on each render and not kept, so the rows follow whichever sorting model is active.
  const sorting = vm.activeSortingViewModel;
  return (
    <View style={styles.groups}>
      {sorting.sortGroups.map(({ field, options }) => (
        <View
          key={field}
          accessibilityRole="radiogroup"
          accessibilityLabel={sorting.getFieldLabel(field)}
          style={styles.group}
        >
          <TextView preset="Subheading/SM" color="secondary">
            {sorting.getFieldLabel(field)}
          </TextView>
          {options.map((direction) => (
            <PortfolioSortingOptionRowView
              key={`${field}-${direction}`}
              testID={`${TEST_ID}.option.${field}.${direction}`}
              label={sorting.getDirectionLabel(field, direction)}
              icon={sorting.getIconName(direction)}
              selected={sorting.isOptionSelected(field, direction)}
              onPress={() => sorting.onOptionPress(field, direction)}
            />
          ))}
        </View>
      ))}
    </View>
  );
});

/** The ways to sort the list of the selected tab. A choice applies at once. */
export const PortfolioSortingModal = observer(({ vm }: PortfolioSortingModalProps) => {
  const { analyticsStore, localeStore } = useStores();
  const { isVisibleModal } = vm;
  // Runs when the visibility changes and not on each render, so a sheet that stays open through
  // several choices counts as one view. Mounting it closed, or closing it, reports nothing.
  useEffect(() => {
    if (isVisibleModal) analyticsStore.track('Screen View', { screen_id: 'Portfolio - Sorting Modal' });
  }, [analyticsStore, isVisibleModal]);

  return (
    <BottomSheetView
      testID={TEST_ID}
      visible={isVisibleModal}
      onClose={vm.onModalClose}
      headerTitle={localeStore.strings.portfolioScreen.sortBy}
      bottomInset={0}
    >
      <OptionsComponent vm={vm} />
    </BottomSheetView>
  );
});

/**
 * The wider gap separates the fields, the narrower one the rows within a field.
 */
const styles = StyleSheet.create({ groups: { gap: spacing[16] }, group: { gap: spacing[8] } });
