export type RoutesState = {
  readonly index?: number;
  readonly routes: readonly { readonly name: string; readonly state?: RoutesState }[];
};

/** Whether the route is open in the navigator or in one within it, in front or not. */
export const navigationStateContainsRoute = (name: string, state: RoutesState | undefined): boolean =>
  !!state?.routes.some((route) => route.name === name || navigationStateContainsRoute(name, route.state));
