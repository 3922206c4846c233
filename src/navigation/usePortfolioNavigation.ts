/*
 * Binds `navigateToPortfolio` to the stores; the memo keeps the returned object the same between
 * renders, so effects can depend on it.
 */
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { navigateToPortfolio, type PortfolioDestination } from './navigateToPortfolio';

export const usePortfolioNavigation = () => {
  const stores = useStores();
  return useMemo(
    () => ({
      navigateToPortfolio: (destination: PortfolioDestination) => navigateToPortfolio(stores, destination),
    }),
    [stores],
  );
};
