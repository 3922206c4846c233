/*
 * Builds the ids by which tests find the parts of the position's screen, with details and
 * closePositionTab as nested groups.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const managePositionTestIds = buildTestIds('managePositionScreen', {
  screen: true,
  details: { openTime: true, size: true, currentPrice: true, change: true, profitLoss: true },
  tabs: true,
  closeButton: true,
  closedMarketBanner: true,
  lots: true,
  maxLots: true,
  estimate: true,
  learnMore: true,
  closePositionTab: { taxAndFeesModal: true },
  updateButton: true,
});
