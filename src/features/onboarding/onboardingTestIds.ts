/*
 * Builds the test ids for the frame around the onboarding steps under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const onboardingTestIds = buildTestIds('onboarding', {
  header: true,
  loader: true,
  interactionScrim: true,
  backNavigationScrim: true,
  closeModal: true,
  loaderError: { container: true, tryAgainButton: true, contactSupportButton: true },
});
