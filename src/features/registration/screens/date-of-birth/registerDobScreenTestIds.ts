/*
 * Names the elements of the date step and its under-18 sheet for tests.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const registerDobScreenTestIds = buildTestIds('registerDobScreen', {
  header: true,
  dobInput: true,
  datePicker: true,
  continueButton: true,
  under18Sheet: true,
});
