import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

export type SettingFailureStores = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/** No other toast keeps it away, for the user believes that the setting has changed. */
export const showSettingError = (
  { localeStore, toastStore }: SettingFailureStores,
  options?: Pick<ToastOptions, 'description'>,
): void => {
  const { title } = localeStore.strings.tradingSettingsScreen.toast;
  toastStore.show({ type: ToastType.Error, title, fromWs: true, ...options });
};

/**
 * Moves a switch whose value the phone keeps, and tells whether it could be kept. Otherwise the switch goes back and
 * the user hears of it.
 */
export const changeSetting = async (
  stores: SettingFailureStores,
  set: (value: boolean) => unknown,
  value: boolean,
): Promise<boolean> => {
  try {
    await set(value);
    return true;
  } catch (error) {
    logger.error('[changeSetting] A setting could not be saved', error);
  }
  try {
    // Most stores take the new value over before they write it, and do so here, whether this is written or not.
    await set(!value);
  } catch {}
  showSettingError(stores);
  return false;
};
