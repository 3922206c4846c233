/*
 * Test IDs of the indicator settings, all under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const indicatorSettingsTestIds = buildTestIds('tradingScreen.chartIndicators', {
  settingsModal: true,
  settings: { header: true, reset: true, container: true },
});
