import type { ViewInstance } from 'react-native';

/** Browsers put what lies under a sheet or another screen out of reach. Phones have `useReach` for that. */
export const isOutOfReach = (view: ViewInstance | null): boolean =>
  !!(view as Partial<Pick<Element, 'closest'>> | null)?.closest?.('[inert]');
