/*
 * Builds the older detail ids by themselves, under the same `historyScreen.tabs` path.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

const details = { name: true, header: true, item: true } as const;

export const legacyDetailTestIds = buildTestIds('historyScreen.tabs', {
  positions: { details },
  orders: { details: { ...details, alertBanner: true } },
});
