import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { InstrumentTabBarViewModel } from '../../view-models/InstrumentTabBarViewModel';

/** The chosen tab stays with another instrument and another account. */
export const useInstrumentTabBarViewModel = (): InstrumentTabBarViewModel => {
  const { localeStore } = useStores();
  return useViewModel(() => new InstrumentTabBarViewModel({ localeStore }), [localeStore]);
};
