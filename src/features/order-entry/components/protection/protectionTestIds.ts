/*
 * Builds the test ids of the two protections, which share one shape, and of the risk-reward banner
 * and its sheet.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * A tab doesn't draw the figure of its own unit, so `priceTab.price` has no view.
 */
const FIELD = { numericStepper: true, error: true, price: true, pips: true, amount: true } as const;

const SECTION = {
  container: true,
  label: true,
  toggle: true,
  modal: { container: true, description: true },
  priceTab: FIELD,
  pipsTab: FIELD,
  amountTab: FIELD,
} as const;

export const sltpToggleTestIds = buildTestIds('sltpToggle', { stopLoss: SECTION, takeProfit: SECTION });

export const riskRewardTestIds = buildTestIds('riskReward', {
  banner: { container: true, ratio: true },
  modal: { root: true, container: true },
});
