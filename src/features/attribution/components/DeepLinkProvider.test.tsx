/*
 * These tests mount the real navigator with a frame that puts DeepLinkProvider around its content,
 * and feed campaign links straight to the listener that the provider hands to the attribution
 * service. The start helper builds the stores, spies on the service and renders. It returns
 * follow, which plays a link, and logIn, which turns the guest into a signed-in user. The tests
 * then read the current route or the calls of the login mock, so they cover the path from a
 * reported link to a screen.
 */
import { PortalProvider } from '@gorhom/portal';
import { act, cleanup, render } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { NavigationStore } from '#/navigation/NavigationStore';
import { NavigatorContainer } from '#/navigation/NavigatorContainer';
import { navigationRef } from '#/navigation/navigationRef';
import { attribution } from '#/platform/services/attribution';
import { Text } from '#/platform/text/Text';
import { setRootStore } from '#/root/getRootStore';
import { createFakeNavigationParts } from '../../../../test/doubles/createFakeNavigationParts';
import { DeepLinkProvider } from './DeepLinkProvider';

const Screen = () => <Text>Screen</Text>;
const Frame = ({ children }: React.PropsWithChildren) => (
  <PortalProvider>
    <DeepLinkProvider>{children}</DeepLinkProvider>
  </PortalProvider>
);
const parts = createFakeNavigationParts(Frame, () => Screen);

/** The app with a guest in it, and the campaign links that reach it. */
const start = (isNewer: boolean) => {
  // One observable serves as both authStore and userProfileStore, because Object.assign further
  // down returns this same object. A single change in logIn is therefore seen by both stores at
  // once.
  const user = observable({ isSignedIn: false, isLoggingOut: false, hasScaUser: false });
  // With isNewer every flag is on except those whose key starts with PROFILE_MENU; without it all
  // are off.
  const get = (key: string) => ({ payload: isNewer && !key.startsWith('PROFILE_MENU') });
  const loginWithAuth0Webview = vi.fn(async () => {});
  const stores = {
    navigationStore: new NavigationStore(),
    featureFlagsStore: { get, getStable: get },
    authStore: Object.assign(user, { loginWithAuth0Webview }),
    userProfileStore: user,
    registrationStatusStore: { isPending: false, needsTriage: false, isSignUpInProgress: false },
    onboardingManagerStore: { routing: 'app' },
    portfolioStore: { positions: [], orders: [] },
    toastStore: { clearOnNavigation: () => {} },
    localeStore: { strings: { bottomTabs: {} } },
  };
  const appNavigationStore = new AppNavigationStore(stores as never);
  setRootStore({ foregroundStore: { ...stores, appNavigationStore } } as unknown as RootStore);
  // The spy must be in place before the render, since the provider subscribes in an effect on
  // mount and follow takes the listener from the recorded call.
  const onDeepLink = vi.spyOn(attribution, 'onDeepLink');
  render(<NavigatorContainer parts={parts} />);
  const follow = (target: object) =>
    act(async () => {
      const data = { deep_link_sub1: JSON.stringify(target) };
      // The listener's promise is deliberately left unawaited. A market link stays pending until
      // hasScaUser is true, so waiting for it here would keep logIn from ever being reached.
      onDeepLink.mock.lastCall![0]({ deepLinkStatus: 'FOUND', data });
    });
  const logIn = () =>
    act(async () => runInAction(() => Object.assign(user, { isSignedIn: true, hasScaUser: true })));
  return { follow, logIn, loginWithAuth0Webview, navigationStore: stores.navigationStore };
};

const getScreen = () => navigationRef.current?.getCurrentRoute()?.name;

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  window.history.replaceState(null, '', '/');
});

it.each([false, true])('the markets wait for the login (newer stacks: %s)', async (isNewer) => {
  const { follow, logIn } = start(isNewer);
  await follow({ android: { screen: 'MarketScreen' }, default: { screen: 'Login' } });
  // The android target wins over the default one, so the guest is not sent to the login but stays
  // on Landing while the link waits.
  expect(getScreen()).toBe('Landing');
  await logIn();
  expect(getScreen()).toBe('DiscoveryScreenRefactored');
});

it('a login is for guests', async () => {
  const { follow, logIn, loginWithAuth0Webview } = start(false);
  const target = { ios: { screen: 'MarketScreen' }, default: { screen: 'Login' } };
  await follow(target);
  expect(loginWithAuth0Webview).toHaveBeenCalledOnce();
  await logIn();
  // The same link now finds a signed-in user and does nothing. The one after it names neither
  // android nor a default, so it has no screen to lead to.
  await follow(target);
  await follow({ ios: { screen: 'MarketScreen' } });
  expect(loginWithAuth0Webview).toHaveBeenCalledOnce();
  expect(getScreen()).toBe('HomeScreen');
});

it('nobody is led to the login while the app is locked or retired', async () => {
  const { follow, loginWithAuth0Webview, navigationStore } = start(false);
  const setHasScreens = (hasScreens: boolean) =>
    act(async () => runInAction(() => Object.assign(navigationStore, { hasScreens })));
  await setHasScreens(false);
  await follow({ default: { screen: 'Login' } });
  expect(loginWithAuth0Webview).not.toHaveBeenCalled();
  // The link was held, not dropped: once screens are back it goes on by itself, without a second
  // follow.
  await setHasScreens(true);
  expect(loginWithAuth0Webview).toHaveBeenCalledOnce();
});
