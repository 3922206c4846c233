/*
 * Builds the test IDs of the stats panel and strips the outer levels, so that components name only
 * the last part.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const statsTestIds = buildTestIds('portfolioScreen', {
  modifyOrder: {
    statsPanel: {
      view: true,
      side: { icon: { uptrend: true, downtrend: true }, description: true },
      action: { title: true, description: true },
      distance: { title: true, description: true },
    },
  },
}).modifyOrder.statsPanel;
