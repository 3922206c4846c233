/*
 * Builds the test ids of the home account summary, with the same four items under labels and
 * values.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

const items = { balance: true, freeMargin: true, pl: true, equity: true } as const;

export const homeAccountSummaryTestIds = buildTestIds('homeScreen.accountSummary', {
  container: true,
  loading: true,
  label: items,
  value: items,
});
