/*
 * Tests the bell against the real notification actions and the shared notification state, with the
 * other stores reduced to what the bell reads. `start` sets up the stores and renders, and
 * `receive` then puts entries into the state as if they had just come in.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { NotificationActions } from '#/features/notifications/stores/NotificationActions';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { setRootStore } from '#/root/getRootStore';
import { AppBarNotificationsComponent } from './AppBarNotificationsComponent';

// Unmounts the bell, so that the next test does not find the old one on the screen. The shared
// notification state is not reset here.
afterEach(cleanup);

const BELL = 'appBarComponent.notificationButton';

const start = ({ isOn = true } = {}) => {
  const navigateToNotificationScreen = vi.fn();
  // The account 'other' is unknown to this user; whatever else is asked for is found.
  const notificationActions = new NotificationActions({
    tradingAccountsStore: { findTradingAccount: (id) => (id === 'other' ? undefined : {}) },
    activeTradingAccountStore: { activeAccountId: 'mine' },
  });
  // The stores must be in place before the render, which reads them at once.
  setRootStore({
    foregroundStore: {
      notificationActions,
      appNavigationStore: { navigateToNotificationScreen },
      featureFlagsStore: { get: () => ({ payload: isOn }) },
      localeStore: { strings: { notificationScreen: { name: 'Notifications' } } },
    },
  } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <AppBarNotificationsComponent />
    </SafeAreaInsetsContext>,
  );
  return { notificationActions, navigateToNotificationScreen };
};

const hasDot = () => screen.queryByTestId(`${BELL}.badge`) !== null;

const receive = (account: string) =>
  act(() =>
    runInAction(() => {
      // The account serves as the id too, so one test should not receive twice for the same
      // account.
      const entry = { id: account, isRead: false, event: { account, marginLevel: 90 }, eventType: 'x' };
      // A new array takes the place of the old one, with the newest entry first.
      notificationState.notifications = [entry as never, ...notificationState.notifications];
    }),
  );

it('the bell marks what is new and for this user, until it has been read', () => {
  const { notificationActions, navigateToNotificationScreen } = start();
  expect(hasDot()).toBe(false);
  // An unread entry alone is not enough: its account has to be one of the user's.
  receive('other');
  expect(hasDot()).toBe(false);
  receive('mine');
  expect(hasDot()).toBe(true);
  act(() => notificationActions.setAllNotificationsToRead());
  expect(hasDot()).toBe(false);
  fireEvent.click(screen.getByTestId(BELL));
  expect(navigateToNotificationScreen).toHaveBeenCalledOnce();
});

// The absence of the bell does not depend on entries left by the test above.
it('there is no bell while its flag is off', () => {
  start({ isOn: false });
  expect(screen.queryByTestId(BELL)).toBeNull();
});
