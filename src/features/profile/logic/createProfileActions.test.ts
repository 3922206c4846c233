/*
 * Checks the profile actions by the order of their effects. The fake stores and the mocked page
 * launcher write into one shared `steps` list, which the tests compare with the expected way
 * before they look at the drawer. The list and the drawer's state outlive a single test, so both
 * are reset before each one. The last test covers the address of the form for problems, which
 * depends on an environment value.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { env } from '#/network/config/env';
import { ProfileDrawerActions, profileDrawerState } from '../stores/profileDrawerState';
import { createProfileActions } from './createProfileActions';
import { createSubmitIssueUrl } from './createSubmitIssueUrl';

vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

const QUICK_DEPOSIT = 'QUICK_DEPOSIT_SCREEN_2026_02';
const FORCED_RENEWAL = 'FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08';

const steps: string[] = [];
const note = (step: string) => () => void steps.push(step);
/**
 * Notes the step and then rejects, so the cases with `reload` also prove that a failed reload does
 * not make the action fail.
 */
const fail = (step: string) => async () => {
  steps.push(step);
  throw new Error('no network');
};

/**
 * At most one flag is on per test, and it reads the same through `get` and `getStable`. `result`
 * is what the opened page reports back.
 */
const createActions = ({ flag = '', result = { type: 'success' } as object } = {}) => {
  vi.mocked(launchSca).mockImplementation(async ({ pathname }) => {
    steps.push(String(pathname));
    return result as never;
  });
  const get = (name: string) => ({ payload: name === flag });
  // The cast lets the fakes leave out stores such as `authStore`. A test for an action that uses
  // more of them has to add them here.
  return createProfileActions({
    analyticsStore: { track: () => {} },
    appNavigationStore: { navigateToDeposit: note('deposit screen') },
    featureFlagsStore: { get, getStable: get },
    switchTradingAccountInteractor: { ensureActiveAccount: (id: string) => steps.push(id) },
    tradingAccountsStore: {
      onRefresh: fail('reload'),
      refreshAfterAccountCreation: note('renew and reload'),
    },
  } as never);
};

beforeEach(() => {
  // Emptied in place, because the fakes push into this very array.
  steps.length = 0;
  ProfileDrawerActions.setProfileMenuOpen(true);
});

afterEach(() => {
  env.SERVICE_DESK_ADDRESS = undefined;
});

// The same deposit flag changes only the live deposit, which then goes to the app's own screen
// with no reload. In the first case the id `default:123` becomes `123` in the path.
it.each([
  ['depositDemo', { flag: QUICK_DEPOSIT }, ['/accounts/demo/123/deposit', 'reload']],
  ['depositLive', {}, ['/wallet/deposit/account', 'reload']],
  ['depositLive', { flag: QUICK_DEPOSIT }, ['deposit screen']],
  ['withdraw', { flag: QUICK_DEPOSIT }, ['/wallet/withdrawal/method', 'reload']],
] as const)('%s with %j leads to %j and closes the drawer', async (type, options, way) => {
  await createActions(options).onFundPress(type, 'default:123');
  expect(steps).toEqual(way);
  expect(profileDrawerState.isOpen).toBe(false);
});

it('leaves the drawer open for somebody who closes the page', async () => {
  await createActions({ result: { type: 'cancel' } }).onViewProfile('viewProfile');
  expect(steps).toEqual(['/my-profile']);
  expect(profileDrawerState.isOpen).toBe(true);
});

const newAccount = { type: 'success', searchParams: { accountId: '77' } };

// The drawer closes in all three cases, even after a cancel. A failed reload still leads on to
// `default:77`, and the renewal flag replaces the plain reload.
it.each([
  ['is closed', { result: { type: 'cancel' } }, []],
  ['makes an account that fails to load', { result: newAccount }, ['reload', 'default:77']],
  [
    'makes one that needs new tokens',
    { result: newAccount, flag: FORCED_RENEWAL },
    ['renew and reload', 'default:77'],
  ],
])('when the page of accounts %s', async (_, options, after) => {
  await createActions(options).onTradeAccountPress('live');
  expect(steps).toEqual(['/accounts/live', ...after]);
  expect(profileDrawerState.isOpen).toBe(false);
});

it('fills in the form for problems, where there is one', () => {
  expect(createSubmitIssueUrl('1.2.3', 'ios')).toBeUndefined();
  env.SERVICE_DESK_ADDRESS = 'https://desk.test/';
  // The slash at the end of the address is not doubled, and the plus sign is written as `%2B`,
  // because a bare plus in a query can be read as a space.
  expect(createSubmitIssueUrl('1.2.3+4', 'ios')).toBe(
    'https://desk.test/servicedesk/customer/portal/17/group/70/create/252?customfield_10198=1.2.3%2B4&customfield_10197=10622',
  );
  expect(createSubmitIssueUrl('1.2.3', 'android')).toMatch(/=10623$/);
});
