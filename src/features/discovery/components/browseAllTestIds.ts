import { buildTestIds } from '#/features/diagnostics/logic/test-ids/buildTestIds';

export const browseAllTestIds = buildTestIds('discoverScreen.browseAll', { container: true, chip: true });
