import { buildTestIds } from '#/test-ids/buildTestIds';

/** Beside those of the news, which the cards have everywhere. */
export const homeNewsTestIds = buildTestIds('homeScreen.newsWidget', {
  container: true,
  title: true,
  empty: true,
  error: true,
  skeleton: true,
});
