/*
 * Joins the indicators view model to a bottom sheet and the list inside it. The sheet reports its
 * closing and its dismissal to the view model, which is given closeModal, while the parent decides
 * through isShowing whether the sheet is visible.
 */
import { observer } from 'mobx-react-lite';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { ChartIndicatorsModalView } from './ChartIndicatorsModalView';
import { useChartIndicatorsModalViewModel } from './useChartIndicatorsModalViewModel';

type Props = { isShowing: boolean; closeModal: () => void; location: string | undefined };

/** The sheet in which indicators are switched on and off. */
export const ChartIndicatorsModalComponent = observer(({ isShowing, closeModal, location }: Props) => {
  // The hook runs whether or not the sheet is showing; isShowing goes only to the sheet.
  const viewModel = useChartIndicatorsModalViewModel({ closeModal, location });
  return (
    <BottomSheetView
      visible={isShowing}
      onClose={viewModel.onClose}
      onDismiss={viewModel.onDismiss}
      headerTitle={viewModel.headerTitle}
      bottomInset={0}
      isShielded={viewModel.isBackFromSettings}
      testID={chartTestIds.options.indicators.modal}
    >
      <ChartIndicatorsModalView
        rows={viewModel.rows}
        getSettingsLabel={viewModel.getSettingsLabel}
        onToggle={viewModel.onToggle}
        onSettingsPress={viewModel.onSettingsPress}
      />
    </BottomSheetView>
  );
});
