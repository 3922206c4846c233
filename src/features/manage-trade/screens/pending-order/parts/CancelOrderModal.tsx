import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { useStrings } from '#/localisation/useStrings';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';

/** Asks before the order is cancelled. */
export const CancelOrderModal = observer(({ model }: { model: AppManagePendingOrderViewModel }) => {
  const isFocused = useIsFocused();
  const { cancelOrder, dismiss } = useStrings().portfolioScreen.closeModals.buttons;
  const { isCancelingOrder, onConfirmationModalHide } = model;
  // Whoever comes back to the screen has not asked for it.
  useEffect(() => {
    if (!isFocused) onConfirmationModalHide();
  }, [isFocused, onConfirmationModalHide]);
  return (
    <ConfirmationModal
      testID={pendingOrderTestIds.cancelModal}
      isShowing={isFocused && model.isConfirmationModalVisible && !!model.order}
      closeModal={onConfirmationModalHide}
      isLoading={isCancelingOrder}
      isLocked={isCancelingOrder}
      // The confirming button comes up right under the finger that opened the sheet.
      isShielded
      screenId="Manage Pending Order"
      title={model.confirmationModalTitle}
      description={model.confirmationModalDescription}
      primaryButtonTitle={cancelOrder}
      onPrimaryButtonClick={model.onConfirmCancelOrderPress}
      secondaryButtonTitle={dismiss}
    />
  );
});
