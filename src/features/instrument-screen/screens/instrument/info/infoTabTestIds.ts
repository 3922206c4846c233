/*
 * Names the test ids of the Info tab under one prefix; tiers and values add a suffix where they
 * are drawn.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const infoTabTestIds = buildTestIds('instrumentScreen.infoTab', {
  container: true,
  description: true,
  contractSize: true,
  tradeSize: true,
  marginRate: true,
  marginRateToggle: true,
  tier: true,
  minimumChange: true,
  commission: true,
  commissionButton: true,
  commissionSheet: true,
  tradingTimes: true,
  swapRates: true,
  fees: true,
});
