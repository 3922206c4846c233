/*
 * Builds the test ids of the three name sheets from one shared shape, to which only renaming adds
 * a save button.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

const sheet = { sheet: true, input: true, error: true } as const;

export const watchlistNameTestIds = {
  create: buildTestIds('createWatchlist', sheet),
  duplicate: buildTestIds('duplicateWatchlist', sheet),
  rename: buildTestIds('renameWatchlist', { ...sheet, saveButton: true }),
};
