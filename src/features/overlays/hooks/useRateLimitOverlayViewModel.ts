import { useEffect, useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { RateLimitOverlayViewModel } from '../view-models/RateLimitOverlayViewModel';

export const useRateLimitOverlayViewModel = (): RateLimitOverlayViewModel => {
  const { localeStore, navigationStore, networkStore } = useStores();
  const { rateLimitInterceptor } = networkStore;
  const viewModel = useMemo(
    () => new RateLimitOverlayViewModel({ localeStore, navigationStore, rateLimitInterceptor }),
    [localeStore, navigationStore, rateLimitInterceptor],
  );
  useEffect(() => {
    viewModel.initializer.start();
    return viewModel.initializer.clear;
  }, [viewModel]);
  return viewModel;
};
