/*
 * Renders the overlays together around a piece of text that stands for the app, and checks which
 * of them can be reached. Tests change one shared observable and then look at the page. Something
 * counts as out of reach when it has an ancestor with the inert attribute. Since the observable
 * outlives each test, every test has to lower the flags that it raised.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ActionSheets } from '#/modal-host/components/ActionSheets';
import { Text } from '#/platform/text/Text';
import { setRootStore } from '#/root/getRootStore';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { NotificationPermissionComponent } from './components/NotificationPermissionComponent';
import { OTAUpdateComponent } from './components/OTAUpdateComponent';
import { OverlayWrapperComponent } from './components/OverlayWrapperComponent';
import { askToOpenWindow } from './logic/askToOpenWindow';
// They load with their first use, on a cold and busy machine for longer than a hook may take.
import '#/legacy-ui/components/modals/AppModalView';
import '#/legacy-ui/components/modals/BottomSheetModalView';
import '#/modal-host/components/HostedActionSheet';
import './components/ExpiredActiveTradingAccountSheet';
import './components/RateLimitOverlayView';

/**
 * Plays several stores and view models at once, each of which reads its own fields from it. In
 * these tests a lockExpiresAt of 1 brings the lock up and undefined takes it away.
 */
const world = observable({
  shouldShowModal: false,
  shouldShowPrompt: false,
  isTradingAccountExpired: false,
  lockExpiresAt: undefined as number | undefined,
});
const onNotNow = vi.fn();
/**
 * The changes land in one MobX action, inside an asynchronous act, so React has rendered their
 * effects before the test goes on.
 */
const change = (changes: Partial<typeof world>) =>
  act(async () => runInAction(() => Object.assign(world, changes)));

beforeEach(() => {
  // With the flag's payload true and HomeScreen in front, the sheet for an expired account depends
  // on isTradingAccountExpired alone. The empty list of accounts leaves nothing to switch to, so
  // the tests look for Create account.
  const foregroundStore = {
    localeStore: new LocaleStore(),
    navigationStore: { currentScreenName: 'HomeScreen' },
    networkStore: { rateLimitInterceptor: world },
    featureFlagsStore: { get: () => ({ payload: true }) },
    activeTradingAccountStore: world,
    tradingAccountsStore: { tradingAccounts: [] },
    otaUpdateViewModel: world,
    notificationPermissionRequestViewModel: Object.assign(world, { onNotNow }),
  };
  // askToOpenWindow reads localeStore from the root itself, so it is given there as well as in the
  // foreground store.
  setRootStore({ foregroundStore, localeStore: foregroundStore.localeStore } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OverlayHost>
        <OverlayWrapperComponent>
          <Text>Prices</Text>
          <NotificationPermissionComponent />
          <OTAUpdateComponent />
          <ActionSheets />
        </OverlayWrapperComponent>
      </OverlayHost>
    </SafeAreaInsetsContext>,
  );
});
afterEach(cleanup);

// Each row holds a name, the change that starts the trouble, the change that ends it, and a text
// by which the overlay is known.
it.each([
  ['an update', { shouldShowModal: true }, { shouldShowModal: false }, 'Maybe later'],
  [
    'an expired account',
    { isTradingAccountExpired: true },
    { isTradingAccountExpired: false },
    'Create account',
  ],
  ['a connector that refuses calls', { lockExpiresAt: 1 }, { lockExpiresAt: undefined }, /getting you back/],
])('%s keeps people from the app until it is over', async (_, cause, end, text) => {
  await change(cause);
  await screen.findByText(text);
  // Prices stays mounted under the overlay; it is the inert ancestor that keeps people from it.
  await waitFor(() => expect(screen.getByText('Prices').closest('[inert]')).not.toBeNull());
  fireEvent.keyDown(document, { key: 'Escape' });
  // getByText throws when the text is gone, so this line checks that Escape closed nothing.
  screen.getByText(text);
  await change(end);
  await waitFor(() => expect(screen.queryByText(text)).toBeNull());
  await waitFor(() => expect(screen.getByText('Prices').closest('[inert]')).toBeNull());
});

it('whichever comes first, a dialog covers the lock, and the lock covers the expired account', async () => {
  const texts = ['Maybe later', /getting you back/, 'Create account'];
  // A text that is not on the page gives undefined rather than null and drops out, so the result
  // lists what is both present and free of an inert ancestor.
  const findReachable = () => texts.filter((text) => screen.queryByText(text)?.closest('[inert]') === null);
  await change({ shouldShowModal: true });
  await screen.findByText(texts[0]!);
  await change({ lockExpiresAt: 1 });
  await screen.findByText(texts[1]!);
  await change({ isTradingAccountExpired: true });
  await screen.findByText(texts[2]!);
  // All three are mounted by now, and the one that came first is still on top, so the order of
  // arrival does not decide.
  await waitFor(() => expect(findReachable()).toEqual([texts[0]]));

  await change({ shouldShowModal: false });
  await waitFor(() => expect(findReachable()).toEqual([texts[1]]));
  await change({ lockExpiresAt: undefined });
  expect(findReachable()).toEqual([texts[2]]);
  // Focus has to move into the sheet that is uncovered, not stay with the lock that has gone.
  expect(document.activeElement?.getAttribute('aria-label')).toBe('Account expired');
  await change({ isTradingAccountExpired: false });
});

it('the question for notifications can be left with Escape, which puts it off', async () => {
  await change({ shouldShowPrompt: true });
  await screen.findByRole('button', { name: 'Not now' });
  fireEvent.keyDown(document, { key: 'Escape' });
  // The mock does not lower shouldShowPrompt, so the dialog is still up and the next line takes it
  // away.
  expect(onNotNow).toHaveBeenCalledOnce();
  await change({ shouldShowPrompt: false });
});

it('what a press on the sheet of an expired account leads to is asked over that sheet', async () => {
  await change({ isTradingAccountExpired: true });
  await screen.findByText('Create account');
  // Not awaited yet: the promise settles with the press further down, so waiting here would never
  // end.
  const answer = askToOpenWindow();
  const button = await screen.findByRole('button', { name: 'Open window' });
  await waitFor(() => expect(screen.getByText('Create account').closest('[inert]')).not.toBeNull());
  fireEvent.click(button);
  expect(await answer).toBe(true);
  await waitFor(() => expect(screen.getByText('Create account').closest('[inert]')).toBeNull());
  await change({ isTradingAccountExpired: false });
});
