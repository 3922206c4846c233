import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TradingAccountsViewModel } from '../../view-models/TradingAccountsViewModel';

export const useTradingAccountsViewModel = (location: string | undefined): TradingAccountsViewModel => {
  const stores = useStores();
  return useViewModel(() => new TradingAccountsViewModel(stores, { location }), [stores, location], {
    // Its own switch replaces the stores while the list closes. A new model would ask for balances that nobody sees.
    keepWhile: ({ hasSwitched }) => hasSwitched,
  });
};
