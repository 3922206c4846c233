import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { modalActions } from '#/legacy-ui/components/modals/modalState';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { appEvents } from '#/state/appEvents';
import { LoginInterceptView } from './LoginInterceptView';

/** Stops a guest at something that needs an account, and leads on to one. */
export const LoginInterceptModal = observer(() => {
  const { params } = useRoute<RouteProp<RouteParams, 'LoginInterceptModal'>>();
  const { title, subtitle, eventName, acquisitionSource, successCallback } = params;
  const { analyticsStore, appNavigationStore, authStore, featureFlagsStore, localeStore } = useStores();
  const signUp = useScaSignUp();

  const trackPress = (text: string) =>
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: text, location: 'Splash' });

  const join = () => {
    trackPress('Join now');
    appNavigationStore.navigateBack();
    modalActions.closeModals();
    return signUp({ acquisitionSource, successCallback });
  };
  const logIn = async () => {
    trackPress('Login');
    appNavigationStore.navigateBack();
    if (featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload) {
      appNavigationStore.navigateToLoginScreen();
      return;
    }
    await authStore.loginWithAuth0Webview();
    // The user may have closed the page.
    if (!authStore.isAuthorized) return;
    if (eventName) appEvents.emit(eventName);
    successCallback?.();
  };

  return (
    <LoginInterceptView
      title={title}
      subtitle={subtitle}
      texts={localeStore.strings.loginModal}
      isLoading={authStore.isLoading}
      onClose={appNavigationStore.navigateBack}
      onJoin={join}
      onLogIn={logIn}
    />
  );
});
