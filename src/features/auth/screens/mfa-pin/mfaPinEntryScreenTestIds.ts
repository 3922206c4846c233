import { buildTestIds } from '#/features/diagnostics/logic/test-ids/buildTestIds';

export const mfaPinEntryScreenTestIds = buildTestIds('mfaPinEntryScreen', {
  header: true,
  codeInput: true,
  continueButton: true,
});
