/*
 * Builds the test ids of the price alerts widget under one prefix, nested by part, so that its
 * views share one set of names.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const priceAlertsWidgetTestIds = buildTestIds('homeScreen.priceAlertsWidget', {
  container: true,
  header: { viewAllButton: true, addAlertButton: true },
  tabs: { pendingTab: true, triggeredTab: true },
  list: true,
  viewMoreButton: true,
  instrumentRow: { container: true, symbol: true, alertCount: true, addAlert: true },
  empty: true,
  fullyEmpty: { container: true, createAlertButton: true },
  skeleton: true,
  error: true,
});
