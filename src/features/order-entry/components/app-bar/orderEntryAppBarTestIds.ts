import { buildTestIds } from '#/test-ids/buildTestIds';

/** Automation knows the bar by the ids of the instrument's own. */
export const orderEntryAppBarTestIds = buildTestIds('instrumentScreen.header.leftSide', {
  backButton: true,
  symbol: true,
});
