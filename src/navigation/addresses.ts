import type { NavigationState, PartialState } from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];
type PartialRoute = PartialState<NavigationState>['routes'][number];

type Address = {
  /** A parameter stands in an address only if it is named here as `:name`, so nothing private ever gets there. */
  path: string;
  /** The way that leads to the screen from `Main`. */
  route: readonly string[];
  /** What the screen takes beside the parameters in the path. */
  params?: object;
  /** The screen takes them as those of an inner screen of this name. */
  inner?: string;
  /** The screen takes them together, as one parameter of this name. */
  within?: string;
  /** The screen also opens in other stacks, and has the same address there. */
  isAnywhere?: boolean;
  /** Everybody else begins where the app does. */
  only?: Visitor;
};

export type Visitor = 'guest' | 'user';

/** The screens that have an address in the browser. */
const ADDRESSES: readonly Address[] = [
  { path: '/home', route: ['MainStackTabs', 'Home', 'HomeScreen'] },
  { path: '/discover', route: ['MainStackTabs', 'Discover', 'DiscoveryScreenRefactored'] },
  {
    path: '/discover/search',
    route: ['MainStackTabs', 'Discover', 'Search'],
    params: { screen: 'Discover' },
  },
  { path: '/calendar', route: ['MainStackTabs', 'Discover', 'EconomicCalendarScreen'] },
  {
    path: '/markets/:categoryType',
    route: ['MainStackTabs', 'Discover', 'CategorySymbolsListScreen'],
    params: { kind: 'browseAll' },
    within: 'source',
  },
  {
    path: '/instrument/:symbolId',
    route: ['MainStackTabs', 'Discover', 'InstrumentStack', 'InstrumentTabs'],
    inner: 'Chart',
    isAnywhere: true,
  },
  { path: '/watchlists', route: ['MainStackTabs', 'Watchlist', 'WatchlistScreen'] },
  { path: '/portfolio', route: ['MainStackTabs', 'Portfolio', 'ConsolidatedPortfolioScreen'] },
  { path: '/login', route: ['Login'], only: 'guest' },
  { path: '/profile', route: ['ProfileMenu'] },
  { path: '/settings', route: ['ProfileMenuSettings'] },
  { path: '/notifications', route: ['NotificationScreen'] },
  {
    path: '/accounts',
    route: ['ModalStack', 'TradingAccountsModal'],
    params: { location: 'Profile Overview' },
    only: 'user',
  },
  { path: '/language', route: ['ModalStack', 'LocalisationModal'], params: { id: 'LocalisationModal' } },
];

/** Where the way back leads from a route that an address has opened. */
const BELOW: Readonly<Record<string, string>> = {
  Search: 'DiscoveryScreenRefactored',
  CategorySymbolsListScreen: 'DiscoveryScreenRefactored',
  EconomicCalendarScreen: 'DiscoveryScreenRefactored',
  InstrumentStack: 'DiscoveryScreenRefactored',
  Login: 'Landing',
  ProfileMenu: 'MainStackTabs',
  ProfileMenuSettings: 'MainStackTabs',
  NotificationScreen: 'MainStackTabs',
  ModalStack: 'MainStackTabs',
};

const isSame = (one: readonly string[], other: readonly string[]): boolean =>
  one.length === other.length && one.every((name, index) => name === other[index]);

const leadsTo = (way: readonly string[], { route, isAnywhere }: Address): boolean =>
  isAnywhere ? way.at(-1) === route.at(-1) : isSame(route, way);

const writePath = ({ path, inner, within }: Address, given: object = {}): string | undefined => {
  const holder = inner ? 'params' : within;
  const params = (holder ? (given as Record<string, unknown>)[holder] : given) ?? {};
  let isComplete = true;
  const written = path.replace(/:(\w+)/g, (_, name: string) => {
    const value = (params as Record<string, unknown>)[name];
    if (typeof value !== 'string' || !value) isComplete = false;
    return encodeURIComponent(String(value));
  });
  return isComplete ? written : undefined;
};

/** The routes that the user sees or comes back to, the one in front first. Of the tabs this is one. */
const getReachable = ({ index, routes, type }: State): Route[] => {
  const focused = index ?? routes.length - 1;
  return type === 'tab' ? routes.slice(focused, focused + 1) : routes.slice(0, focused + 1).toReversed();
};

const findPath = (state: State, way: readonly string[] | undefined): string | undefined => {
  for (const route of getReachable(state)) {
    // The way begins below the route that holds the whole app.
    const ownWay = way ? [...way, route.name] : route.name === 'Main' ? [] : undefined;
    const path =
      (route.state && findPath(route.state, ownWay)) ??
      ADDRESSES.filter((address) => ownWay && leadsTo(ownWay, address))
        .map((address) => writePath(address, route.params))
        .find(Boolean);
    if (path) return path;
  }
  return undefined;
};

/** The address of the screen in front. One that has none shows the address of the screen that it covers. */
export const getAddress = (state: State): string => findPath(state, undefined) ?? '/';

const decode = (part: string): string | undefined => {
  try {
    return decodeURIComponent(part);
  } catch {
    return undefined;
  }
};

const readPath = (pattern: string, path: string): Record<string, string> | undefined => {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (given.length !== expected.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    if (part.startsWith(':')) {
      const value = decode(given[index]!);
      if (!value) return undefined;
      params[part.slice(1)] = value;
    } else if (part !== given[index]) return undefined;
  }
  return params;
};

const withBelow = (route: PartialRoute): PartialState<NavigationState> => {
  const below = BELOW[route.name];
  return below ? { index: 1, routes: [{ name: below }, route] } : { index: 0, routes: [route] };
};

const nest = (way: readonly string[], params?: object): PartialState<NavigationState> =>
  way
    .slice(0, -1)
    .reduceRight((state, name) => withBelow({ name, state }), withBelow({ name: way.at(-1)!, params }));

/** What to show at an address, below the given routes. Any other than those above leads to where the app begins. */
export const getStateOfAddress = (
  address: string,
  { top, visitor }: { top: readonly string[]; visitor: Visitor },
): PartialState<NavigationState> => {
  const path = address.split(/[?#]/, 1)[0]!.replace(/\/$/, '');
  for (const { path: pattern, route, params, inner, within, only = visitor } of ADDRESSES) {
    const given = readPath(pattern, path);
    if (!given || only !== visitor) continue;
    const all = { ...params, ...given };
    const taken = within ? { [within]: all } : all;
    return nest([...top, 'Main', ...route], inner ? { screen: inner, params: all } : taken);
  }
  return nest([...top, 'Main']);
};
