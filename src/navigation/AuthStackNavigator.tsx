/*
 * Draws one stack whose routes and starting point follow from the navigation state.
 * `isRegisterAuthRoot` chooses the list of names, `options` adds what some of them need, and
 * `renderRoutes` makes screens of both. As an observer, it draws anew when the observed state
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { isRegisterAuthRoot } from './mainNavigationState';
import { createStack, renderRoutes } from './renderRoutes';
import { getHorizontalStackAnimation, landingOptions, unsupportedBrowserOptions } from './routeOptions';
import type { RouteName } from './routeParams';
import { useScreens } from './screens';
import { useMainNavigationState } from './useMainNavigationState';

const Stack = createStack();

/** All that a user sees before the app, where signing in and registering are the app's own. */
export const AuthStackNavigator = observer(() => {
  const screens = useScreens();
  const state = useMainNavigationState();
  const isRegistration = isRegisterAuthRoot(state);
  // The order counts: no initial route is named, so the stack starts at the first. During
  // registration `Landing` is not in the list, so no way back leads there.
  const names: RouteName[] = isRegistration
    ? ['Register', 'Login', 'MfaPinEntry']
    : ['Landing', 'Login', 'MfaPinEntry', 'Register'];
  // While a registration is pending, the swipe back is switched off. Names without an entry get
  // undefined options.
  const options = {
    Landing: landingOptions,
    Register: { gestureEnabled: !state.isRegistrationPending },
  } as Record<string, object>;
  // The modal for unsupported browsers stands outside the group, so a new `navigationKey` does not
  // remove it.
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
      {/* With another key the history begins anew. */}
      <Stack.Group navigationKey={isRegistration ? 'registration' : 'auth'}>
        {renderRoutes(
          Stack,
          names.map((name) => ({ name, options: options[name] })),
          screens,
        )}
      </Stack.Group>
      {renderRoutes(
        Stack,
        [{ name: 'UnsupportedBrowserModal', options: unsupportedBrowserOptions }],
        screens,
      )}
    </Stack.Navigator>
  );
});
