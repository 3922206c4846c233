/*
 * Builds the test ids of the full screen chart as a tree, so that each part can take its own
 * branch.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const chartFullScreenTestIds = buildTestIds('fullChartScreen', {
  view: true,
  footer: true,
  trendDownIconSVG: true,
  trendUpIconSVG: true,
  tradeSideButton: true,
  tradeSideText: true,
  buttons: { tradingToggle: true, buyAndSell: true },
  lotsAndMargin: {
    view: true,
    slider: true,
    error: true,
    lots: true,
    marginRequired: true,
    availableMargin: true,
  },
});
