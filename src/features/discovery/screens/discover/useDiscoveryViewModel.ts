/*
 * Gives the screen its view model, made by a factory that hands the same stores to the
 * DiscoveryViewModel inside it; `stores` is the one dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { DiscoveryViewModel } from '../../view-models/DiscoveryViewModel';

export const useDiscoveryViewModel = (): DiscoveryScreenViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new DiscoveryScreenViewModel(stores, { discoveryViewModel: new DiscoveryViewModel(stores) }),
    [stores],
  );
};
