/*
 * Links the navigation route to the list of accounts: the optional `location` parameter goes into
 * the view model, from which the view draws everything.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '#/navigation/routeParams';
import { TradingAccountsView } from './TradingAccountsView';
import { useTradingAccountsViewModel } from './useTradingAccountsViewModel';

export const TradingAccountsModal = () => {
  const { params } = useRoute<RouteProp<Partial<RouteParams>, 'TradingAccountsModal'>>();
  return <TradingAccountsView viewModel={useTradingAccountsViewModel(params?.location)} />;
};
