/*
 * Adds the filter sheet and its confirm button to the chart list's test ids.
 */
import { symbolChartsKeys } from '#/features/discovery/components/cards/symbolChartsTestIds';
import { buildTestIds } from '#/test-ids/buildTestIds';

export const homeTrendingTestIds = buildTestIds('homeScreen.trending', {
  ...symbolChartsKeys,
  modal: true,
  confirm: true,
});
