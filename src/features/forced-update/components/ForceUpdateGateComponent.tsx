import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { useStores } from '#/root/useStores';
import { ForceUpdateView } from './ForceUpdateView';
import { useForceUpdateViewModel } from './useForceUpdateViewModel';

/** A retired build shows the way to the new one and nothing else. */
export const ForceUpdateGateComponent = observer(({ children }: PropsWithChildren) => {
  const { networkStore } = useStores();
  const viewModel = useForceUpdateViewModel(networkStore.bffHttpClient);
  // Screens that are drawn for a moment only would already let the link through that has started the app.
  const [isJudged, setIsJudged] = useState(false);
  useEffect(() => {
    viewModel.init(() => setIsJudged(true));
  }, [viewModel]);
  if (viewModel.requiredUpdate) return <ForceUpdateView onPressUpdate={viewModel.onPressUpdate} />;
  return isJudged ? children : null;
});
