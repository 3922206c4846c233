/*
 * Builds the test ids of the terms screen under one shared prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const termsAndConditionsTestIds = buildTestIds('sca.onboarding.kyc.termsAndConditions', {
  screen: true,
  contactSupportEmail: true,
  button: { continue: true },
  /** The consent's id follows. */
  modal: true,
});
