import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect } from 'react';
import { useStores } from '#/root/useStores';
import { ForceUpdateView } from './ForceUpdateView';
import { useForceUpdateViewModel } from './useForceUpdateViewModel';

/** A retired build shows the way to the new one and nothing else. */
export const ForceUpdateGateComponent = observer(({ children }: PropsWithChildren) => {
  const { networkStore } = useStores();
  const viewModel = useForceUpdateViewModel(networkStore.bffHttpClient);
  useEffect(() => {
    viewModel.init();
  }, [viewModel]);
  return viewModel.requiredUpdate ? <ForceUpdateView onPressUpdate={viewModel.onPressUpdate} /> : children;
});
