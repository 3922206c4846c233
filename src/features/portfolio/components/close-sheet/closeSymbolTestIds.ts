/*
 * Builds the close sheet's test ids under one prefix and derives their type from the result.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const closeSymbolTestIds = buildTestIds('portfolioScreen.tradesView.closeSymbol', {
  modal: true,
  profitLossContainer: true,
  profitLossValue: true,
  profitLossLabel: true,
  disclaimer: true,
  accordion: true,
});

export type CloseSymbolModalTestIds = typeof closeSymbolTestIds;
