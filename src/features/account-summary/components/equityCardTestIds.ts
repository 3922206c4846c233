/*
 * Names the parts of the equity card, its margin sheet and the profit and loss chip, so that
 * components and tests share one spelling.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const equityCardTestIds = buildTestIds('portfolioScreen.equityCardView', {
  container: true,
  loadingView: true,
  accountTypeChip: true,
  equityView: { equity: true, eyeButton: true, eyeCloseButton: true },
  riskAlertView: true,
  marginDetailView: {
    fullProgressBar: true,
    stopOutLevelWarningContainer: true,
    stopOutLevelDash: true,
    stopOutLevelText: true,
    progressProgressBar: true,
    remainingProgressBar: true,
  },
  marginLevelModal: {
    base: true,
    marginLevelDefinition: true,
    marginLevelFormula: true,
    addFundButton: true,
  },
});

/**
 * A tree with its own prefix. The tests read the chip by it inside the equity card.
 */
export const profitLossChipTestIds = buildTestIds('portfolioScreen.profitLossChipView', {
  container: true,
  text: true,
  dots: true,
});
