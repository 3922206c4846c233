/*
 * Shows the confirmation only while the screen is in front, the model asks for it and the order is
 * there. The model owns that state and does the cancelling; this component passes the presses on
 * and closes the question when the screen loses focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { useStrings } from '#/localisation/useStrings';
import {
  CANCEL_SHEET_LOCATION,
  type ModifyOrderViewModel,
} from '../../../view-models/order/legacy/ModifyOrderViewModel';
import { modifyOrderTestIds } from './modifyOrderTestIds';

/** Asks before the order is cancelled, and stays until the broker has answered. */
export const CancelOrderModal = observer(({ model }: { model: ModifyOrderViewModel }) => {
  const { buttons, title } = useStrings().portfolioScreen.orders.cancelOrderModal;
  const isFocused = useIsFocused();
  const { closeCancelModal } = model;
  // Whoever comes back to the screen has not asked for it.
  useEffect(() => {
    // Hiding is not enough: the model's flag would stay true, and the question would be back with
    // the focus. This also runs when mounted without focus, so closing has to bear a call with
    // nothing open.
    if (!isFocused) closeCancelModal();
  }, [isFocused, closeCancelModal]);
  // One flag locks the modal, shows the progress and disables the primary button, so the three
  // change together. Should the order vanish from the model, the question goes with it.
  return (
    <ConfirmationModal
      testID={modifyOrderTestIds.orders.cancelOrderModal}
      isShowing={isFocused && model.isCancelModalShowing && !!model.order}
      closeModal={closeCancelModal}
      isLocked={model.isCancelingOrder}
      isShielded
      title={title({ symbol: model.symbolName })}
      description={model.confirmationModalDescription}
      primaryButtonTitle={buttons.cancelOrderButton}
      onPrimaryButtonClick={model.onConfirmCancelPress}
      isLoading={model.isCancelingOrder}
      isPrimaryButtonDisabled={model.isCancelingOrder}
      screenId={CANCEL_SHEET_LOCATION}
    />
  );
});
