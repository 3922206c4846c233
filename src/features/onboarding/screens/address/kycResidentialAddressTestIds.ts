/*
 * Names the elements of the address screen for tests. Address inputs are looked up as block id
 * plus "Input", so a block postcode needs the key postcodeInput.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const kycResidentialAddressTestIds = buildTestIds('kycResidentialAddressScreen', {
  screen: true,
  continueButton: true,
  addressSearchInput: true,
  enterManuallyButton: true,
  buildingNumberInput: true,
  plotNoInput: true,
  streetNameInput: true,
  streetNumberInput: true,
  address2Input: true,
  addressAdditionalInfoInput: true,
  cityInput: 'kycResidentialAddressScreen.cityTownInput',
  postcodeInput: true,
  stateProvinceInput: true,
});
