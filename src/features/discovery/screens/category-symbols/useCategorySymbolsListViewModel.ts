/*
 * Creates the view model of a category list from the stores and `params`. Since `params` is itself
 * a dependency, pass the same object between renders, not a fresh literal.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import type { CategorySymbolsListParams } from '../../logic/CategorySymbolsSource';
import { CategorySymbolsListViewModel } from '../../view-models/category-symbols/CategorySymbolsListViewModel';

export const useCategorySymbolsListViewModel = (
  params: CategorySymbolsListParams,
): CategorySymbolsListViewModel => {
  const stores = useStores();
  return useViewModel(() => new CategorySymbolsListViewModel(stores, params), [stores, params]);
};
