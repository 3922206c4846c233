import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { NotificationActions } from '#/features/notifications/stores/NotificationActions';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { NavigationPartsContext } from '#/navigation/screens';
import { setRootStore } from '#/root/getRootStore';
import { AppBarNotificationsComponent } from './AppBarNotificationsComponent';

afterEach(cleanup);

const BELL = 'appBarComponent.notificationButton';

const start = ({ isOn = true, hasScreen = true } = {}) => {
  const navigateToNotificationScreen = vi.fn();
  const notificationActions = new NotificationActions({
    tradingAccountsStore: { findTradingAccount: (id) => (id === 'other' ? undefined : {}) },
    activeTradingAccountStore: { activeAccountId: 'mine' },
  });
  setRootStore({
    foregroundStore: {
      notificationActions,
      appNavigationStore: { navigateToNotificationScreen },
      featureFlagsStore: { get: () => ({ payload: isOn }) },
      localeStore: { strings: { notificationScreen: { name: 'Notifications' } } },
    },
  } as never);
  const screens = hasScreen ? { NotificationScreen: () => null } : {};
  render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <NavigationPartsContext value={{ screens, Frame: () => null }}>
        <AppBarNotificationsComponent />
      </NavigationPartsContext>
    </SafeAreaInsetsContext>,
  );
  return { notificationActions, navigateToNotificationScreen };
};

const hasDot = () => screen.queryByTestId(`${BELL}.badge`) !== null;

const receive = (account: string) =>
  act(() =>
    runInAction(() => {
      const entry = { id: account, isRead: false, event: { account, marginLevel: 90 }, eventType: 'x' };
      notificationState.notifications = [entry as never, ...notificationState.notifications];
    }),
  );

it('the bell marks what is new and for this user, until it has been read', () => {
  const { notificationActions, navigateToNotificationScreen } = start();
  expect(hasDot()).toBe(false);
  receive('other');
  expect(hasDot()).toBe(false);
  receive('mine');
  expect(hasDot()).toBe(true);
  act(() => notificationActions.setAllNotificationsToRead());
  expect(hasDot()).toBe(false);
  fireEvent.click(screen.getByTestId(BELL));
  expect(navigateToNotificationScreen).toHaveBeenCalledOnce();
});

it.each([{ isOn: false }, { hasScreen: false }])('there is no bell that leads nowhere: %o', (setting) => {
  start(setting);
  expect(screen.queryByTestId(BELL)).toBeNull();
});
