// Late enough not to hold up the first prices.
const DELAY_MS = 3000;

/** Fetches what must also show when the network has gone. Phones have it from the start. */
export const loadOverlays = (): void => {
  setTimeout(() => {
    for (const part of [
      import('#/features/toasts/components/ToastListView'),
      import('#/ui-kit/components/sheets/SheetView'),
      import('#/features/modal-host/components/HostedActionSheet'),
    ]) {
      part.catch(() => {
        // It is tried again when it is needed.
      });
    }
  }, DELAY_MS);
};
