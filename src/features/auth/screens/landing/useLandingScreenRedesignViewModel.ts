/*
 * Passes useViewModel a factory for the landing screen's view model, with the stores as its only
 * dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { LandingScreenRedesignViewModel } from '../../view-models/LandingScreenRedesignViewModel';

export const useLandingScreenRedesignViewModel = (): LandingScreenRedesignViewModel => {
  const stores = useStores();
  return useViewModel(() => new LandingScreenRedesignViewModel(stores), [stores]);
};
