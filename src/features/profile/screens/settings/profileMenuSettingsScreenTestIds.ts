/*
 * Defines the test ids of the newer settings screen as one tree, from which the section views take
 * their branches.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const profileMenuSettingsScreenTestIds = buildTestIds('profileMenuSettingsScreen', {
  screen: true,
  backButton: true,
  preferences: { actions: { oneTapTrading: true, privateMode: true, darkMode: true, language: true } },
  security: {
    actions: { biometrics: true, biometricsModal: true, changePassword: true, closeAccount: true },
  },
});
