import { tradingSettingsActions, tradingSettingsState } from '#/features/trading/stores/tradingSettingsState';
import { useSnapshot } from '#/state/persisted/useSnapshot';

const readMasking = (): boolean => tradingSettingsState.isPortfolioMasking ?? false;

/** The masking in the device's trading settings. The eye of the equity card sets `portfolioSettingsStore` instead. */
export const usePortfolioMaskingState = () => ({
  isPortfolioMasking: useSnapshot(readMasking),
  togglePortfolioMasking: tradingSettingsActions.togglePortfolioMasking,
});
