/*
 * Connects the prompt's view to the stores and to the params of its route. Both ways on record the
 * press and close the prompt before they start anything else. Joining hands the success callback
 * to the registration, while logging in waits and runs it here.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { modalActions } from '#/legacy-ui/components/modals/modalState';
import type { RouteParams } from '#/navigation/routeParams';
import { triggerLogin } from '#/navigation/triggerLogin';
import { useStores } from '#/root/useStores';
import { appEvents } from '#/state/appEvents';
import { LoginInterceptView } from './LoginInterceptView';

/** Stops a guest at something that needs an account, and leads on to one. */
export const LoginInterceptModal = observer(() => {
  const { params } = useRoute<RouteProp<RouteParams, 'LoginInterceptModal'>>();
  const { title, subtitle, eventName, acquisitionSource, successCallback } = params;
  const { analyticsStore, appNavigationStore, authStore, featureFlagsStore, localeStore } = useStores();
  const signUp = useScaSignUp();

  // Records fixed English words, whatever language the buttons are shown in.
  const trackPress = (text: string) =>
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: text, location: 'Splash' });

  // The prompt and any legacy modals are closed before the registration starts.
  const join = () => {
    trackPress('Join now');
    appNavigationStore.navigateBack();
    modalActions.closeModals();
    return signUp({ acquisitionSource, successCallback });
  };
  // Going back has to come first: triggerLogin may open the login screen, and a later step back
  // would leave that instead of the prompt.
  const logIn = async () => {
    trackPress('Login');
    appNavigationStore.navigateBack();
    await triggerLogin({ appNavigationStore, authStore, featureFlagsStore });
    // The app's own screen has only just opened, and the user may have closed the identity provider's page.
    if (!authStore.isAuthorized) return;
    // The event is optional and goes out before the callback, so listeners have run by then.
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
