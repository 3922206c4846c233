/*
 * Declares the screen's test IDs as one tree, which buildTestIds turns into the IDs that
 * components read by path.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const searchScreenTestIds = buildTestIds('searchScreen', {
  backButton: true,
  input: true,
  exploreTitle: true,
  categories: true,
  symbolList: true,
  deleteButton: true,
  searchHistory: { container: true },
  collapsableHistory: { main: true, view: true },
  noInternet: { container: true, title: true, description: true },
});
