import { ToastType } from '#/toasts/logic/toastOptions';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';

type Dependencies = Pick<PriceAlertsDependencies, 'isRetired' | 'toastStore'>;

/** Says what became of an alert, unless another account is in use by now: its user would look there for the alert. */
export const showPriceAlertToast = (
  { isRetired, toastStore }: Dependencies,
  title: string,
  { isError = false }: { isError?: boolean } = {},
): void => {
  if (isRetired) return;
  toastStore.show({
    title,
    type: isError ? ToastType.Error : ToastType.Info,
    numberOfLines: 2,
    // It must outlive the sheet that slides out just now, and not be lost because of the one before it.
    fromWs: true,
  });
};
