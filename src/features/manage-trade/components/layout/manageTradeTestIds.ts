/*
 * Gives the frame of the trade screens its test ids.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const manageTradeTestIds = buildTestIds('manageTrade', {
  back: true,
  symbol: true,
  chartIcon: true,
  chart: true,
  loading: true,
});
