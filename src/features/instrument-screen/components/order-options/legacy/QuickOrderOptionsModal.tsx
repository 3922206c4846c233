/*
 * Shows the order options in the older modal, with the same view model hook as the newer sheet, so
 * both act alike on a press. The chart holds the visibility, and the end of the hiding is reported
 * apart from the wish to close.
 */
import { observer } from 'mobx-react-lite';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { orderOptionsTestIds } from '../orderOptionsTestIds';
import { type OrderOptionsProps, useOrderOptionsModalViewModel } from '../useOrderOptionsModalViewModel';
import { OrderOptions } from './OrderOptions';

/** The older sheet of the orders that can begin at the crosshair. */
export const QuickOrderOptionsModal = observer((props: OrderOptionsProps) => {
  const viewModel = useOrderOptionsModalViewModel(props);
  return (
    <BaseModal
      testID={orderOptionsTestIds.modal}
      accessibilityLabel={viewModel.labels.createNewOrder}
      isShowing={props.chart.isShowingOrderOptions}
      closeModal={viewModel.onClose}
      onModalHide={viewModel.onDismiss}
      isShielded
      hideHeader
      safeArea="bottom"
      style={SHEET}
    >
      <OrderOptions options={viewModel.options} onItemPress={viewModel.onItemPress} />
    </BaseModal>
  );
});

/**
 * One object for all renders, so the style prop keeps its identity.
 */
const SHEET = { padding: 16 };
