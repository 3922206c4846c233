/*
 * Builds the test ids of the landing screen's parts under one shared prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const landingScreenTestIds = buildTestIds('landingScreenRedesign', {
  header: true,
  carousel: true,
  carouselGestureZone: true,
  signupButton: true,
  loginButton: true,
  skipButton: true,
  socialDivider: true,
  appleSignInButton: true,
  googleSignInButton: true,
});
