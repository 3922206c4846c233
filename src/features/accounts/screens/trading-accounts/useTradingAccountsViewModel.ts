import { useEffect, useState } from 'react';
import { useStores } from '#/root/useStores';
import { TradingAccountsViewModel } from '../../view-models/TradingAccountsViewModel';

export const useTradingAccountsViewModel = (location: string | undefined): TradingAccountsViewModel => {
  const stores = useStores();
  const create = () => ({ stores, viewModel: new TradingAccountsViewModel(stores, { location }) });
  const [kept, keep] = useState(create);
  const { viewModel } = kept;
  const isOutdated = kept.stores !== stores || viewModel.params.location !== location;
  // Its own switch replaces the stores while the list closes. A new model would ask for balances that nobody sees.
  if (isOutdated && !viewModel.hasSwitched) keep(create());
  useEffect(() => {
    viewModel.initializer.start();
    return viewModel.initializer.clear;
  }, [viewModel]);
  return viewModel;
};
