/*
 * Names the test ids of the price alerts in one tree, which the views and the tab hook read from.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * The keys under `tabs` must match the values of `PriceAlertTab`, as ids are looked up by tab.
 */
export const priceAlertTestIds = buildTestIds('priceAlerts', {
  bell: true,
  center: { screen: true, header: true, list: true, card: true, cardHeader: true, expandButton: true },
  symbolPriceAlerts: { screen: true, header: true },
  priceAlertWidget: {
    loadingContainer: true,
    contentContainer: true,
    removeAllButton: true,
    tip: true,
    tabs: { Pending: true, Triggered: true },
  },
  priceAlertRow: {
    container: true,
    title: true,
    recurringIcon: true,
    retriggerButton: true,
    removeButton: true,
  },
  removal: true,
});
