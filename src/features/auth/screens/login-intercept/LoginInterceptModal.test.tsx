/*
 * Checks what the modal does, and in which order, after a press on one of its buttons. A helper
 * renders it with fake stores that write each step into a list, presses the button, waits and
 * returns the list. The cases compare whole lists, so an extra, missing or misplaced step fails
 * them.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { localeMap } from '#/localisation/localeMap';
import { setRootStore } from '#/root/getRootStore';
import { appEvents } from '#/state/appEvents';
import { LoginInterceptModal } from './LoginInterceptModal';

// Reports a cancelled registration, and the "Join now" case accordingly expects no callback.
vi.mock('#/features/client-area/logic/launchSca', () => ({
  launchSca: vi.fn(async () => ({ type: 'cancel' })),
}));

afterEach(cleanup);

/**
 * Waits for one timer turn, by which time promises that are already settled have run their
 * handlers.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve));

const press = async (button: string, { isNative = false, signsIn = true } = {}) => {
  const steps: string[] = [];
  const note = (step: string) => () => void steps.push(step);
  // Kept in a variable because the fake login changes it later, and the modal has to see that
  // change.
  const authStore = {
    isAuthorized: false,
    isLoading: false,
    // Authorizes only after a pause. A modal that did not wait for the login would still find a
    // guest and leave out the event and the callback.
    loginWithAuth0Webview: async () => {
      steps.push('web login');
      await pause();
      authStore.isAuthorized = signsIn;
    },
  };
  // The flag store gives the same payload for whatever flag is asked, so isNative alone picks the
  // kind of login.
  const foregroundStore = {
    analyticsStore: { track: vi.fn() },
    appNavigationStore: { navigateBack: note('closed'), navigateToLoginScreen: note('login screen') },
    authStore,
    featureFlagsStore: { get: () => ({ payload: isNative }) },
    localeStore: { strings: localeMap.en },
    registrationStatusStore: {},
  };
  setRootStore({ foregroundStore } as never);
  const stopListening = appEvents.on('signedIn', note('event'));
  const params = {
    title: 'Log in or join now to trade',
    eventName: 'signedIn',
    acquisitionSource: 'watchlist',
    successCallback: note('callback'),
  };
  // The route comes straight from its context, so useRoute finds the params without a navigator.
  render(
    <NavigationRouteContext value={{ key: 'a', name: 'LoginInterceptModal', params }}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <LoginInterceptModal />
      </SafeAreaInsetsContext>
    </NavigationRouteContext>,
  );
  // Throws if the title is not shown as a heading, so it is a check as well.
  screen.getByRole('heading', { name: params.title });
  // The wait is inside act, so that updates after the press are applied before the steps are read.
  await act(async () => {
    fireEvent.click(screen.getByRole('button', { name: button }));
    await pause();
  });
  // The emitter is shared, and a listener left on it would outlive its case.
  stopListening();
  return steps;
};

// In the last case the user is still a guest when the login screen opens, so neither event nor
// callback follows.
it.each([
  ['a web login', {}, ['closed', 'web login', 'event', 'callback']],
  ['a web login that was left', { signsIn: false }, ['closed', 'web login']],
  ['the login of the app', { isNative: true }, ['closed', 'login screen']],
])('"Log in" closes it and leads to %s', async (_, course, expected) => {
  expect(await press('Log in', course)).toEqual(expected);
});

it('"Join now" closes it and opens the registration', async () => {
  expect(await press('Join now')).toEqual(['closed']);
  expect(launchSca).toHaveBeenCalledWith(
    { pathname: '/register', acquisitionSource: 'watchlist' },
    { noSCARequired: true },
  );
});
