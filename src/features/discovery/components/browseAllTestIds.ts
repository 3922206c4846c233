/*
 * Test ids for the row of markets, under one common prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const browseAllTestIds = buildTestIds('discoverScreen.browseAll', { container: true, chip: true });
