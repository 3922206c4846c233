/*
 * The shared section's test ids under the weekend prefix, plus the sheet's.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';
import { symbolChartsKeys } from '../cards/symbolChartsTestIds';

export const weekendTestIds = buildTestIds('discoverScreen.weekendTrading', {
  ...symbolChartsKeys,
  infoSheet: true,
});
