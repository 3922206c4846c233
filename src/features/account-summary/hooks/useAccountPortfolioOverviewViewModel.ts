/*
 * Creates the portfolio overview's view model from the stores through `useViewModel`, with the
 * stores as the factory's sole dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AccountPortfolioOverviewViewModel } from '../view-models/AccountPortfolioOverviewViewModel';

export const useAccountPortfolioOverviewViewModel = (): AccountPortfolioOverviewViewModel => {
  const stores = useStores();
  return useViewModel(() => new AccountPortfolioOverviewViewModel(stores), [stores]);
};
