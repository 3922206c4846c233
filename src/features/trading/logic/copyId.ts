import type { LocaleStore } from '#/localisation/LocaleStore';
import { copyText } from '#/platform/device/copyText';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  readonly strings: LocaleStore['strings'];
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
};

/** Copies a number of a trade or an account and tells so, or that it could not. */
export const copyId = async (
  { strings, toastStore }: Dependencies,
  { label, value }: { label: string; value: string },
  /** What else the screen offers to copy. */
  others: readonly string[] = [],
): Promise<void> => {
  const isCopied = await copyText(value);
  const { historyScreen, registerErrors } = strings;
  // What the last press has told would keep this away.
  for (const id of [value, ...others]) toastStore.hide(id);
  toastStore.show({
    id: value,
    ...(isCopied
      ? { title: `${label} ${historyScreen.positions.detailsModal.toast.copied}` }
      : { title: registerErrors.unknown, type: ToastType.Error }),
    clearOnNavigation: true,
  });
};
