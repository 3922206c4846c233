import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { getRootStore } from '#/root/getRootStore';

/** A browser's history still holds the sign-in screens after a log-in. Whoever comes to one by it goes on to the app. */
export const useLeaveIfSignedIn = (): void => {
  const navigation = useRootNavigation();
  useEffect(() => {
    const { authStore, registrationStatusStore } = getRootStore();
    // Somebody who has not finished registering may log in as somebody else.
    if (!authStore.isAuthorized || registrationStatusStore.isPending) return undefined;
    // The navigator takes actions for the routes that it has restored only once it has drawn them.
    const timer = setTimeout(() => {
      if (!navigation.isFocused()) return;
      const hasTabs = navigation.getState().routes.some(({ name }) => name === 'MainStackTabs');
      if (hasTabs) navigation.dispatch(StackActions.popTo('MainStackTabs'));
      else navigation.reset({ routes: [{ name: 'MainStackTabs' }] });
    });
    return () => clearTimeout(timer);
  }, [navigation]);
};
