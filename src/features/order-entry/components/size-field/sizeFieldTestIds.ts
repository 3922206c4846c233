/*
 * Builds the test ids of the order type tabs and the size field.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const sizeFieldTestIds = buildTestIds('orderEntryScreen', {
  orderType: { tabBar: true },
  lots: true,
});
