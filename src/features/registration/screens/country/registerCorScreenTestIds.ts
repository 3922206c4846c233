/*
 * Names the elements of the country step for tests, shared by the screen, its form and its loading
 * view.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const registerCorScreenTestIds = buildTestIds('registerCorScreen', {
  header: true,
  loadingState: true,
  errorState: true,
  tryAgainButton: true,
  countryInput: true,
  accountTypeInput: true,
  accountTypeHint: true,
  webHandOffBanner: true,
  continueButton: true,
  countryPicker: true,
  accountTypePicker: true,
});
