import { buildTestIds } from '#/test-ids/buildTestIds';

/** Monitoring names a tap on a disabled button by these. */
export const buySellTestIds = buildTestIds('instrumentScreen.buySellButtons', { buy: true, sell: true });
