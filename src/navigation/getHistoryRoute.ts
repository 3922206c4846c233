import type { RouteName } from './routeParams';

/** A flag chooses between the two screens of the history. */
export const getHistoryRoute = (isRedesigned: boolean): RouteName =>
  isRedesigned ? 'HistoryScreenRedesign' : 'History';
