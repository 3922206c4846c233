import { useCallback, useEffect } from 'react';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { RegisterLogOutDialogViewModel } from '../view-models/RegisterLogOutDialogViewModel';

/** For a step that has no way back for somebody who is signed in, only one out. Nothing while there is a way back. */
export const useRegisterLogOutDialog = (isOffered: boolean): RegisterLogOutDialogViewModel | undefined => {
  const { authStore } = useStores();
  const navigation = useRootNavigation();

  const dialog = useViewModel(() => {
    const exitRegister = () => {
      const outer = navigation.getParent();
      // The navigation may have closed the registration with the session.
      if (outer?.canGoBack()) outer.goBack();
    };
    return new RegisterLogOutDialogViewModel({ authStore, exitRegister });
  }, [authStore, navigation]);

  useEffect(() => navigation.setOptions({ gestureEnabled: !isOffered }), [navigation, isOffered]);
  const askFirst = useCallback(() => {
    dialog.onShow();
    return true;
  }, [dialog]);
  useHardwareBackHandler(askFirst, isOffered);
  return isOffered ? dialog : undefined;
};
