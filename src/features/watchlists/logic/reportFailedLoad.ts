import type { LocaleStore } from '#/localisation/LocaleStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/** For a list that could not be read, while others or what is known of it stay on screen. */
export const reportFailedLoad = (
  { localeStore, toastStore }: Dependencies,
  title = localeStore.strings.watchlistScreenRedesign.errorListView.message,
): void =>
  toastStore.show({
    title,
    type: ToastType.Error,
  });
