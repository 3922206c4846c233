/*
 * Builds one stack for guests, people who register and signed-in users, with its list of routes
 * put together again on each render. The order of the list decides where the stack opens, and the
 * navigation keys decide which open screens survive a change of state.
 */
import { observer } from 'mobx-react-lite';
import { isRegisterAuthRoot, resolveMainNavigationStack } from './mainNavigationState';
import { createStack, renderRoutes, toEntries } from './renderRoutes';
import { getHorizontalStackAnimation, landingOptions, MAIN_ROUTES } from './routeOptions';
import type { RouteName } from './routeParams';
import { useMainNavigationState } from './useMainNavigationState';
import { useMainScreens } from './useMainScreens';
import { useModalHost } from './useModalHost';
import { useUnsupportedBrowserModal } from './useUnsupportedBrowserModal';

const Stack = createStack();

const FIRST: readonly RouteName[] = ['MainStackTabs', 'ProfileMenu', 'AboutUs', 'ProfileMenuSettings'];
const appRoutes = toEntries(MAIN_ROUTES);
/**
 * Filtering keeps the order of MAIN_ROUTES, not that of FIRST, so `first.slice(1)` below drops
 * whichever of these names MAIN_ROUTES lists first.
 */
const first = appRoutes.filter(({ name }) => FIRST.includes(name));
const rest = appRoutes.filter(({ name }) => !FIRST.includes(name));

/**
 * The older generation: one stack for everybody, which begins with what the user needs next. A route whose key
 * changes leaves the history, such as the login once somebody is signed in.
 */
export const MainNavigation = observer(() => {
  useModalHost();
  useUnsupportedBrowserModal();
  const state = useMainNavigationState();
  const isRegistration = isRegisterAuthRoot(state);
  const isLanding = resolveMainNavigationStack(state) === 'auth' && !isRegistration;
  const startKey = isRegistration ? 'registration' : 'auth';
  // Signing in turns 'auth' or 'registration' into 'session', which takes an open Login or
  // MfaPinEntry out of the history.
  const sessionKey = state.isAuthorized ? 'session' : startKey;
  const register = {
    name: 'Register',
    navigationKey: startKey,
    options: { gestureEnabled: !state.isRegistrationPending },
  } as const;
  // Without an initial route name a stack opens on its first entry: Register during registration,
  // Landing for other guests on the auth stack, otherwise the head of `first`. Register stays
  // listed once in either case.
  const routes = [
    ...(isRegistration ? [register] : []),
    ...(isLanding ? [{ name: 'Landing', navigationKey: startKey, options: landingOptions } as const] : []),
    ...(isRegistration ? first.slice(1) : first),
    { name: 'Login', navigationKey: sessionKey } as const,
    { name: 'MfaPinEntry', navigationKey: sessionKey } as const,
    ...(isRegistration ? [] : [register]),
    ...rest,
  ];
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
      {renderRoutes(Stack, routes, useMainScreens())}
    </Stack.Navigator>
  );
});
