/*
 * Test ids shared by the hero and compact cards, under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const accountStatusWidgetTestIds = buildTestIds('homeScreen.accountStatusWidget', {
  container: true,
  image: true,
  title: true,
  subtitle: true,
  dismissButton: true,
  ctaButton: true,
});
