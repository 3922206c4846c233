import { MarketsScreen } from '#/features/instruments/screens/markets/MarketsScreen';
import type { NavigationParts } from '#/navigation/screens';
import { AppFrame } from './AppFrame';

/** The screen of every route there is. */
export const navigationParts: NavigationParts = {
  Frame: AppFrame,
  screens: {
    DiscoveryScreenRefactored: MarketsScreen,
  },
};
