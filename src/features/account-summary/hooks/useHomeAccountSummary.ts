/*
 * Supplies the home card with a getter for its figures, a loading flag and the way to the
 * portfolio. The getter defers each read until it is called, so MobX ties the figure to the
 * component that calls it.
 */
import { useCallback } from 'react';
import { isAccountAwaited } from '#/features/accounts/logic/isAccountAwaited';
import { tryNormalizeFreeMargin } from '#/features/trading/logic/freeMargin';
import { usePortfolioNavigation } from '#/navigation/usePortfolioNavigation';
import { useStores } from '#/root/useStores';
import type { AccountSummaryViewModel } from '../view-models/AccountSummaryViewModel';

export type HomeAccountItemName = 'balance' | 'freeMargin' | 'pl' | 'equity';

/**
 * Functions instead of values, since reading all four here would subscribe the hook's caller to
 * each of them.
 */
const FIGURES: Record<HomeAccountItemName, (summary: AccountSummaryViewModel) => number | undefined> = {
  balance: (summary) => summary.rawBalance,
  freeMargin: (summary) => tryNormalizeFreeMargin(summary.rawFreeMargin),
  pl: (summary) => summary.unrealizedPl,
  equity: (summary) => summary.rawEquity,
};

/** What the card of four figures shows. Only who calls `getFigure` follows the pushes, and only of that figure. */
export const useHomeAccountSummary = () => {
  const stores = useStores();
  const { accountSummaryViewModel, activeTradingAccountStore, authStore, portfolioStore } = stores;
  const { navigateToPortfolio } = usePortfolioNavigation();
  // False without an active account, so missing figures then stay undefined rather than becoming
  // 0. A known 0 passes through `??` unchanged in any case.
  const isTemporary = activeTradingAccountStore.activeAccount?.isTemporary ?? false;
  return {
    // A temporary account gets no figures and holds nothing.
    getFigure: useCallback(
      (item: HomeAccountItemName) => FIGURES[item](accountSummaryViewModel) ?? (isTemporary ? 0 : undefined),
      [accountSummaryViewModel, isTemporary],
    ),
    navigateToOverview: () => navigateToPortfolio('Overview'),
    isLoading:
      authStore.isLoading ||
      portfolioStore.isLoading ||
      accountSummaryViewModel.isLoading ||
      isAccountAwaited(stores),
  };
};
