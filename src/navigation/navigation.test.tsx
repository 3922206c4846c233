/*
 * Drives AppNavigationStore in a DOM, with fake screens that draw their own name, and reads the
 * outcome from navigationRef, NavigationStore and the page. Each test calls start, which builds
 * the stores, sets the root store and renders the container, and then takes its steps through
 * change. The browser's address and brokenScreen outlive a render: a hook resets the address
 * before each test, while brokenScreen has to be cleared by the test that sets it.
 */
import { PortalProvider } from '@gorhom/portal';
import { DrawerActions } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { Text } from '#/platform/text/Text';
import { setRootStore } from '#/root/getRootStore';
import { KitProvider } from '#/ui-kit/KitProvider';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { createFakeNavigationParts } from '../../test/doubles/createFakeNavigationParts';
import { AppNavigationStore } from './AppNavigationStore';
import { isDrawerOpen } from './isDrawerOpen';
import { NavigationStore } from './NavigationStore';
import { NavigatorContainer } from './NavigatorContainer';
import { navigationRef } from './navigationRef';
import type { RouteName } from './routeParams';

const Frame = ({ children }: React.PropsWithChildren) => <PortalProvider>{children}</PortalProvider>;
/**
 * The screen or part that is to throw while it is drawn. No hook clears it, so a value left behind
 * would break that screen in later tests too.
 */
let brokenScreen: RouteName | 'ProfileMenuDrawer' | 'BesideTabs' | undefined;
/**
 * The name is compared at each drawing, not when the screen is made. So a test can break a screen
 * after start, and mend it again before a retry.
 */
const createScreen = (name: typeof brokenScreen) => () => {
  if (name === brokenScreen) throw new Error(`no ${name}`);
  return <Text testID={name}>{name}</Text>;
};
/**
 * The two parts of its own come after the spread, so they win over fakes of the same name and can
 * be broken through brokenScreen.
 */
const parts = {
  ...createFakeNavigationParts(Frame, createScreen),
  ProfileMenuDrawer: createScreen('ProfileMenuDrawer'),
  BesideTabs: createScreen('BesideTabs'),
};

/** The navigation with screens that only say their names, and the stores that decide between them. */
const start = (flags: Record<string, boolean> = {}, user: object = {}, reportFailure?: () => void) => {
  // The flags of a test come last and can switch the default off, as the test of watchlists does
  // with false.
  const values = observable({ WATCHLISTS_PHASE_2_2026_02: true, ...flags } as Record<string, boolean>);
  // A flag that nobody has set reads as false, and both readers of the flag store share this one
  // function.
  const read = (key: string) => ({ payload: values[key] ?? false });
  // The same user object is spread into the stores for sign-in, registration and onboarding. One
  // literal such as { isSignedIn: true, isPending: true, routing: 'onboarding' } can thereby set
  // all three, and each store simply carries a few keys that belong to the others.
  const stores = {
    navigationStore: new NavigationStore(),
    featureFlagsStore: { get: read, getStable: read },
    authStore: observable({ isSignedIn: true, isLoggingOut: false, ...user }),
    registrationStatusStore: observable({
      isPending: false,
      needsTriage: false,
      isSignUpInProgress: false,
      ...user,
    }),
    onboardingManagerStore: observable({ routing: 'app', ...user }),
    analyticsStore: { track: vi.fn() },
    toastStore: { clearOnNavigation: vi.fn() },
    localeStore: {
      strings: {
        bottomTabs: { home: 'Start', watchList: 'Watchlist', discover: 'Discover', portfolio: 'Portfolio' },
      },
    },
    portfolioStore: observable({ positions: [] as object[], orders: [] as object[] }),
    chartSessionStore: { markNeedsRepaintOnReturn: vi.fn() },
    recentlyViewedSymbolsStore: { addRecentlyViewedSymbol: vi.fn() },
    symbolListStore: { get: () => undefined },
  };
  const appNavigationStore = new AppNavigationStore(stores as never);
  const foregroundStore = { ...stores, appNavigationStore };
  // NavigatorContainer gets only its parts as a prop, so the stores have to be in the root before
  // the first render.
  setRootStore({ foregroundStore } as unknown as RootStore);
  render(
    <KitProvider theme={lightTheme} reportFailure={reportFailure}>
      <NavigatorContainer parts={parts} />
    </KitProvider>,
  );
  return { ...stores, appNavigationStore };
};

/**
 * The action makes several changes reach the observers as one: isPending and needsTriage, set
 * together, are never seen half done. The async act then lets effects and promises settle before
 * the test goes on.
 */
const change = (action: () => void) => act(async () => runInAction(action));
const getRoute = () => navigationRef.current?.getCurrentRoute();

// A start opens the screen that the address names, so an address left at /discover would make the
// next test begin there instead of on HomeScreen.
beforeEach(() => window.history.replaceState(null, '', '/'));
afterEach(cleanup);

it('leads everywhere and back again, with one set of tabs', async () => {
  const { appNavigationStore: app, navigationStore } = start();
  expect(getRoute()?.name).toBe('HomeScreen');
  expect(navigationStore.isInitialized).toBe(true);

  await change(() => app.navigateToDiscoverScreen());
  expect(navigationStore.getActiveMainTab()).toBe('Discover');
  // The alerts open inside the tab, so a tab's stack still has the focus.
  await change(() => app.navigateToPriceAlertCenterScreen('pending'));
  expect(getRoute()).toMatchObject({ name: 'PriceAlertCenterScreen', params: { initialTab: 'pending' } });
  expect(navigationStore.isFocusedWithinMainStackTab()).toBe(true);

  // A web page lies outside the tabs: the focus within them is lost, yet Discover is still
  // remembered as the active one.
  await change(() => app.navigateToWebView({ title: 'Help', link: 'https://www.zelvarin.com/help' }));
  expect(navigationStore.isFocusedWithinMainStackTab()).toBe(false);
  expect(navigationStore.getActiveMainTab()).toBe('Discover');

  await change(() => app.navigateToSwitchAccountModal('Home'));
  expect(navigationStore.isModalStackFocused()).toBe(true);
  await change(() => app.navigateToScaWebView({ title: 'My Account', link: 'https://my.zelvarin.com' }));
  expect(getRoute()?.name).toBe('ScaWebView');
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('TradingAccountsModal');

  // Asked for from inside a modal, the portfolio has to come up in the tabs that are already
  // there.
  await change(() => app.navigateToPortfolioScreen({ screen: 'ConsolidatedPortfolioScreen' }));
  expect(navigationStore.currentScreenName).toBe('ConsolidatedPortfolioScreen');
  // The whole state is searched as text, at any depth. A second set of tabs pushed on top would
  // give two matches.
  const names = JSON.stringify(navigationRef.current?.getRootState()).match(/"name":"MainStackTabs"/g);
  expect(names).toHaveLength(1);

  await change(() => app.resetToDiscoverTab());
  expect(getRoute()?.name).toBe('DiscoveryScreenRefactored');
  // The way back leads to the first tab, not to what was open before.
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('HomeScreen');
});

// A store without a container has no screens, and unmounting the container takes them away again.
// The flag therefore has to follow the mounting, not just be set once.
it('has screens, for which links from outside wait, only while they are drawn', () => {
  expect(new NavigationStore().hasScreens).toBe(false);
  const { navigationStore } = start();
  expect(navigationStore.hasScreens).toBe(true);
  cleanup();
  expect(navigationStore.hasScreens).toBe(false);
});

it('a screen that cannot be drawn leaves the others alone, and is tried again on request', async () => {
  // React logs errors that a boundary has caught, which would fill the output of a test that
  // causes them on purpose.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const reportFailure = vi.fn();
  const { appNavigationStore: app } = start({}, {}, reportFailure);
  brokenScreen = 'PriceAlertCenterScreen';
  await change(() => app.navigateToPriceAlertCenterScreen('pending'));
  // getByTestId throws when it finds nothing, so this line is a check by itself: the screen below
  // is still drawn.
  screen.getByTestId('HomeScreen');
  // The first retry meets a screen that is still broken. It has then failed at the opening and at
  // the retry, and one report is expected for both.
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(reportFailure).toHaveBeenCalledOnce();
  // Mended before the second press, since the screen looks at this variable when it is drawn
  // again.
  brokenScreen = undefined;
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }));
  screen.getByTestId('PriceAlertCenterScreen');
});

it.each(['ProfileMenuDrawer', 'BesideTabs'] as const)(
  '%s, when it cannot be drawn, takes no screen along',
  (part) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Set before start, because these parts are drawn along with the first render. It is cleared
    // before the check, so that a failing check leaves nothing broken for the next test.
    brokenScreen = part;
    start({}, {}, vi.fn());
    brokenScreen = undefined;
    screen.getByTestId('HomeScreen');
  },
);

it('a page shows the header that it is opened with, and what is open can be written down', async () => {
  const { appNavigationStore: app } = start();
  // The header is chosen by a param of the route. Both the page and the "Deposit" header are
  // expected exactly once, so neither is missing nor drawn twice.
  await change(() => app.navigateToScaWebView({ title: 'Pay', link: 'x', screenHeader: 'quickDeposit' }));
  expect([screen.getAllByTestId('ScaWebView').length, screen.getAllByTestId('Deposit').length]).toEqual([
    1, 1,
  ]);
  const state = navigationRef.current?.getRootState();
  // JSON drops functions and turns a Map into an empty object, so a state holding such things
  // would not equal its copy. toEqual overlooks keys that are merely undefined.
  expect(JSON.parse(JSON.stringify(state))).toEqual(state);
});

it('the step back from an open drawer closes it, and leaves the tab below it alone', async () => {
  const { appNavigationStore: app } = start();
  await change(() => app.navigateToDiscoverScreen());
  await change(() => navigationRef.current?.dispatch(DrawerActions.openDrawer()));
  expect(isDrawerOpen()).toBe(true);
  // Two steps back are needed from here: the first only closes the drawer and stays on Discover,
  // the second leaves the tab for HomeScreen.
  await change(() => app.navigateBack());
  expect([isDrawerOpen(), getRoute()?.name]).toEqual([false, 'DiscoveryScreenRefactored']);
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('HomeScreen');
});

it('a list of positions lies over where the user was, an editor is replaced in its place', async () => {
  const { appNavigationStore: app } = start({ ECONOMIC_CALENDAR_2026_07: true });
  await change(() => app.navigateToInstrumentScreen('markets', 'Discover', 'EURUSD', 'Forex', false));
  // The list goes on top of the instrument instead of into the Portfolio tab, which is why one
  // step back finds the instrument again.
  await change(() => app.navigateToPositionListForMarket('EURUSD'));
  expect(getRoute()).toMatchObject({ name: 'SymbolTradesScreen', params: { type: 'Position' } });
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('InstrumentStack');

  await change(() => app.navigateToManagePositionScreen('7'));
  // The editor takes the place of the position. Had it been put on top, the step back would show
  // ManagePositionScreen and not the instrument.
  await change(() => app.replaceWithEditWatchlist({ watchlistId: 5 }));
  expect(getRoute()).toMatchObject({ name: 'EditWatchlist', params: { watchlistId: 5 } });
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('InstrumentStack');

  await change(() => app.navigateToProfileMenu());
  // The calendar replaces the menu that led to it, so the way back ends on the Discover tab
  // without passing ProfileMenu.
  await change(() => app.navigateFromProfileMenuToEconomicCalendarScreen());
  expect(getRoute()?.name).toBe('EconomicCalendarScreen');
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('DiscoveryScreenRefactored');
});

it('a screen that closes by itself takes nothing away that lies over it', async () => {
  const { appNavigationStore: app, navigationStore } = start();
  // The key tells two visits to the same route name apart, here positions 1 and 2. It has to be
  // read while the screen is in front.
  const getKey = () => navigationStore.currentVisit!.key;
  await change(() => app.navigateToManagePositionScreen('1'));
  const first = getKey();
  await change(() => app.navigateToInstrumentScreen('portfolio', 'Portfolio', 'EURUSD', undefined, false));
  // A route counts as open although another lies over it: position 1 is below the instrument here.
  expect(
    ['ManagePositionScreen', 'WebView'].map((name) => navigationStore.isOpen(name as RouteName)),
  ).toEqual([true, false]);
  await change(() => app.navigateToManagePositionScreen('2'));
  const second = getKey();
  // The stack is now position 1, instrument, position 2. Closing by the first key must take out
  // the lowest of them and leave position 2 in front, which a plain step back would not do.
  await change(() => navigationStore.closeRoute(first));
  expect(getRoute()).toMatchObject({ name: 'ManagePositionScreen', params: { positionId: '2' } });
  await change(() => navigationStore.closeRoute(second));
  expect(getRoute()?.name).toBe('InstrumentStack');
  // Gone already.
  await change(() => navigationStore.closeRoute(second));
  // This shows that position 1 really went from the middle; otherwise it would come up here in
  // place of HomeScreen.
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('HomeScreen');

  // One that is alone in its stack.
  await change(() => app.navigateToSwitchAccountModal('Home'));
  const third = getKey();
  await change(() => app.navigateToInstrumentScreen('portfolio', 'Portfolio', 'EURUSD', undefined, false));
  // Taking out the only route of the modal stack must not leave an empty stack behind, so the step
  // back from the instrument has to reach HomeScreen directly.
  await change(() => navigationStore.closeRoute(third));
  expect(getRoute()?.name).toBe('InstrumentStack');
  await change(() => app.navigateBack());
  expect(getRoute()?.name).toBe('HomeScreen');
});

/**
 * A step gets the store as an argument, since the table is built before any test has called start.
 */
type Step = (app: AppNavigationStore) => void;

const toDiscover: Step = (app) => app.navigateToDiscoverScreen();
const toPortfolio: Step = (app) => app.navigateToPortfolioScreen({ screen: 'ConsolidatedPortfolioScreen' });
const toWatchlist: Step = (app) => app.navigateToWatchlistScreen();
const toAlerts: Step = (app) => app.navigateToPriceAlertCenterScreen();
const toSearch: Step = (app) => app.navigateToSymbolSearchWithinActiveTab();
const toMenu: Step = (app) => app.navigateToProfileMenu();
const toPositions: Step = (app) => app.navigateToPositionListForMarket('EURUSD');

// Each row holds what lies in between, the route expected at the end, and the steps. In the first,
// Discover is opened, then a search, then Discover again: the existing screen has to come back,
// not a second one on top.
it.each<[string, RouteName, Step[]]>([
  ['a search', 'DiscoveryScreenRefactored', [toDiscover, toSearch, toDiscover]],
  ['a search', 'ConsolidatedPortfolioScreen', [toPortfolio, toSearch, toPortfolio]],
  ['a search', 'WatchlistScreen', [toWatchlist, toSearch, toWatchlist]],
  ['a search', 'PriceAlertCenterScreen', [toAlerts, toSearch, toAlerts]],
  ['a page', 'ProfileMenu', [toMenu, (app) => app.onContactSupport('Help'), toMenu]],
  ['a list of positions', 'DiscoveryScreenRefactored', [toDiscover, toPositions, toDiscover]],
  ['a list of positions', 'HomeScreen', [toMenu, toPositions, (app) => app.navigateToMainStackTabs()]],
  ['a list of positions over the tabs', 'HomeScreen', [toPositions, (app) => app.navigateToMainStackTabs()]],
  [
    'the menu',
    'EconomicCalendarScreen',
    [toMenu, (app) => app.navigateFromProfileMenuToEconomicCalendarScreen()],
  ],
])('the way from %s to %s leaves one of it, and one set of tabs', async (_, name, steps) => {
  const { appNavigationStore } = start({ ECONOMIC_CALENDAR_2026_07: true });
  for (const step of steps) await change(() => step(appNavigationStore));
  const state = JSON.stringify(navigationRef.current?.getRootState());
  // Splitting gives one piece more than there are matches, hence the minus one. The closing quote
  // keeps a longer route name from being counted as well.
  const count = (route: RouteName) => state.split(`"name":"${route}"`).length - 1;
  expect([getRoute()?.name, count(name), count('MainStackTabs')]).toEqual([name, 1, 1]);
});

it.each([
  [true, 'WatchlistScreen'],
  [false, 'DiscoveryScreenRefactored'],
])(
  'an instrument in a tab that has not been open yet leads back to its first screen (watchlists: %s)',
  async (hasWatchlists, first) => {
    const { appNavigationStore: app, navigationStore } = start({ WATCHLISTS_PHASE_2_2026_02: hasWatchlists });
    // Only the first question is answered with no active tab; later calls get the real answer.
    // This plays a link that arrives before a tab has been opened.
    vi.spyOn(navigationStore, 'getActiveMainTab').mockReturnValueOnce(undefined);
    await change(() => app.navigateToInstrumentScreen('deeplink', 'Link', 'EURUSD'));
    expect(getRoute()?.name).toBe('InstrumentStack');
    // The first screen has to be laid under the instrument even though nobody visited it. The
    // watchlist flag decides which one that is.
    await change(() => app.navigateBack());
    expect(getRoute()?.name).toBe(first);
  },
);

it('a visit ends with another instrument on the same screen, not with a change below it', async () => {
  const { appNavigationStore: app, navigationStore } = start();
  const show = (symbol: string) =>
    app.navigateToInstrumentScreen('markets', 'Discover', symbol, 'Forex', false);
  await change(() => show('EURUSD'));
  const { currentVisit: visit, visitedAt } = navigationStore;
  // Preloading changes the navigation state but not the route in front. The visit must stay the
  // very same object, which toBe checks, and keep its time.
  await change(() => navigationRef.current?.dispatch({ type: 'PRELOAD', payload: { name: 'ProfileMenu' } }));
  expect(navigationStore.currentVisit).toBe(visit);
  expect(navigationStore.visitedAt).toBe(visitedAt);
  // The route name stays the same and only the symbol differs, so the name alone cannot tell where
  // a visit ends.
  await change(() => show('GBPUSD'));
  expect(navigationStore.currentVisit).not.toBe(visit);
  expect(navigationStore.visitedAt).toBeGreaterThan(visitedAt);
});

it('tabs: the pending one opens once, a press tells analytics, one in front only hears of it', async () => {
  const first = start();
  await change(() => first.appNavigationStore.navigateToHome());
  cleanup();
  const { analyticsStore } = start();
  // Tabs that are not in front stay in the document, so finding a screen proves little. An inert
  // ancestor is what puts it out of the user's reach.
  const isReachable = (name: RouteName) => !screen.getByTestId(name).closest('[inert]');
  expect(isReachable('HomeScreen')).toBe(true);
  fireEvent.click(screen.getByRole('tab', { name: 'Portfolio' }));
  expect(getRoute()?.name).toBe('ConsolidatedPortfolioScreen');
  expect([isReachable('HomeScreen'), isReachable('ConsolidatedPortfolioScreen')]).toEqual([false, true]);
  expect(analyticsStore.track).toHaveBeenCalledExactlyOnceWith('Menu Clicked', {
    type: 'Bottom Navigation',
    link_text: 'Portfolio',
    link_url: 'Portfolio',
    location: 'Portfolio',
  });
  // A press on the tab already in front leaves the count of tracked events at one.
  fireEvent.click(screen.getByRole('tab', { name: 'Portfolio' }));
  expect(analyticsStore.track).toHaveBeenCalledOnce();
});

it('the Portfolio tab counts positions and orders, and has no badge without any', async () => {
  const { portfolioStore } = start();
  // queryAll gives an empty list where getAll would throw, so "no badge" can be compared like any
  // other result.
  const getBadges = () => screen.queryAllByTestId(/badge\.value$/).map(({ textContent }) => textContent);
  expect(getBadges()).toEqual([]);
  // Two positions and three orders make 5. The sum has to appear in the badge and in the tab's
  // accessible name as well.
  await change(() => Object.assign(portfolioStore, { positions: [{}, {}], orders: [{}, {}, {}] }));
  expect(getBadges()).toEqual(['5']);
  screen.getByRole('tab', { name: 'Portfolio, 5' });
});

it('the older stack begins with what the user needs, and forgets the login once it is done', async () => {
  const { appNavigationStore: app, authStore, registrationStatusStore } = start({}, { isSignedIn: false });
  expect(getRoute()?.name).toBe('Landing');
  // Discover is asked for while nobody is signed in. After the login the user comes out there, not
  // on HomeScreen, and the login is gone from the state.
  await change(() => app.navigateToDiscoverScreen());
  await change(() => app.navigateToLoginScreen());
  expect(getRoute()?.name).toBe('Login');
  await change(() => {
    authStore.isSignedIn = true;
  });
  expect(getRoute()?.name).toBe('DiscoveryScreenRefactored');
  expect(JSON.stringify(navigationRef.current?.getRootState())).not.toContain('"name":"Login"');

  // By resolveMainNavigationStack these two values would lead to "auth". The older stack, used
  // without the flags in NEWER, leaves a user who is already inside where they are.
  await change(() => {
    registrationStatusStore.isPending = true;
    registrationStatusStore.needsTriage = true;
  });
  expect(getRoute()?.name).toBe('DiscoveryScreenRefactored');
});

const NEWER = {
  LOGIN_FROM_MOBILE_2026_02: true,
  NATIVE_ONBOARDING_02_2026: true,
  NATIVE_REGISTER_STACK_2026_04: true,
};

// The expected routes follow mainNavigationState. A pending registration with triage gives "auth",
// which starts at Register, or at Landing during a sign-up. Without triage it gives "home", so the
// prospect sees HomeScreen although the routing says "onboarding". A log-out is looked at first
// and keeps the app, even with isSignedIn false.
it.each([
  ['nobody', {}, 'app', 'Landing'],
  ['somebody to register', { isSignedIn: true, isPending: true, needsTriage: true }, 'app', 'Register'],
  [
    'somebody who is registering',
    { isSignedIn: true, isPending: true, needsTriage: true, isSignUpInProgress: true },
    'app',
    'Landing',
  ],
  ['a prospect', { isSignedIn: true, isPending: true }, 'onboarding', 'HomeScreen'],
  ['a client in the onboarding', { isSignedIn: true }, 'onboarding', 'Onboarding'],
  ['a client', { isSignedIn: true }, 'app', 'HomeScreen'],
  ['somebody on the way out', { isLoggingOut: true }, 'app', 'HomeScreen'],
])('the newer generation shows %s the right stack', async (_, user, routing, route) => {
  start(NEWER, { isSignedIn: false, ...user, routing });
  expect(getRoute()?.name).toBe(route);
});

it('the address follows the screen and leads back to it, and says nothing that is private', async () => {
  const { appNavigationStore: app } = start();
  await change(() => app.navigateToDiscoverScreen());
  // The address is written some time after the state has changed, so it has to be waited for.
  await waitFor(() => expect(window.location.pathname).toBe('/discover'));
  await change(() => app.navigateToScaWebView({ title: 'My Account', link: 'https://x/?text1=SECRET' }));
  // That something does not happen cannot be waited for. The test gives a late change of the
  // address 50 ms, then expects it still to end in /discover, without the link or its text.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(window.location.href).toMatch(/\/discover$/);
  cleanup();
  // Unmounting leaves the browser's address alone, so new stores and a new container begin from
  // /discover.
  start();
  expect(getRoute()?.name).toBe('DiscoveryScreenRefactored');
});

it("a market's list has an address, and one that only Discover knows keeps Discover's", async () => {
  const source = { kind: 'browseAll', categoryType: 'Currency indices' } as const;
  const first = start();
  await change(() => first.appNavigationStore.navigateToCategorySymbolsListScreen({ source }));
  await waitFor(() => expect(window.location.pathname).toBe('/markets/Currency%20indices'));
  cleanup();
  const { appNavigationStore: app } = start();
  // The category comes back from the path alone: %20 is read as the space in "Currency indices",
  // and the source is the same as before.
  expect(getRoute()).toMatchObject({ name: 'CategorySymbolsListScreen', params: { source } });
  await change(() => app.navigateBack());
  await waitFor(() => expect(window.location.pathname).toBe('/discover'));
  // A source of the kind "forYou" has no address of its own. The list opens, while the path stays
  // at /discover.
  await change(() => app.navigateToCategorySymbolsListScreen({ source: { kind: 'forYou' } }));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect([getRoute()?.name, window.location.pathname]).toEqual(['CategorySymbolsListScreen', '/discover']);
});
