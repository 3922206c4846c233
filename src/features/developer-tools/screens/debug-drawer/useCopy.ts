/*
 * Joins the clipboard to the toast store, so that callers need not handle the result themselves.
 */
import { copyText } from '#/platform/device/copyText';
import { useStores } from '#/root/useStores';
import { ToastType } from '#/toasts/logic/toastOptions';

/** Copies a text and tells so. */
export const useCopy = () => {
  const { toastStore } = useStores();
  return async (text: string | undefined): Promise<void> => {
    // An undefined text is copied as an empty one. A result of false leads to the error toast.
    const isCopied = await copyText(text ?? '');
    toastStore.show({
      ...(isCopied
        ? { title: 'Copied to clipboard' }
        : { title: 'Could not copy to clipboard', type: ToastType.Error }),
    });
  };
};
