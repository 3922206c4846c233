/*
 * Names the elements of the notifications step for tests.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * The prefix begins with `register`, like the key of the texts, though the constant's name does
 * not.
 */
export const notificationsOptInScreenTestIds = buildTestIds('registerNotificationsOptInScreen', {
  header: true,
  pushCheckbox: true,
  emailCheckbox: true,
  continueButton: true,
});
