/*
 * Shows the sheet for as long as the view model says so, and nothing otherwise. The sheet's code
 * comes by a dynamic import, inside OptionalPart.
 */
import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { ExpiredActiveAccountModalViewModel } from '../view-models/ExpiredActiveAccountModalViewModel';

const ExpiredActiveTradingAccountSheet = loadLater(
  async () => (await import('./ExpiredActiveTradingAccountSheet')).ExpiredActiveTradingAccountSheet,
);

export const ExpiredActiveTradingAccountModal = observer(() => {
  const stores = useStores();
  const viewModel = useViewModel(() => new ExpiredActiveAccountModalViewModel(stores), [stores]);
  // Read under observer, so a change of isModalVisible alone brings the sheet or takes it away.
  if (!viewModel.isModalVisible) return null;
  return (
    <OptionalPart>
      <ExpiredActiveTradingAccountSheet vm={viewModel} />
    </OptionalPart>
  );
});
