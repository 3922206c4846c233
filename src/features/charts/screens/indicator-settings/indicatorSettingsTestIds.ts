/*
 * Builds the test ids of the indicator settings under one common prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const indicatorSettingsTestIds = buildTestIds('tradingScreen.chartIndicators', {
  settingsModal: true,
  settings: { header: { backButton: true, title: true }, reset: true, container: true },
});
