/*
 * Builds the test ids of the order screen, its header, chart, sheet, footer and cancel dialog
 * under `portfolioScreen`.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const modifyOrderTestIds = buildTestIds('portfolioScreen', {
  modifyPendingOrderModal: { modifyOrder: true },
  modifyOrder: {
    header: { view: true, button: { cancel: true } },
    chart: { container: true, view: true },
    bottomSheet: true,
    footer: { button: { modify: true } },
  },
  orders: { cancelOrderModal: true },
});
