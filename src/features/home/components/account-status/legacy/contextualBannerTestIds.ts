/*
 * Test ids of the older banner, grouped under card.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const contextualBannerTestIds = buildTestIds('homeScreen.contextualBanner', {
  card: { name: true, closeIcon: true, title: true, button: true, image: true },
});
