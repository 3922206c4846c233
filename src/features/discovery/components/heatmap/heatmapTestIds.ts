/*
 * Test ids of the heatmap section, under one common prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const heatmapTestIds = buildTestIds('discoverScreen.heatmap', {
  title: true,
  info: true,
  infoSheet: true,
  filters: true,
  pager: true,
  tile: true,
  skeleton: true,
});
