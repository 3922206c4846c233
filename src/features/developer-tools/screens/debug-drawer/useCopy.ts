import { copyText } from '#/platform/device/copyText';
import { useStores } from '#/root/useStores';
import { ToastPosition, ToastType } from '#/toasts/logic/toastOptions';

const BOTTOM_OFFSET = 150;

/** Copies a text and tells so. */
export const useCopy = () => {
  const { toastStore } = useStores();
  return async (text: string | undefined): Promise<void> => {
    const isCopied = await copyText(text ?? '');
    toastStore.show({
      ...(isCopied
        ? { title: 'Copied to clipboard' }
        : { title: 'Could not copy to clipboard', type: ToastType.Error }),
      position: ToastPosition.Bottom,
      bottomOffset: BOTTOM_OFFSET,
    });
  };
};
