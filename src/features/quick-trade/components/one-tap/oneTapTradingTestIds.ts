/*
 * Names the consent sheet's elements for components and tests, with the four points grouped under
 * riskRow.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const oneTapTradingTestIds = buildTestIds('instrumentScreen.oneTapTrading', {
  modal: true,
  riskRow: { instantTrade: true, cancellation: true, settings: true, risk: true },
  checkbox: true,
  termsLink: true,
  confirmButton: true,
  cancelButton: true,
});
