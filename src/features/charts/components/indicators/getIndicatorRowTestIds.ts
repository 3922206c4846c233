/*
 * Builds the test IDs of one indicator row from its type, so that both row components carry the
 * same ones.
 */
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { chartTestIds } from '#/test-ids/chartTestIds';

export const getIndicatorRowTestIds = (type: ChartIndicatorType) => {
  const row = `${chartTestIds.options.indicators.row}.${type}`;
  return buildTestIds(row, { row, titleSection: true, title: true, period: true, icon: true });
};
