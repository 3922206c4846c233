/*
 * Gives the phone number screen its view model, built from the root stores and the registration's
 * navigation.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { PhoneNumberScreenViewModel } from '../../view-models/PhoneNumberScreenViewModel';
import { useRegisterNavigation } from '../register/useRegisterNavigation';

export const usePhoneNumberScreenViewModel = (): PhoneNumberScreenViewModel => {
  const stores = useStores();
  const registerNavigation = useRegisterNavigation();
  // registerNavigation is memoised by its hook, so a plain render does not change this list.
  return useViewModel(
    () => new PhoneNumberScreenViewModel(stores, registerNavigation),
    [stores, registerNavigation],
  );
};
