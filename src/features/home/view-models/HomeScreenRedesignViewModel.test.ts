/*
 * Checks which widgets the home screen has for whom, how seldom that answer changes, and what a
 * pull to refresh reads. `createStores` gives a signed-in client with a live account and all flags
 * on, and the tests replace single stores or spy on single requests from there. The widgets are
 * read through the names in `WIDGETS`, so the tests look at the same getters in the same order.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { RequestStore } from '#/state/RequestStore';
import { HomeScreenRedesignViewModel } from './HomeScreenRedesignViewModel';

/**
 * Built anew at each call, so that a spy or a changed flag in one test does not reach the next.
 */
const createStores = () => {
  const createRequest = () => new RequestStore(vi.fn(async () => []));
  return {
    accountStatusViewModel: { hasNoTradingAccount: false, isTemporaryAccount: false },
    activeTradingAccountStore: { activeAccount: { isDemo: false } as { isDemo: boolean } | undefined },
    authStore: { isAuthorized: true },
    featureFlagsStore: { get: (_flag: string) => ({ payload: true }) },
    homeStore: { onRefresh: vi.fn(async () => {}) },
    priceAlertAvailabilityViewModel: { isPriceAlertAvailable: true },
    priceAlertStore: { getAlertsRequest: createRequest(), getTriggeredAlertsRequest: createRequest() },
    userProfileStore: { userProfile: { status: 'client' } },
    watchlistStore: {
      getForYouWatchlistRequest: createRequest(),
      getPrivateWatchlistsRequest: createRequest(),
      getPublicWatchlistsRequest: createRequest(),
      getTrendingWatchlistRequest: createRequest(),
    },
  };
};

const WIDGETS = {
  summary: 'isAccountSummaryWidgetEnabled',
  payments: 'isPaymentsWidgetEnabled',
  portfolio: 'isPortfolioWidgetEnabled',
  watchlists: 'isWatchlistWidgetEnabled',
  alerts: 'isPriceAlertsWidgetEnabled',
  news: 'isNewsWidgetEnabled',
} as const;

// The changes replace whole stores, not single fields: `{}` for the trading account store means no
// active account, and a changed account status has to name each field it still needs. The expected
// names stand in the order of `WIDGETS`. A guest keeps the portfolio, while a client without an
// account loses it. An applicant without an account keeps it too.
it.each<[string, object, (keyof typeof WIDGETS)[]]>([
  ['a client', {}, ['summary', 'payments', 'portfolio', 'watchlists', 'alerts', 'news']],
  [
    'a demo account',
    { activeTradingAccountStore: { activeAccount: { isDemo: true } } },
    ['summary', 'portfolio', 'watchlists', 'alerts', 'news'],
  ],
  [
    'a guest',
    { authStore: { isAuthorized: false }, activeTradingAccountStore: {} },
    ['portfolio', 'watchlists', 'news'],
  ],
  [
    'a client without an account',
    { accountStatusViewModel: { hasNoTradingAccount: true }, activeTradingAccountStore: {} },
    ['watchlists', 'news'],
  ],
  [
    'an applicant without an account',
    {
      accountStatusViewModel: { hasNoTradingAccount: true },
      activeTradingAccountStore: {},
      userProfileStore: { userProfile: { status: 'lead' } },
    },
    ['summary', 'portfolio', 'watchlists', 'news'],
  ],
  [
    'a temporary account',
    { accountStatusViewModel: { hasNoTradingAccount: false, isTemporaryAccount: true } },
    ['summary', 'payments', 'portfolio', 'watchlists', 'news'],
  ],
])('%s has the widgets that fit', (_, changes, expected) => {
  const viewModel = new HomeScreenRedesignViewModel({ ...createStores(), ...changes } as never);
  // An empty array adds nothing when flattened, so a hidden widget leaves no gap.
  const shown = Object.entries(WIDGETS).flatMap(([name, isShown]) => (viewModel[isShown] ? name : []));
  expect(shown).toEqual(expected);
});

it('the screen is drawn again when a widget comes or goes, not when the same profile, account and flags come anew', () => {
  // Held by reference: putting in a copy with the same fields counts as a change, which is what
  // the test needs to provoke.
  const stores = observable(
    { account: { isDemo: false }, profile: { status: 'client' }, flag: { payload: true } },
    {},
    { deep: false },
  );
  const viewModel = new HomeScreenRedesignViewModel({
    ...createStores(),
    activeTradingAccountStore: {
      // A getter, so that each read goes to the observable. A plain property would hold the first
      // account for good, and the later change would not be noticed.
      get activeAccount() {
        return stores.account;
      },
    },
    featureFlagsStore: { get: () => stores.flag },
    userProfileStore: {
      get userProfile() {
        return stores.profile;
      },
    },
  } as never);
  // `filter` reads all six getters at each run, so the autorun depends on every one of them, also
  // on those that are false.
  const draw = vi.fn(() => Object.values(WIDGETS).filter((isShown) => viewModel[isShown]));
  const stop = autorun(draw);
  runInAction(() => {
    // Three new objects with the old content. The getters are worked out again, but give the same
    // booleans, so nothing is drawn.
    stores.account = { ...stores.account };
    stores.profile = { ...stores.profile };
    stores.flag = { ...stores.flag };
  });
  expect(draw).toHaveBeenCalledOnce();
  runInAction(() => {
    // A demo account has no payments widget: one boolean turns, and that makes the second drawing.
    stores.account = { isDemo: true };
  });
  expect(draw).toHaveBeenCalledTimes(2);
  stop();
});

it('a pull reads only what is shown, and a failure ends it without a word', async () => {
  const stores = createStores();
  stores.featureFlagsStore.get = (flag) => ({ payload: flag !== 'HOME_SCREEN_PRICE_ALERT_WIDGET_2026_04' });
  const fetchAlerts = vi.spyOn(stores.priceAlertStore.getAlertsRequest, 'fetch');
  const fetchLists = vi
    .spyOn(stores.watchlistStore.getPublicWatchlistsRequest, 'fetch')
    .mockRejectedValue(new Error('down'));
  const viewModel = new HomeScreenRedesignViewModel(stores as never);
  // Not awaited yet, so that the refresh can be seen under way.
  const refreshing = viewModel.onRefresh();
  expect(viewModel.isRefreshing).toBe(true);
  // The second pull comes while the first runs and starts nothing, hence the single calls below.
  // Awaiting both would also fail the test if the rejected watchlist request got through.
  await Promise.all([refreshing, viewModel.onRefresh()]);
  expect(viewModel.isRefreshing).toBe(false);
  expect(stores.homeStore.onRefresh).toHaveBeenCalledOnce();
  expect(fetchLists).toHaveBeenCalledOnce();
  expect(fetchAlerts).not.toHaveBeenCalled();
});
