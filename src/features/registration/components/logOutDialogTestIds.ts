import { buildTestIds } from '#/features/diagnostics/logic/test-ids/buildTestIds';

export const logOutDialogTestIds = buildTestIds('profileMenuScreen.logOutDialog', {
  modal: true,
  logOutButton: true,
  cancelButton: true,
});
