import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { useStrings } from '#/localisation/useStrings';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import type {
  PriceAlertRemoval,
  PriceAlertsDialogViewModel,
} from '../../view-models/PriceAlertsDialogViewModel';
import { priceAlertTestIds } from './priceAlertTestIds';

type RemovePriceAlertsDialogsProps = { dialogViewModel: PriceAlertsDialogViewModel };

/** Asks before one alert is removed, or all that an instrument has in a list, and says which. */
export const RemovePriceAlertsDialogs = observer(({ dialogViewModel }: RemovePriceAlertsDialogsProps) => {
  const { buyPrice, dialogs, priceAlertWidget, sellPrice } = useStrings().priceAlerts;
  const isFocused = useIsFocused();
  const { isRemoving, isVisible, removal } = dialogViewModel;
  const { alert } = removal ?? {};
  const nameSubject = ({ tab }: PriceAlertRemoval) => {
    if (alert) return `${alert.type === 'ASK' ? buyPrice : sellPrice}: ${alert.price}`;
    const { pendingTabTitle, triggeredTabTitle } = priceAlertWidget;
    return tab === PriceAlertTab.Pending ? pendingTabTitle : triggeredTabTitle;
  };
  return (
    <ConfirmationModal
      testID={priceAlertTestIds.removal}
      isShowing={isVisible && isFocused}
      closeModal={dialogViewModel.onHide}
      isLocked={isRemoving}
      isLoading={isRemoving}
      // The button may come up right under the finger that opened the sheet.
      isShielded
      title={removal && `${removal.symbol} · ${nameSubject(removal)}`}
      headerTitlePreset="Subheading/MD"
      // In some languages the question is longer than a title can be.
      description={alert ? dialogs.removeSinglePriceAlertTitle : dialogs.removeAllPriceAlertsTitle}
      primaryButtonTitle={alert ? dialogs.removeButton : dialogs.removeAll}
      onPrimaryButtonClick={dialogViewModel.onConfirm}
      secondaryButtonTitle={dialogs.cancelButton}
      screenId={`Price Alerts - Remove ${alert ? 'Single' : 'All'} Modal`}
    />
  );
});
