/*
 * Creates the view model of the portfolio widget for the current route and connects it to the
 * navigation handler.
 */
import { useRoute } from '@react-navigation/native';
import { useTradesNavigationHandler } from '#/features/portfolio/hooks/useTradesNavigationHandler';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { PortfolioWidgetViewModel } from '../../view-models/PortfolioWidgetViewModel';

export const usePortfolioWidgetViewModel = (): PortfolioWidgetViewModel => {
  const stores = useStores();
  const { key } = useRoute();
  // The key is a dependency because the model receives it when constructed.
  const vm = useViewModel(() => new PortfolioWidgetViewModel(stores, { routeKey: key }), [stores, key]);
  useTradesNavigationHandler(vm);
  return vm;
};
