/*
 * Gives a component the view model of its biometrics toggle, built from the stores and depending
 * on nothing else.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { BiometricsToggleComponentViewModel } from '../view-models/BiometricsToggleComponentViewModel';

export const useBiometricsToggleComponentViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new BiometricsToggleComponentViewModel(stores), [stores]);
};
