import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { LandingScreenRedesignViewModel } from '../../view-models/LandingScreenRedesignViewModel';

export const useLandingScreenRedesignViewModel = (): LandingScreenRedesignViewModel => {
  const stores = useStores();
  return useMemo(() => new LandingScreenRedesignViewModel(stores), [stores]);
};
