/*
 * Creates the view model of the trades list from the stores and connects it to the navigation
 * handler.
 */
import { useTradesNavigationHandler } from '#/features/portfolio/hooks/useTradesNavigationHandler';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { HomeTradesViewModel } from '../../../view-models/HomeTradesViewModel';

export const useHomeTradesViewModel = (): HomeTradesViewModel => {
  const stores = useStores();
  // The stores are the dependency, so other stores mean another model.
  const model = useViewModel(() => new HomeTradesViewModel(stores), [stores]);
  useTradesNavigationHandler(model);
  return model;
};
