/*
 * Builds the test ids of the article screen from one prefix; NewsArticle appends an index to
 * topics for each chip.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const articleTestIds = buildTestIds('news.articleModal', {
  screen: true,
  header: true,
  scrollView: true,
  title: true,
  author: true,
  date: true,
  image: true,
  cardsTitle: true,
  cards: true,
  loadingScreen: true,
  html: true,
  error: true,
  topicsTitle: true,
  topics: true,
  disclaimerPressable: true,
  relatedArticles: { title: true },
  quickTrade: true,
});
