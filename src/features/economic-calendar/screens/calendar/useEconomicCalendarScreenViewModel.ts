import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';

/** One for each account, so that its weeks and filters last between visits. It is loaded with the screen. */
const viewModels = new WeakMap<object, EconomicCalendarScreenViewModel>();

export const useEconomicCalendarScreenViewModel = (): EconomicCalendarScreenViewModel => {
  const stores = useStores();
  return useViewModel(() => {
    const kept = viewModels.get(stores) ?? new EconomicCalendarScreenViewModel(stores);
    viewModels.set(stores, kept);
    return kept;
  }, [stores]);
};
