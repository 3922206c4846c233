import { loadSheet } from '#/features/overlays/hooks/useIsSheetLoaded';
import { loadPersistently } from '#/platform/loadPersistently';

// Late enough not to hold up the first prices.
const DELAY_MS = 3000;

/** Fetches what must also show when the network has gone. Phones have it from the start. */
export const loadOverlays = (): void => {
  setTimeout(async () => {
    await loadSheet();
    await loadPersistently(() =>
      Promise.all([
        import('#/features/toasts/components/ToastListView'),
        import('#/features/modal-host/components/HostedActionSheet'),
        import('#/features/overlays/components/RateLimitOverlayView'),
      ]),
    );
  }, DELAY_MS);
};
