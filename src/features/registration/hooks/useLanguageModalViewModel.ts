/*
 * Creates the view model of the language sheet from the root stores, which are also its only
 * dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { LanguageModalViewModel } from '../view-models/LanguageModalViewModel';

export const useLanguageModalViewModel = (): LanguageModalViewModel => {
  const stores = useStores();
  return useViewModel(() => new LanguageModalViewModel(stores), [stores]);
};
