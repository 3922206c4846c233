/*
 * Test ids of the news tab, built under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const newsTabTestIds = buildTestIds('instrumentScreen.newsTab', {
  container: true,
  list: true,
  error: true,
  empty: true,
});
