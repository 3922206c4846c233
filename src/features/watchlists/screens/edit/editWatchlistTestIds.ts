/*
 * Gathers the test ids of the edit screen under one prefix, so that its components share a single
 * source for them.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const editWatchlistTestIds = buildTestIds('editWatchlistScreen', {
  screen: true,
  header: true,
  duplicateButton: true,
  deleteButton: true,
  name: true,
  addSymbolsButton: true,
  loading: true,
  error: true,
  list: true,
  row: true,
  dragHandle: true,
  removeButton: true,
  removeModal: true,
  deleteModal: true,
});
