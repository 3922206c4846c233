import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  /** Another account is in use by now. */
  readonly isRetired: boolean;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

type WatchlistToastOptions = { isError?: boolean };

/** Says what became of a list. After a switch of account only a failure still matters: the lists are the user's. */
const showWatchlistToast = (
  { isRetired, toastStore }: Dependencies,
  title: string,
  { isError = false, id }: WatchlistToastOptions & { id?: string } = {},
): void => {
  if (isRetired && !isError) return;
  toastStore.show({
    id,
    title,
    type: isError ? ToastType.Error : ToastType.Info,
    numberOfLines: 2,
    // It outlives the sheet that slides out just now.
    fromWs: true,
  });
};

const TOAST_ID = 'watchlist-editor';

/** Before a sheet opens, whose field or question it would cover. */
export const hideWatchlistToast = ({ toastStore }: { toastStore: Pick<ToastStore, 'hide'> }): void =>
  toastStore.hide(TOAST_ID);

/** In place of what was said before, so that a failure does not stand beside the success after it. */
export const replaceWatchlistToast = (
  stores: Dependencies & { readonly toastStore: Pick<ToastStore, 'hide'> },
  title: string,
  options: WatchlistToastOptions = {},
): void => {
  hideWatchlistToast(stores);
  showWatchlistToast(stores, title, { ...options, id: TOAST_ID });
};
