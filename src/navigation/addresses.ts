import type { NavigationState, PartialState } from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

/**
 * The screens that have an address in the browser, each with the way that leads to it from `Main` and the
 * screens that lie below it on the way back. A parameter stands in an address only if it is named here, so
 * nothing private ever gets there.
 */
const ADDRESSES: readonly { path: string; route: readonly string[]; below?: readonly string[] }[] = [
  { path: '/discover', route: ['MainStackTabs', 'Discover', 'DiscoveryScreenRefactored'] },
];

const isSame = (one: readonly string[], other: readonly string[]): boolean =>
  one.length === other.length && one.every((name, index) => name === other[index]);

const writePath = (path: string, params: object = {}): string | undefined => {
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
      ADDRESSES.filter((address) => ownWay && isSame(address.route, ownWay))
        .map((address) => writePath(address.path, route.params))
        .find(Boolean);
    if (path) return path;
  }
  return undefined;
};

/** The address of the screen in front. One that has none shows the address of the screen that it covers. */
export const getAddress = (state: State): string => findPath(state, undefined) ?? '/';

const readPath = (pattern: string, path: string): Record<string, string> | undefined => {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (given.length !== expected.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    if (part.startsWith(':')) params[part.slice(1)] = decodeURIComponent(given[index]!);
    else if (part !== given[index]) return undefined;
  }
  return params;
};

/** What to show at an address, below the given routes. Nothing for an address that is not the app's. */
export const getStateOfAddress = (
  address: string,
  top: readonly string[],
): PartialState<NavigationState> | undefined => {
  const path = address.split(/[?#]/, 1)[0]!.replace(/\/$/, '');
  for (const { path: pattern, route, below = [] } of ADDRESSES) {
    const params = readPath(pattern, path);
    if (!params) continue;
    const screen = { name: route.at(-1)!, params };
    const under = below.map((name) => ({ name }));
    return [...top, 'Main', ...route.slice(0, -1)].reduceRight<PartialState<NavigationState>>(
      (state, name) => ({ routes: [{ name, state }] }),
      { index: under.length, routes: [...under, screen] },
    );
  }
  return undefined;
};
