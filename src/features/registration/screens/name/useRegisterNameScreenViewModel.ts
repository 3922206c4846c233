/*
 * Makes the view model of the name step.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { RegisterNameScreenViewModel } from '../../view-models/RegisterNameScreenViewModel';
import { useRegisterNavigation } from '../register/useRegisterNavigation';

export const useRegisterNameScreenViewModel = (): RegisterNameScreenViewModel => {
  const stores = useStores();
  const navigation = useRegisterNavigation();
  // Depends on the whole `stores` object, unlike the date step, so it follows when the stores are
  // replaced.
  return useViewModel(() => new RegisterNameScreenViewModel(stores, navigation), [stores, navigation]);
};
