import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { useExpiredActiveTradingAccountModalViewModel } from '../hooks/useExpiredActiveTradingAccountModalViewModel';

const ExpiredActiveTradingAccountSheet = loadLater(
  async () => (await import('./ExpiredActiveTradingAccountSheet')).ExpiredActiveTradingAccountSheet,
);

export const ExpiredActiveTradingAccountModal = observer(() => {
  const viewModel = useExpiredActiveTradingAccountModalViewModel();
  if (!viewModel.isModalVisible) return null;
  return (
    <OptionalPart>
      <ExpiredActiveTradingAccountSheet vm={viewModel} />
    </OptionalPart>
  );
});
