/*
 * Names the elements of the name step; the screen puts the input keys together from the field's
 * key and `Input`.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const registerNameScreenTestIds = buildTestIds('registerNameScreen', {
  header: true,
  firstNameInput: true,
  lastNameInput: true,
  secondSurnameInput: true,
  chineseNameInput: true,
  continueButton: true,
});
