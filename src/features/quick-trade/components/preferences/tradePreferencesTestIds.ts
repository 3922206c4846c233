/*
 * Defines the test ids of the trade preferences sheet under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const tradePreferencesTestIds = buildTestIds('instrumentScreen.tradePreferences', {
  modal: true,
  quickTrade: true,
  oneTapTrading: true,
  confirmButton: true,
  cancelButton: true,
});
