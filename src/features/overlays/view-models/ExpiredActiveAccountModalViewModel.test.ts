/*
 * Checks when the modal for an expired account is visible and what its buttons set off, against
 * plain objects in place of the stores.
 */
import { expect, it, vi } from 'vitest';
import { ExpiredActiveAccountModalViewModel } from './ExpiredActiveAccountModalViewModel';

/**
 * The defaults describe a situation in which the modal shows, so a test names just what differs.
 * Each entry of temporary makes one account: [true, false] gives a temporary one and a lasting
 * one.
 */
const create = ({ flag = true, expired = true, screen = 'HomeScreen', temporary = [false] } = {}) => {
  const stores = {
    featureFlagsStore: { get: () => ({ payload: flag }) },
    activeTradingAccountStore: { activeAccountId: 'default:8300123', isTradingAccountExpired: expired },
    tradingAccountsStore: { tradingAccounts: temporary.map((isTemporary) => ({ isTemporary })) },
    navigationStore: { currentScreenName: screen },
    appNavigationStore: { navigateToSwitchAccountModal: vi.fn() },
    scaViewModel: { onOpenSCALive: vi.fn(async () => {}) },
    analyticsStore: { track: vi.fn(async () => {}) },
  };
  return { stores, vm: new ExpiredActiveAccountModalViewModel(stores as never) };
};

// The first row keeps the defaults; each later row changes one value, which alone must hide the
// modal.
it.each([
  ['an expired account', {}, true],
  ['an account that can be used', { expired: false }, false],
  ['an expired account without the flag', { flag: false }, false],
  ['the list of accounts', { screen: 'TradingAccountsModal' }, false],
  ['the word that no page for a new account opens', { screen: 'UnsupportedBrowserModal' }, false],
])('%s', (_, situation, isVisible) => {
  expect(create(situation).vm.isModalVisible).toBe(isVisible);
});

it('offers only accounts that somebody could switch to, and a new one', () => {
  expect(create({ temporary: [true] }).vm.isSwitchAccountVisible).toBe(false);
  const { stores, vm } = create({ temporary: [true, false] });
  // The id default:8300123 is shown without its prefix.
  expect([vm.isSwitchAccountVisible, vm.displayAccountId]).toEqual([true, '8300123']);
  vm.onSwitchAccountPress();
  expect(stores.appNavigationStore.navigateToSwitchAccountModal).toHaveBeenCalledWith(
    'Account Expired Modal',
  );
  vm.onCreateAccountPress();
  // No waiting is needed, because onOpenSCA reaches this call before its first pause.
  expect(stores.scaViewModel.onOpenSCALive).toHaveBeenCalledOnce();
  expect(stores.analyticsStore.track).toHaveBeenCalledWith('Button Clicked', {
    type: 'Click',
    link_text: 'Create account',
    location: 'Account Expired Modal',
  });
});
