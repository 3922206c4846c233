/*
 * Test ids for the introduction, processing and error screens and two buttons.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const verifyIdentityTestIds = buildTestIds('verifyIdentityScreen', {
  screen: true,
  continueButton: true,
  processingScreen: true,
  errorScreen: true,
  errorContactSupportButton: true,
});
