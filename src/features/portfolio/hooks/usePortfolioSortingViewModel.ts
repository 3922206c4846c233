/*
 * Reads the sorting model from the portfolio screen's store and creates none.
 */
import { useStores } from '#/root/useStores';

export const usePortfolioSortingViewModel = () => useStores().portfolioScreenStore.sortingViewModel;
