/*
 * Checks that a fund button is tracked first and then leads to the right place, and that a page
 * which fails to open is logged. `setUp` builds the model on stores that append to one shared
 * `steps` array, so a single comparison covers both what happened and in which order.
 */
import { expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { setLogTarget } from '#/logging/logger';
import { setRootStore } from '#/root/getRootStore';
import { PortfolioActionButtonViewModel } from './PortfolioActionButtonViewModel';

// `launchDeposit` is not mocked; it ends in this mocked `launchSca`, which is how the live case
// comes to record a pathname.
vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

const setUp = ({ isDemo = false, isFlagOn = false, isGuest = false } = {}) => {
  const steps: string[] = [];
  vi.mocked(launchSca).mockImplementation(async ({ pathname }) => {
    steps.push(String(pathname));
    return { type: 'success' };
  });
  setRootStore({ tradingAccountsStore: { allTradingAccounts: [] } } as never);
  const model = new PortfolioActionButtonViewModel({
    activeTradingAccountStore: { activeAccount: { isDemo }, activeAccountId: 'default:1001' },
    analyticsStore: {
      track: (_: string, event: Record<string, string>) =>
        steps.push(`${event.link_text} in ${event.location}`),
    },
    featureFlagsStore: { get: () => ({ payload: isFlagOn }) },
    appNavigationStore: {
      navigateToDeposit: () => steps.push('deposit screen'),
      navigateToLoginScreen: () => steps.push('log-in'),
    },
    authStore: { isAuthorized: !isGuest, hasPendingSessionRecovery: false },
    scaViewModel: { refreshAccounts: async () => steps.push('accounts read again') },
  } as never);
  return { model, steps };
};

// The third row shows that a demo account gets its page even with the flag on, and that
// 'default:1001' becomes 1001 in the path.
it.each([
  [{}, ['/wallet/deposit/account', 'accounts read again']],
  [{ isFlagOn: true }, ['deposit screen']],
  [{ isDemo: true, isFlagOn: true }, ['/accounts/demo/1001/deposit', 'accounts read again']],
  [{ isFlagOn: true, isGuest: true }, ['log-in']],
])('a deposit with %o is reported and leads to %j', async (options, way) => {
  const { model, steps } = setUp(options);
  model.onDepositPress();
  // `onDepositPress` returns no promise, so the later steps have to be waited for.
  await vi.waitFor(() => expect(steps).toEqual(['Deposit in Portfolio', ...way]));
});

it('a page that does not open is only logged', async () => {
  const log: string[] = [];
  setLogTarget((_, message) => log.push(message));
  const { model, steps } = setUp();
  // Has to come after `setUp`, which installs an implementation that succeeds.
  vi.mocked(launchSca).mockRejectedValue(new Error('no address'));
  model.onWithdrawPress('Home');
  expect(steps).toEqual(['Withdraw in Home']);
  await vi.waitFor(() =>
    expect(log).toEqual(['[PortfolioActionButtonViewModel] Error launching withdraw SCA:']),
  );
});
