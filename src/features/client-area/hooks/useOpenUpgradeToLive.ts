import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { createUpgradeToLive } from '../logic/createUpgradeToLive';

/** The way to a live account, for one control. */
export const useOpenUpgradeToLive = () => {
  const stores = useStores();
  return useViewModel(() => createUpgradeToLive(stores), [stores]);
};
