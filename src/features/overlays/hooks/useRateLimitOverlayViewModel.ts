/*
 * Gives a component the view model of the rate limit notice. The interceptor is taken out of the
 * network store first, so that the dependency list names exactly the three objects that the
 * constructor receives.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { RateLimitOverlayViewModel } from '../view-models/RateLimitOverlayViewModel';

export const useRateLimitOverlayViewModel = (): RateLimitOverlayViewModel => {
  const { localeStore, navigationStore, networkStore } = useStores();
  const { rateLimitInterceptor } = networkStore;
  return useViewModel(
    () => new RateLimitOverlayViewModel({ localeStore, navigationStore, rateLimitInterceptor }),
    [localeStore, navigationStore, rateLimitInterceptor],
  );
};
