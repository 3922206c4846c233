/*
 * Builds the test ids that the news components share, under 'news'.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const newsTestIds = buildTestIds('news', {
  flatList: true,
  loading: true,
  newsCard: {
    touchable: true,
    publicationDate: true,
    title: true,
    image: true,
    taggedSymbolList: true,
  },
});
