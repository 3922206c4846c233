/*
 * Makes the view model of the portfolio card from that of the instrument screen and the stores it
 * needs.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { InstrumentPortfolioViewModel } from '../../../view-models/InstrumentPortfolioViewModel';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';

export const useInstrumentPortfolioViewModel = (
  instrumentViewModel: InstrumentScreenViewModel,
): InstrumentPortfolioViewModel => {
  const { portfolioScreenStore, appNavigationStore, analyticsStore, localeStore } = useStores();
  // The confirmation is the one that portfolioScreenStore already holds, not a new one, so this
  // card works on the same object as others who read it there.
  return useViewModel(
    () =>
      new InstrumentPortfolioViewModel({
        instrumentViewModel,
        confirmation: portfolioScreenStore.portfolio.confirmation,
        appNavigationStore,
        analyticsStore,
        localeStore,
      }),
    [instrumentViewModel, portfolioScreenStore, appNavigationStore, analyticsStore, localeStore],
  );
};
