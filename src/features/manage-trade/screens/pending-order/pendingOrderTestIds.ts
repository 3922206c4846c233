/*
 * Builds the ids by which tests find the parts of the pending order's screen, with those of its
 * details in a group.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const pendingOrderTestIds = buildTestIds('managePendingOrderScreen', {
  screen: true,
  chart: true,
  details: { created: true, price: true, type: true, currentPrice: true },
  tabs: true,
  price: true,
  calendar: true,
  currentPrice: true,
  marginRequired: true,
  availableMargin: true,
  lowMarginBanner: true,
  addFundsButton: true,
  updateButton: true,
  cancelButton: true,
  cancelModal: true,
});
