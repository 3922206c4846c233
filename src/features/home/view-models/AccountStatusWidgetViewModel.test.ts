/*
 * Checks the widget and the banner of the home screen against the same made-up situations, from a
 * guest to a client who trades. createStores turns a short description into stores that keep their
 * real derived rules, and the large table states what both view models must then show. The later
 * tests cover what happens over time: double presses, a new account that is slow to appear, the
 * return to the screen, dismissal and the counting of presses.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { setLogTarget } from '#/logging/logger';
import { setRootStore } from '#/root/getRootStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import { AccountStatusWidgetViewModel } from './AccountStatusWidgetViewModel';
import { ContextualBannerViewModel } from './ContextualBannerViewModel';

vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

/**
 * What is left out matters: no auth means a signed-in user with a finished registration, and no
 * metrics means that the figures are not known yet. An empty status stands for a profile that has
 * not been read, and null positions for an unread portfolio, unlike the default of an empty list.
 */
type Situation = {
  auth?: 'guest' | 'restored' | 'unregistered';
  status?: string;
  verification?: object;
  accounts?: ReturnType<typeof createFakeTradingAccount>[];
  isLoading?: boolean;
  metrics?: { balance: number; totalPl: number };
  positions?: object[] | null;
};

const track = vi.fn();
beforeEach(() => {
  track.mockClear();
  setRootStore({ tradingAccountsStore: { allTradingAccounts: [] } } as never);
});

/** The rules of the stores, over what they would hold. */
const createStores = ({
  auth,
  status = 'client',
  verification = { id: 'verified', quiz: 'verified' },
  accounts = [],
  isLoading = false,
  metrics,
  positions = [],
}: Situation) => {
  // An unregistered user is signed in too, but has a pending registration. A restored session is
  // not authorized yet and still loading, which must not be taken for a guest.
  const isAuthorized = auth === undefined || auth === 'unregistered';
  // The first account is the active one, so the order in a situation counts. The two stores made
  // with Object.create inherit the getters of their classes, which then work on the values fixed
  // here. Those values are read-only: a later Object.assign may add other names, but throws on one
  // of these.
  const stores = {
    accountMetricsStore: { accountMetrics: metrics && { metrics } },
    activeTradingAccountStore: { activeAccount: accounts[0] },
    analyticsStore: { track },
    authStore: { isAuthorized, isLoading: auth === 'restored' },
    featureFlagsStore: { get: () => ({ payload: false }) },
    localeStore: { t: (key: string) => key },
    onboardingManagerStore: { canResume: false },
    portfolioStore: { portfolioData: positions && { positions, orders: [] } },
    registrationStatusStore: { isPending: auth === 'unregistered' },
    tradingAccountsStore: Object.create(TradingAccountsStore.prototype, {
      tradingAccounts: { value: accounts },
      isLoading: { value: isLoading },
      request: { value: { value: isLoading ? undefined : {} } },
      error: { value: undefined },
      onRefresh: { value: async () => accounts },
    }),
    userProfileStore: Object.create(UserProfileStore.prototype, {
      hasScaUser: { value: auth === undefined },
      userProfile: { value: status ? { status } : undefined },
      verification: { value: status ? verification : undefined },
      refresh: { value: async () => {} },
    }),
  };
  // The account status is worked out by its real view model from the same stores, so a change of
  // its rules shows up in the table below as well.
  return { ...stores, accountStatusViewModel: new AccountStatusViewModel(stores as never) } as never;
};

const live = createFakeTradingAccount();
const closed = createFakeTradingAccount({ isFundable: false });
const temporary = createFakeTradingAccount({ isTemporary: true });
const demo = createFakeTradingAccount({ isDemo: true });
/**
 * A profit of 0 beside a balance of 0 reads as an account that has never been used, while a
 * balance of 5 with the same profit is money that waits for a first trade.
 */
const empty = { balance: 0, totalPl: 0 };
const funded = { balance: 5, totalPl: 0 };

/**
 * With everything handed in, these give a waiting state. The other list gives nothing at all in
 * that case, because such a status, even one that is not known, must not promise a review.
 */
const UNDER_REVIEW = ['kyc', 'ev_check', 'kyc_verified'];
const PERHAPS_REFUSED = ['invalid_status', 'rejected', 'closed', 'something_new'];

// A row holds its name, the situation, the state of the widget and the card of the banner, where
// undefined means that nothing is shown. The two may differ on purpose: a demo account with its
// documents under review gives "documentsPending" in the widget but no card. The seven statuses
// from the lists above make three rows apiece, so 21 in all. In "a demo account in use" the demo
// account comes first and is therefore active, so the live one beside it brings up no deposit.
it.each<[string, Situation, string | undefined, string | undefined]>([
  ['a guest', { auth: 'guest' }, 'unauthenticated', undefined],
  ['a session that is still read', { auth: 'restored' }, undefined, undefined],
  ['an open registration', { auth: 'unregistered' }, 'completeRegistration', 'completeRegistration'],

  ['a client without an account', {}, 'goLive', 'noTradingAccount'],
  ['an applicant without one', { status: 'lead_1' }, 'completeApplication', 'noTradingAccount'],
  ['accounts that are still read', { isLoading: true }, undefined, undefined],
  ['an unknown status', { status: '' }, undefined, 'noTradingAccount'],

  [
    'an application',
    { accounts: [temporary], status: 'lead_2' },
    'completeApplication',
    'pendingApplication',
  ],
  [
    'an application beside a demo account',
    { accounts: [demo, temporary], status: 'lead_2' },
    'completeApplication',
    'pendingApplication',
  ],
  ['a review', { accounts: [temporary], status: 'lead_5' }, 'documentsPending', 'pendingApproval'],

  ...([...UNDER_REVIEW, ...PERHAPS_REFUSED].flatMap((status) => [
    [
      `"${status}" with open questions`,
      { accounts: [temporary], status, verification: { legal: 'pending', id: 'verified' } },
      'completeApplication',
      'pendingApplication',
    ],
    [
      `"${status}" with a document to show, beside a demo account`,
      { accounts: [demo, temporary], status, verification: { legal: 'verified', webIdUrl: '/id' } },
      'completeVerification',
      'pendingApplication',
    ],
    [
      `"${status}" with everything handed in`,
      { accounts: [temporary], status, verification: { tradingExperience: 'skipped', id: 'verified' } },
      ...(UNDER_REVIEW.includes(status) ? ['documentsPending', 'pendingApproval'] : [undefined, undefined]),
    ],
  ]) as [string, Situation, string | undefined, string | undefined][]),
  ['a client whose account is just being opened', { accounts: [temporary] }, undefined, undefined],

  ['a demo account', { accounts: [demo] }, 'goLive', 'demoToLive'],
  ['one that is read again', { accounts: [demo], isLoading: true }, 'goLive', 'demoToLive'],
  [
    'an approved identity without the quiz',
    { accounts: [demo], status: 'lead_4', verification: { electronicallyVerified: true, quiz: 'pending' } },
    'goLive',
    'demoToLive',
  ],
  [
    'no quiz yet',
    { accounts: [demo], status: 'lead_5', verification: { quiz: 'uninitialized' } },
    'knowledgeCheck',
    'demoToLive',
  ],
  [
    'documents under review',
    { accounts: [demo], status: 'lead_5', verification: { quiz: 'verified' } },
    'documentsPending',
    undefined,
  ],
  [
    'a quiz that is passed',
    { accounts: [demo], status: 'lead_4', verification: { quiz: 'verified' } },
    'completeVerification',
    'demoToLive',
  ],
  [
    'a document to send',
    { accounts: [demo], status: 'lead_4', verification: { quiz: 'failed', requireDocument: true } },
    'completeVerification',
    'demoToLive',
  ],
  [
    'no document to send',
    {
      accounts: [demo],
      status: 'lead_4',
      verification: { quiz: 'failed', requireDocument: true, id: 'skipped' },
    },
    undefined,
    'demoToLive',
  ],

  ['an empty live account', { accounts: [live], metrics: empty }, 'fund', 'firstTimeDeposit'],
  ['one that takes no money', { accounts: [closed], metrics: empty }, undefined, undefined],
  ['one with money', { accounts: [closed], metrics: funded }, 'pushToTrade', 'pushToTrade'],
  ['unknown figures', { accounts: [live] }, undefined, undefined],
  ['unknown trades', { accounts: [live], metrics: funded, positions: null }, undefined, undefined],
  ['an open trade', { accounts: [live], metrics: funded, positions: [{}] }, undefined, undefined],
  ['past trades', { accounts: [live], metrics: { balance: 0, totalPl: -9 } }, undefined, undefined],
  ['a demo account in use', { accounts: [demo, live], metrics: funded }, undefined, undefined],
  [
    'a live account under review',
    { accounts: [live], metrics: empty, status: 'lead_5', verification: {} },
    'completeVerification',
    'firstTimeDeposit',
  ],
])('%s', (_, situation, state, card) => {
  // Both view models read the same stores, but the widget keeps a banner of its own, so neither
  // result depends on the other object.
  const stores = createStores(situation);
  expect(new AccountStatusWidgetViewModel(stores).widgetState).toBe(state);
  expect(new ContextualBannerViewModel(stores).card).toBe(card);
});

it('quick presses open one page and count once, and a failure sets the button free', async () => {
  // The failure below is logged by the widget, and this keeps it out of the test output.
  setLogTarget(() => {});
  const page = createDeferred<never>();
  vi.mocked(launchSca).mockReset().mockReturnValue(page.promise);
  const widget = new AccountStatusWidgetViewModel(createStores({ accounts: [live], metrics: empty }));
  // Both presses happen before the page answers. The first one sets the widget busy, and the
  // second returns before it is tracked or opens anything, hence one call and one event.
  const presses = [widget.onCtaPress(), widget.onCtaPress()];
  expect(widget.isCtaBusy).toBe(true);
  page.reject(new Error('no address'));
  // This resolves although the page was rejected, because a press swallows the error once it is
  // logged. A button may thus call it without a catch.
  await Promise.all(presses);
  expect(widget.isCtaBusy).toBe(false);
  expect(vi.mocked(launchSca).mock.calls).toEqual([[{ pathname: '/wallet/deposit/account' }, {}]]);
  expect(track).toHaveBeenCalledExactlyOnceWith('Button Clicked', {
    type: 'Click',
    link_text: 'homeScreen.accountStatusWidget.fund.cta',
    location: 'Home - Account Status Widget',
    screen_id: 'Home - Account Status Widget',
  });
});

it('an account that was just made is looked for until it is found, and nobody is asked to make another', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.mocked(launchSca)
    .mockReset()
    .mockResolvedValue({ type: 'success', searchParams: { accountId: '6000' } });
  // The first renewal fails and the first search finds nothing, so the press succeeds only if it
  // goes on after both.
  const refreshAfterAccountCreation = vi.fn(async () => []).mockRejectedValueOnce(new Error('no renewal'));
  const ensureActiveAccount = vi.fn(() => true).mockReturnValueOnce(false);
  // The stores come typed as never, and this annotation gives them enough shape to be patched.
  const stores: { tradingAccountsStore: object } = createStores({ accounts: [demo] });
  Object.assign(stores.tradingAccountsStore, { refreshAfterAccountCreation });
  Object.assign(stores, { switchTradingAccountInteractor: { ensureActiveAccount } });
  const widget = new AccountStatusWidgetViewModel(stores as never);
  const press = widget.onCtaPress();
  // The clock is moved before the press is awaited, since waiting first would hang on timers that
  // nobody advances. After 500 ms the account is still missing and the button busy; by 1000 ms the
  // second search has found it. Exactly two searches for "default:6000" show that it stops there.
  await vi.advanceTimersByTimeAsync(500);
  expect(widget.isCtaBusy).toBe(true);
  await vi.advanceTimersByTimeAsync(500);
  await press;
  expect(ensureActiveAccount.mock.calls).toEqual([['default:6000'], ['default:6000']]);
  expect(widget.isCtaBusy).toBe(false);
});

it.each([
  ['a demo account', [demo], 1],
  ['an account that the broker still had to open', [demo, temporary], 1],
  ['a live account', [live], 0],
])('a return to Home finds a live account that may be new: beside %s', (_, accounts, count) => {
  // The spy sits on the prototype because the fake store inherits reload from it. It has to be
  // restored, or it would stay in place for the tests that follow.
  const reload = vi.spyOn(TradingAccountsStore.prototype, 'reload').mockResolvedValue();
  onTestFinished(() => reload.mockRestore());
  // With a demo account alone the list of live ones is empty, which counts as having nothing but
  // temporary ones, so the accounts are read again. A real live account ends the search.
  new AccountStatusWidgetViewModel(createStores({ accounts })).onScreenFocus();
  expect(reload).toHaveBeenCalledTimes(count);
});

it('a dismissed step stays away, and what is not the user’s to decide cannot be dismissed', () => {
  const widget = new AccountStatusWidgetViewModel(createStores({ accounts: [demo] }));
  widget.onDismiss();
  expect(widget.isVisible).toBe(false);
  // This account waits for the broker, so its state is a lasting one and the dismissal is ignored
  // without an error.
  const review = new AccountStatusWidgetViewModel(createStores({ accounts: [temporary], status: 'lead_5' }));
  review.onDismiss();
  expect(review.isVisible).toBe(true);
});

// The number is how many events are expected. A temporary account makes the card one that cannot
// be dismissed, and the banner does not count presses on such a card.
it.each<[string, Situation, number]>([
  ['a deposit, once the user is back', { accounts: [live], metrics: empty }, 1],
  ['an application, the only thing to do', { accounts: [temporary], status: 'lead_2' }, 0],
])('the banner counts %s', async (_, situation, count) => {
  const page = createDeferred<never>();
  vi.mocked(launchSca).mockReset().mockReturnValue(page.promise);
  const banner = new ContextualBannerViewModel(createStores(situation));
  const presses = [banner.onButtonPress('Go on'), banner.onButtonPress('Go on')];
  // Nothing is counted while the page is open. The event follows the step, even when the user
  // comes back with "cancel", and the second press adds neither a page nor an event.
  expect(track).not.toHaveBeenCalled();
  page.resolve({ type: 'cancel' } as never);
  await Promise.all(presses);
  expect(launchSca).toHaveBeenCalledOnce();
  expect(track).toHaveBeenCalledTimes(count);
});
