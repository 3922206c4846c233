/*
 * Connects the view model of the credentials step to the stores, the registration navigation and
 * the sign-up on the web.
 */
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { RegisterCredentialsScreenViewModel } from '../../view-models/RegisterCredentialsScreenViewModel';
import { useRegisterNavigation } from '../register/useRegisterNavigation';

export const useRegisterCredentialsScreenViewModel = (): RegisterCredentialsScreenViewModel => {
  const stores = useStores();
  const registerNavigation = useRegisterNavigation();
  const signUpOnTheWeb = useScaSignUp();
  // The list names all that the factory uses. Holding on to the view model while it loads also
  // matters to the screen's `submit`, which reads the errors from the same `vm` after its await.
  return useViewModel(
    () => new RegisterCredentialsScreenViewModel(stores, { registerNavigation, signUpOnTheWeb }),
    [stores, registerNavigation, signUpOnTheWeb],
    // A sign-in may replace the stores, and what it leads to comes after.
    { keepWhile: (vm) => vm.loading },
  );
};
