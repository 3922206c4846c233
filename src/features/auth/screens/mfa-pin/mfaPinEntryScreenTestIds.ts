/*
 * Builds the test IDs of the code screen's parts.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const mfaPinEntryScreenTestIds = buildTestIds('mfaPinEntryScreen', {
  header: true,
  codeInput: true,
  continueButton: true,
});
