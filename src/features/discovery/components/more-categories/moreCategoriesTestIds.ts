/*
 * Test ids of the categories section, its skeleton and its error.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const moreCategoriesTestIds = buildTestIds('discoverScreen.browseCategories', {
  title: true,
  chip: true,
  error: true,
  retry: true,
  skeleton: true,
});
