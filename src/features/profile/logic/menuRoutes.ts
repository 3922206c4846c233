import type { RouteName } from '#/navigation/routeParams';

// Rows show only where their screen exists, and which one that is depends on a flag.

export const getSettingsRoute = (isRedesigned: boolean): RouteName =>
  isRedesigned ? 'ProfileMenuSettings' : 'TradingSettings';
