/*
 * Holds the test ids of the instrument screen as a tree, so that a component can take just its own
 * branch, as the app bar does.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const instrumentScreenTestIds = buildTestIds('instrumentScreen', {
  screen: true,
  header: {
    leftSide: { backButton: true, symbol: true },
    rightSide: { priceAlertsTip: true, settings: true, star: true },
    expanded: { container: true, tabs: true, recentlyViewed: true, positions: true, profitLoss: true },
  },
  tabs: true,
  overview: true,
  crosshairTip: true,
  loading: true,
  error: true,
  unavailable: true,
});
