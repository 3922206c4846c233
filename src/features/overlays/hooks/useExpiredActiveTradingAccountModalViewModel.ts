import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { ExpiredActiveAccountModalViewModel } from '../view-models/ExpiredActiveAccountModalViewModel';

export const useExpiredActiveTradingAccountModalViewModel = (): ExpiredActiveAccountModalViewModel => {
  const stores = useStores();
  return useMemo(() => new ExpiredActiveAccountModalViewModel(stores), [stores]);
};
