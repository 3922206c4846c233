/*
 * Sends links through the real routes, as createLinkRoutingStore lines them up, and checks what
 * they ask of the app. start() builds one observable state that plays several stores at once, and
 * a list, done, that records navigation, login, account switches and toasts in order. Tests about
 * waiting take something away from that state and put it back midway. Two later tests run
 * LinkRoutingProcess with a bare onLink, and the last one looks at the parsing alone.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import { FcmNotificationsServiceProvider } from '#/features/notifications/stores/FcmNotificationsServiceProvider';
import { localeMap } from '#/localisation/localeMap';
import { logger } from '#/logging/logger';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { pushes } from '#/platform/services/pushMessaging.node';
import { openFromOutside } from '#/platform/web-pages/incomingLinks.node';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import { extractSegmentsFromUrl, parseQueryParams } from '../logic/parseLink';
import { createLinkRoutingStore } from './createLinkRoutingStore';
import { LinkRoutingProcess } from './LinkRoutingProcess';

// Withdrawals therefore show up in the calls of this mock and not in done.
vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn(async () => ({})) }));

/**
 * A logged-in user with an account and a ready app, so no route has to wait. Tests override single
 * values, and some assign START again later to let a held link go on.
 */
const START = {
  hasScaUser: true,
  hasInitialized: true,
  activeAccount: {} as object | undefined,
  activeAccountId: 'default:6',
  isInited: true,
  hasScreens: true,
  hasPendingSessionRecovery: false,
  availableSymbols: new Set(['EURUSD', 'Crude_SB']),
};

/** The links' way through the app, which writes down whatever it is asked to do. */
const start = (overrides: Partial<typeof START> = {}) => {
  // Shallow: only replacing a property is noticed, not a change inside the Set or the account.
  const state = observable({ ...START, ...overrides }, {}, { deep: false });
  const done: unknown[][] = [];
  // Makes a function that writes its name and arguments to done and returns the given result.
  const note =
    <Result>(name: string, result?: Result) =>
    (...values: unknown[]) => {
      done.push([name, ...values]);
      return result as Result;
    };
  const appNavigationStore = {
    navigateToLoginScreen: note('login screen'),
    navigateToPortfolioScreen: note('portfolio'),
    navigateToInstrumentScreen: note('instrument'),
  };
  // Object.assign returns state itself, so authStore is the same object as the other stores, with
  // two members more.
  const rootStore = {
    authStore: Object.assign(state, {
      isLoading: false,
      loginWithAuth0Webview: note('login page', Promise.resolve()),
    }),
    navigationStore: state,
    userProfileStore: state,
    tradingAccountsStore: state,
    activeTradingAccountStore: state,
    appNavigationStore,
    featureFlagsStore: { get: () => ({ payload: false }) as never },
    switchTradingAccountInteractor: {
      // Refuses default:8 and accepts any other account.
      ensureActiveAccount: (id: string) => note('account', id !== 'default:8')(id),
    },
    localeStore: { strings: localeMap.en },
    toastStore: { show: ({ title }: ToastOptions) => note('told')(title) },
    foregroundStore: {
      appNavigationStore,
      symbolTreeStore: {
        initializer: state,
        // A getter, because a plain property would keep the first Set and miss the one that a test
        // puts in later.
        get availableSymbols() {
          return state.availableSymbols;
        },
      },
      mobileSymbolTreeStore: { findCategoryBySymbol: () => 'Forex' },
      tradesTabSelectorStore: { portfolioTabSelectorViewModel: { onTabInteraction: note('tab') } },
    },
  };
  return { store: createLinkRoutingStore(rootStore), state, done };
};

beforeEach(() => {
  // With this domain set, https links to zelvarin.test and its subdomains count as the app's own.
  runInAction(() => {
    kelvoConfigState.primaryDomain = 'zelvarin.test';
  });
});
afterEach(() => {
  vi.useRealTimers();
  // Forgets the calls of launchSca, which is shared by the whole file; the next line takes the
  // spies off the logger.
  vi.clearAllMocks();
  vi.restoreAllMocks();
});

/**
 * The last entry whenever a portfolio opens. For Overview it is the only one, as no tab is set
 * before it.
 */
const portfolio = ['portfolio', { screen: 'ConsolidatedPortfolioScreen' }];

it.each<[string, unknown[][]]>([
  ['zelvarin://Portfolio', [['tab', 'Positions'], portfolio]],
  ['zelvarin://Portfolio?tab=Orders', [['tab', 'Orders'], portfolio]],
  ['ZELVARIN://Portfolio/x//y/?tab=a&tab=Orders#z', [['tab', 'Orders'], portfolio]],
  ['zelvarin://Portfolio?tab=Overview', [portfolio]],
  ['zelvarin://Portfolio?tab=__proto__', [['tab', 'Positions'], portfolio]],
  [
    'zelvarin://Portfolio?accountId=default:7',
    [
      ['account', 'default:7'],
      ['told', 'Trading account 7 is now your active account'],
      ['tab', 'Positions'],
      portfolio,
    ],
  ],
  // The one in use.
  ['zelvarin://Portfolio?accountId=default:6', [['account', 'default:6'], ['tab', 'Positions'], portfolio]],
  ['zelvarin://Portfolio?accountId=default:8', [['account', 'default:8']]],
  [
    'zelvarin://Instrument?symbolId=EURUSD',
    [['instrument', 'deeplink', 'Instrument Screen - EURUSD', 'EURUSD', 'Forex']],
  ],
  [
    'zelvarin://Instrument?symbolId=SpotCrude',
    [['instrument', 'deeplink', 'Instrument Screen - Crude_SB', 'Crude_SB', 'Forex']],
  ],
  ['zelvarin://Instrument?symbolId=XYZ', []],
  ['zelvarin://Instrument?symbolId=%E0%A4%A', []],
  ['zelvarin://Instrument', []],
  // What only looks like one of the app's links.
  ['zelvarin://portfolio', []],
  ['zelvarin://done?next=/Portfolio&x=zelvarin://Portfolio', []],
  ['zelvarin://Portfolio%2F', []],
  ['zelvarin:////x/Portfolio', []],
  ['https://Portfolio', []],
  ['https://www.zelvarin.test/Portfolio', []],
  ['javascript://Portfolio', []],
  ['javascript:Portfolio', []],
  ['file:///Portfolio', []],
  ['zelvarin://Portfolio?af_deeplink=true', []],
  ['Portfolio?tab=Orders', []],
  ['', []],
])('follows %s', async (link, expected) => {
  const { store, done } = start();
  await store.onLink(link);
  expect(done).toEqual(expected);
});

it.each([
  ['zelvarin://withdraw?order=5&a=%26', 'order=5&a=%26'],
  ['https://go.zelvarin.test/withdraw?order=5', 'order=5'],
  ['zelvarin://withdraw', ''],
  ['https://evil.test/withdraw?order=5', undefined],
  ['https://evil.test\\.zelvarin.test/withdraw?order=5', undefined],
  ['https://zelvarin.test@evil.test/withdraw', undefined],
  ['https://notzelvarin.test/withdraw', undefined],
  ['http://zelvarin.test/withdraw', undefined],
  ['javascript:withdraw', undefined],
])('a withdrawal goes on only after a link of our own: %s', async (link, query) => {
  vi.useFakeTimers();
  await start().store.onLink(link);
  // The route answers at once and opens the page 1000 ms later, so nothing has happened when
  // onLink resolves.
  expect(launchSca).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  const request = { pathname: `/wallet/withdrawal/redirect?${query}` };
  // Compared with undefined, because an empty query is a valid case that does open the page.
  expect(vi.mocked(launchSca).mock.calls).toEqual(query === undefined ? [] : [[request]]);
});

it('a withdrawal that cannot go on leaves nothing of its link in the log', async () => {
  vi.useFakeTimers();
  const error = vi.spyOn(logger, 'error').mockImplementation(() => {});
  // The route does not await the opening, so this failure ends in its own catch and never reaches
  // onLink.
  vi.mocked(launchSca).mockRejectedValueOnce(new Error('offline'));
  await start().store.onLink('zelvarin://withdraw?confirmation=SECRET');
  await vi.advanceTimersByTimeAsync(1000);
  expect(error).toHaveBeenCalledOnce();
  // Message and error are joined into one text, so the secret would be found in either.
  expect(error.mock.calls.join()).not.toContain('SECRET');
});

it('a guest is asked to log in, and then only the newest link is followed', async () => {
  const warn = vi.spyOn(logger, 'warn');
  const { store, state, done } = start({ hasScaUser: false, activeAccount: undefined });
  const first = store.onLink('zelvarin://Portfolio?tab=Orders');
  await vi.waitFor(() => expect(done).toEqual([['login page']]));
  // This link lacks the app's scheme, so it asks for no second login. It replaces the first one,
  // which is why first resolves while nobody is logged in.
  const second = store.onLink('https://zelvarin.test/x?token=SECRET');
  await first;
  runInAction(() => {
    state.hasScaUser = true;
  });
  await Promise.resolve();
  // A user without an active account is not enough: the gate still holds the link, so it has not
  // come to the final warning.
  expect(warn).not.toHaveBeenCalled();
  runInAction(() => {
    state.activeAccount = {};
  });
  await second;
  // The login page is still the only entry: the older link to Orders is not opened after the
  // login.
  expect(done).toEqual([['login page']]);
  expect(warn.mock.calls).toEqual([['[LinkRoutingStore] No route matched for: https://zelvarin.test/x']]);
});

it('a user whose session is being restored is not asked to log in', async () => {
  const { store, state, done } = start({ hasScaUser: false, hasPendingSessionRecovery: true });
  const way = store.onLink('zelvarin://Portfolio?tab=Orders');
  // Lets a whole timer turn pass, so that a login page would have been asked for by now.
  await new Promise((resolve) => setTimeout(resolve));
  // Ends the recovery as well, since START has hasPendingSessionRecovery at false.
  runInAction(() => Object.assign(state, START));
  await way;
  expect(done).toEqual([['tab', 'Orders'], portfolio]);
});

// Each row takes away one condition. The first three hold the link at AuthGateRoute, the last one
// inside WithdrawRoute after its delay.
it.each([
  ['a user', { hasScaUser: false }],
  ['the accounts', { hasInitialized: false }],
  ['an active account', { activeAccount: undefined }],
  ['the app to be there', { hasScreens: false }],
])('a withdrawal waits for %s', async (_, missing) => {
  vi.useFakeTimers();
  const { store, state } = start(missing);
  // Not awaited, because in the first three rows it cannot settle before the state is complete.
  store.onLink('zelvarin://withdraw?order=5');
  await vi.advanceTimersByTimeAsync(5000);
  expect(launchSca).not.toHaveBeenCalled();
  runInAction(() => Object.assign(state, START));
  // For a link held at the gate the 1000 ms begin only now; for one that lacked screens they are
  // long over.
  await vi.advanceTimersByTimeAsync(1000);
  expect(launchSca).toHaveBeenCalledOnce();
});

it('an instrument waits for a catalogue that has it, though not for ever', async () => {
  vi.useFakeTimers();
  const error = vi.spyOn(logger, 'error');
  const { store, state, done } = start({ isInited: false, availableSymbols: new Set() });
  const early = store.onLink('zelvarin://Instrument?symbolId=EURUSD');
  await vi.advanceTimersByTimeAsync(5000);
  await early;
  // After 5000 ms the wait rejects, and LinkRoutingStore logs the error instead of passing it to
  // the caller.
  expect(error).toHaveBeenCalledOnce();
  expect(done).toEqual([]);

  const late = store.onLink('zelvarin://Instrument?symbolId=EURUSD');
  // Each link has its own 5000 ms, so at 4000 the second one is still waiting.
  await vi.advanceTimersByTimeAsync(4000);
  // The device has kept it. The connector has not answered yet.
  runInAction(() => {
    // isInited stays false: finding EURUSD in the new Set is enough to end the wait.
    state.availableSymbols = START.availableSymbols;
  });
  await late;
  expect(done).toHaveLength(1);
});

it('hands on what comes from outside once there are screens', async () => {
  const onLink = vi.fn(async () => {});
  const navigationStore = observable({ hasScreens: false });
  const notificationsStore = { initialNotification: null, subscribeNotificationPressed: () => () => {} };
  const process = new LinkRoutingProcess({
    linkRoutingStore: { onLink },
    navigationStore,
    notificationsStore,
  });
  // Nobody has subscribed yet, so the process has to pick this link up as the initial one.
  openFromOutside('zelvarin://Portfolio');
  await process.initializer.start();
  // The start does not wait for the link, which is held until there are screens.
  expect(onLink).not.toHaveBeenCalled();
  runInAction(() => {
    navigationStore.hasScreens = true;
  });
  openFromOutside('zelvarin://Instrument');
  await vi.waitFor(() => expect(onLink).toHaveBeenCalledTimes(2));
  process.initializer.clear();
  // The app starts anew, and nobody has followed another link.
  await process.initializer.start();
  // Still two calls after the second start, so the initial link was not delivered again.
  expect(onLink.mock.calls).toEqual([['zelvarin://Portfolio'], ['zelvarin://Instrument']]);
  process.initializer.clear();
});

it('follows the links of tapped notifications, beginning with the one that has started the app', async () => {
  const onLink = vi.fn(async () => {});
  const notificationsStore = observable({
    initialNotification: undefined as PushNotification | null | undefined,
    subscribeNotificationPressed: new FcmNotificationsServiceProvider().subscribeNotificationPressed,
  });
  const process = new LinkRoutingProcess({
    linkRoutingStore: { onLink },
    navigationStore: { hasScreens: true },
    notificationsStore,
  });
  await process.initializer.start();
  // Arrives after the start, so it is the waiting when in the process that passes it on.
  runInAction(() => {
    notificationsStore.initialNotification = { id: '1', data: { deeplink: 'zelvarin://Portfolio' } };
  });
  // Only the first has a usable link; blank text, a missing value and a number are passed over.
  for (const deeplink of ['zelvarin://Instrument', '  ', undefined, 5]) pushes.opened({ data: { deeplink } });
  process.initializer.clear();
  // After clear() a press no longer reaches the process, so this link must not appear below.
  pushes.opened({ data: { deeplink: 'zelvarin://late' } });
  // follow awaits the screens even if they are there, so the calls come a little after the
  // presses.
  await vi.waitFor(() =>
    expect(onLink.mock.calls).toEqual([['zelvarin://Portfolio'], ['zelvarin://Instrument']]),
  );
});

it('takes links apart the same way everywhere', () => {
  // The user name and the port fall away, empty segments are dropped, and the slash in the query
  // splits nothing.
  expect(extractSegmentsFromUrl('zelvarin://user@Portfolio:80/x//y/?tab=/z')).toEqual([
    'Portfolio',
    'x',
    'y',
  ]);
  // With an empty host the names come from the path alone.
  expect(extractSegmentsFromUrl('zelvarin:///a/b')).toEqual(['a', 'b']);
  // Even a million slashes yield no empty names, just the one behind them.
  expect(extractSegmentsFromUrl(`zelvarin:${'/'.repeat(1_000_000)}a`)).toEqual(['a']);
  expect(extractSegmentsFromUrl('no link')).toEqual([]);
  // The query ends at the #, so c is not read. Of the two values for a the last one counts,
  // decoded to é; b has no value and gets the empty text; the malformed %zz stays as it is.
  expect(parseQueryParams('zelvarin://x?a=1+2&a=%C3%A9&b&%zz=%zz#?c=1')?.queryParams).toEqual({
    a: 'é',
    b: '',
    '%zz': '%zz',
  });
  // A link needs a scheme and a colon; a query alone does not make one.
  expect(parseQueryParams('no link?a=1')).toBeNull();
});
