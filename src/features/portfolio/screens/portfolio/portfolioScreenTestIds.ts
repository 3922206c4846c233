/*
 * Names the portfolio screen's elements for tests in one tree, which components read by path, such
 * as tradesView.button.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const portfolioScreenTestIds = buildTestIds('portfolioScreen', {
  title: 'portfolio.title',
  historyButton: 'portfolio.historyButton',
  priceAlertsButton: 'portfolio.priceAlertsButton',
  equityCardView: { headerActionsLoadingView: true },
  tradesView: { scrollView: true, emptyView: true, footerView: true, closedMarketBanner: true, button: true },
});
