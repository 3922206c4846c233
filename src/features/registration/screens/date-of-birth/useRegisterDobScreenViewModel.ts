/*
 * Makes the view model of the date step from two stores and the registration navigation.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { RegisterDobScreenViewModel } from '../../view-models/RegisterDobScreenViewModel';
import { useRegisterNavigation } from '../register/useRegisterNavigation';

export const useRegisterDobScreenViewModel = (): RegisterDobScreenViewModel => {
  // Not all stores: they may be replaced, which would empty a half-typed date.
  const { localeStore, registerFormStore } = useStores();
  const registerNavigation = useRegisterNavigation();
  // A store added to the factory has to be added to the list too, or the view model could go on
  // with an old one.
  return useViewModel(
    () => new RegisterDobScreenViewModel({ localeStore, registerFormStore, registerNavigation }),
    [localeStore, registerFormStore, registerNavigation],
  );
};
