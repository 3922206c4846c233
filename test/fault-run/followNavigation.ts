import type { NavigationStore } from '#/navigation/NavigationStore';

type Route = { key: string; name: string; params?: object };
type Target = { screen?: string; params?: Target };

/** The innermost screen that the parameters lead to. */
const findScreen = ({ screen = '', params }: Target): Omit<Route, 'key'> =>
  params?.screen ? findScreen(params) : { name: screen, params };

/** A stack of screens over the portfolio, which the app's navigation moves through as it does on a phone. */
export const followNavigation = (store: NavigationStore) => {
  let opened = 0;
  let routes: Route[] = [{ key: 'portfolio', name: 'ConsolidatedPortfolioScreen' }];
  let onChange = () => {};
  const show = (next: Route[]) => {
    routes = next;
    onChange();
  };
  const open = (route: Omit<Route, 'key'>) => {
    opened += 1;
    show([...routes, { ...route, key: `${route.name}-${opened}` }]);
  };
  store.setRef({
    isReady: () => true,
    canGoBack: () => routes.length > 1,
    goBack: () => show(routes.slice(0, -1)),
    getCurrentRoute: () => routes.at(-1),
    getRootState: () => ({ index: routes.length - 1, routes }),
    navigate: (_root: string, params: Target) => open(findScreen(params)),
    // The only action is the one that takes a covered screen away.
    dispatch: ({ payload }: { payload: { routes: Route[] } }) => show(payload.routes),
    addListener: (_event: 'state', listener: () => void) => {
      onChange = listener;
      return () => {};
    },
  } as never);
  store.onReady();
  return {
    open: (name: string) => open({ name }),
    isInFront: (key: string) => routes.at(-1)?.key === key,
    getKey: () => routes.at(-1)!.key,
    returnToPortfolio: () => show(routes.slice(0, 1)),
  };
};
