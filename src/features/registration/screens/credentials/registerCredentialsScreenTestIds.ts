/*
 * Names the elements of the credentials step that tests look for.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const registerCredentialsScreenTestIds = buildTestIds('registerCredentialsScreen', {
  header: true,
  emailInput: true,
  emailError: true,
  passwordInput: true,
  continueButton: true,
  loginLink: true,
});
