/*
 * Builds the test ids for the parts of the phone number screen.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const phoneNumberScreenTestIds = buildTestIds('registerPhoneNumberScreen', {
  header: true,
  phoneInput: true,
  phoneError: true,
  continueButton: true,
});
