/*
 * Builds the test IDs of the log-in screen's parts.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const loginScreenTestIds = buildTestIds('loginScreen', {
  header: true,
  emailInput: true,
  passwordInput: true,
  continueButton: true,
  signupLink: true,
});
