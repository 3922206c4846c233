/*
 * Gives useViewModel a factory for the about-us view model, with the root stores as its only
 * dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AboutUsScreenViewModel } from '../../view-models/AboutUsScreenViewModel';

export const useAboutUsScreenViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new AboutUsScreenViewModel(stores), [stores]);
};
