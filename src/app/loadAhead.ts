import { when } from 'mobx';
import { loadSheet } from '#/features/overlays/hooks/useIsSheetLoaded';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { loadChartPageAhead } from '#/platform/web-pages/loadChartPageAhead';
import { getRootStore } from '#/root/getRootStore';
import { preloadScreens } from './navigationParts';

// Late enough not to hold up the first prices.
const DELAY_MS = 3000;
const LONGEST_WAIT_FOR_PRICE_MS = 10_000;

/** On a slow network the first price takes longer than the delay. Not every first screen shows one. */
const awaitsFirstPrice = (): boolean => {
  const { marketDataStore, symbolListStore } = getRootStore().foregroundStore;
  if (marketDataStore.hasPrices) return false;
  return marketDataStore.registry.size > 0 || symbolListStore.request.isLoading;
};

/** Fetches what must also show when the network has gone, then the next screens. Phones have it from the start. */
export const loadAhead = (): void => {
  setTimeout(async () => {
    await loadSheet();
    loadPersistently(() => import('#/navigation/keepFocusOnReturn')).then((part) => part.keepFocusOnReturn());
    await loadPersistently(() =>
      Promise.all([
        import('#/toasts/components/ToastListView'),
        import('#/modal-host/components/HostedActionSheet'),
        import('#/features/overlays/components/RateLimitOverlayView'),
      ]),
    );
    await when(() => !awaitsFirstPrice(), { timeout: LONGEST_WAIT_FOR_PRICE_MS }).catch(() => {});
    // An update of the server takes away what has not been fetched. It must neither keep people from logging out, nor
    // itself from being offered, nor take the account's figures from the other tabs.
    await loadPersistently(() =>
      Promise.all([
        import('#/features/account-summary/components/bar/AccountSummaryAuthenticated'),
        import('#/features/profile/screens/profile-menu/legacy/ProfileMenuPanel'),
        import('#/legacy-ui/components/modals/AppModalView'),
        import('#/features/overlays/components/OTAUpdateDialog'),
        import('#/legacy-ui/illustrations/allDrawings'),
      ]),
    );
    await preloadScreens();
    // Without its sheet a button does nothing, and people must be able to close their trades.
    await loadPersistently(() =>
      Promise.all([
        import('#/features/portfolio/components/close-sheet/CloseSymbolModal'),
        import('#/features/account-summary/components/sheet/AccountSummaryModal'),
        import('#/features/account-summary/components/margin-level/MarginLevelModalComponent'),
        import('#/features/charts/components/tool-bar/ChartToolBarSettingsModal'),
        import('#/features/charts/components/indicators/ChartIndicatorsModalComponent'),
        import('#/features/charts/components/indicators/legacy/ChartIndicatorsModal'),
      ]),
    );
    loadChartPageAhead();
    // It starts at its first use, and the tap that opens a screen should not pay for that.
    await loadPersistently(() => import('react-native-reanimated'));
  }, DELAY_MS);
};
