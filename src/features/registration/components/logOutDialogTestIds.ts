/*
 * Builds the test ids of the log-out dialog under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const logOutDialogTestIds = buildTestIds('profileMenuScreen.logOutDialog', {
  modal: true,
  logOutButton: true,
  cancelButton: true,
});
