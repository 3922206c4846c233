/*
 * Tracks each showing of the sheet and holds the chosen destination from the press until the sheet
 * is dismissed.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { PortfolioDestination } from '#/navigation/navigateToPortfolio';
import { usePortfolioNavigation } from '#/navigation/usePortfolioNavigation';
import { useStores } from '#/root/useStores';

/** The way from the sheet to the portfolio, which begins once the sheet has gone. */
export const useAccountSummaryModal = (closeModal: () => void, isShowing: boolean) => {
  const { analyticsStore } = useStores();
  const { navigateToPortfolio } = usePortfolioNavigation();
  // A ref, as it must outlast the renders of the closing without causing one.
  const destination = useRef<PortfolioDestination>(undefined);

  const onShown = useEffectEvent(() => {
    // Drops a choice left over from an earlier opening.
    destination.current = undefined;
    analyticsStore.track('Screen View', { screen_id: 'Account Summary Sheet' });
  });
  // As an effect event, `onShown` is no dependency, so other renders do not track again.
  useEffect(() => {
    if (isShowing) onShown();
  }, [isShowing]);

  return {
    onAccountOverviewPressed: () => {
      destination.current = 'Overview';
      closeModal();
    },
    onNextScreen: () => {
      if (destination.current) navigateToPortfolio(destination.current);
      // Cleared so that a further dismissal leads nowhere.
      destination.current = undefined;
    },
  };
};
