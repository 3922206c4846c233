import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';

/** One for each account, so that its weeks and filters last between visits. */
export const useEconomicCalendarScreenViewModel = (): EconomicCalendarScreenViewModel => {
  const stores = useStores();
  return useViewModel(() => {
    stores.economicCalendarScreenViewModel ??= new EconomicCalendarScreenViewModel(stores);
    return stores.economicCalendarScreenViewModel;
  }, [stores]);
};
