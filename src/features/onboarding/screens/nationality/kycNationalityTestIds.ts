import { buildTestIds } from '#/test-ids/buildTestIds';

export const kycNationalityTestIds = buildTestIds('kycNationalityScreen', {
  screen: true,
  continueButton: true,
  countryOfNationalityInput: true,
  placeOfBirthInput: true,
  /** The name of the field follows. */
  nationalIdInput: true,
});
