/*
 * Builds the test ids of the portfolio widget under one shared prefix, nested by state.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const portfolioWidgetTestIds = buildTestIds('homeScreen.portfolioWidget', {
  container: true,
  header: true,
  skeleton: true,
  error: { container: true, message: true },
  empty: { container: true, message: true, exploreButton: true },
  viewMore: true,
});
