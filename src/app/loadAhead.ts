import { loadSheet } from '#/features/overlays/hooks/useIsSheetLoaded';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { preloadScreens } from './navigationParts';

// Late enough not to hold up the first prices.
const DELAY_MS = 3000;

/** Fetches what must also show when the network has gone, then the next screens. Phones have it from the start. */
export const loadAhead = (): void => {
  setTimeout(async () => {
    await loadSheet();
    await loadPersistently(() =>
      Promise.all([
        import('#/toasts/components/ToastListView'),
        import('#/modal-host/components/HostedActionSheet'),
        import('#/features/overlays/components/RateLimitOverlayView'),
      ]),
    );
    await preloadScreens();
  }, DELAY_MS);
};
