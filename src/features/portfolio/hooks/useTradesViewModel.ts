/*
 * Creates the trades model for a list and registers its navigation handler, so callers get a model
 * that can open screens once effects have run.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import type { TradesViewModelParams } from '../view-models/TradesDependencies';
import { TradesViewModel } from '../view-models/TradesViewModel';
import { useTradesNavigationHandler } from './useTradesNavigationHandler';

export const useTradesViewModel = ({
  location,
  symbol,
  type,
  isMasking,
  hideCtaOnEmpty,
}: TradesViewModelParams): TradesViewModel => {
  const stores = useStores();
  // The parameters are listed one by one, so a new params object with equal values is no change.
  const model = useViewModel(
    () => new TradesViewModel(stores, { location, symbol, type, isMasking, hideCtaOnEmpty }),
    [stores, location, symbol, type, isMasking, hideCtaOnEmpty],
  );
  useTradesNavigationHandler(model);
  return model;
};
