import { useRootNavigation } from './useRootNavigation';

/** Opens a route in the stack of the screen that asks, or in the nearest one around it that has the route. */
export const useCommonScreensNavigation = useRootNavigation;
