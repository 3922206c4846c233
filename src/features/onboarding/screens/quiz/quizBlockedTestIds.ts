/*
 * Gives the blocked quiz screen and its two buttons their test ids.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const quizBlockedTestIds = buildTestIds('sca.onboarding.quiz.blocked', {
  screen: true,
  retry: true,
  continueWithDemo: true,
});
