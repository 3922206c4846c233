/*
 * Puts the order options into a bottom sheet. The chart decides whether it is visible, while the
 * rows, the label and the handlers come from one view model. Closing and dismissal are reported
 * separately, so the view model can tell the request to close from the end of the sheet.
 */
import { observer } from 'mobx-react-lite';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { OrderOptionsModalView } from './OrderOptionsModalView';
import { orderOptionsTestIds } from './orderOptionsTestIds';
import { type OrderOptionsProps, useOrderOptionsModalViewModel } from './useOrderOptionsModalViewModel';

/** The sheet of the orders that can begin at the crosshair. */
export const OrderOptionsModalComponent = observer((props: OrderOptionsProps) => {
  const viewModel = useOrderOptionsModalViewModel(props);
  return (
    <BottomSheetView
      testID={orderOptionsTestIds.modal}
      accessibilityLabel={viewModel.labels.createNewOrder}
      visible={props.chart.isShowingOrderOptions}
      onClose={viewModel.onClose}
      onDismiss={viewModel.onDismiss}
      isShielded
      bottomInset={0}
    >
      <OrderOptionsModalView options={viewModel.options} onItemPress={viewModel.onItemPress} />
    </BottomSheetView>
  );
});
