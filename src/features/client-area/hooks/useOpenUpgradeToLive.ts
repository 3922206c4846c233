import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { createUpgradeToLive } from '../logic/createUpgradeToLive';

/** The way to a live account, for one control. */
export const useOpenUpgradeToLive = () => {
  const stores = useStores();
  return useMemo(() => createUpgradeToLive(stores), [stores]);
};
