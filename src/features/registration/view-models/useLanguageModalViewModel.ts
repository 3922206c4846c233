/*
 * Gives a component one `LanguageModalViewModel` that is kept between renders while the stores
 * stay the same.
 */
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { LanguageModalViewModel } from './LanguageModalViewModel';

export const useLanguageModalViewModel = (): LanguageModalViewModel => {
  const stores = useStores();
  return useMemo(() => new LanguageModalViewModel(stores), [stores]);
};
