/*
 * Builds the test ids of the trades header's tabs and sorting controls.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const headerTestIds = buildTestIds('portfolioScreen.tradesView.header', {
  tabs: { position: true, order: true, list: true, consolidated: true },
  sorting: { container: true, button: true, modal: true },
});
