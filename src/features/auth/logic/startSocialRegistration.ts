import { finishOnTheWeb, type WebRegistrationStores } from '#/features/client-area/logic/socialRegistration';
import { logger } from '#/logging/logger';
import { ToastType } from '#/toasts/logic/toastOptions';

/** Opens the client area's form for somebody who has just signed in and is not known there. Never fails. */
export const startSocialRegistration = async (stores: WebRegistrationStores): Promise<void> => {
  const { featureFlagsStore, localeStore, toastStore } = stores;
  // The navigation shows the app's own registration by itself.
  if (featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload) return;
  try {
    if (await finishOnTheWeb(stores)) return;
  } catch (error) {
    logger.warn('[startSocialRegistration] social registration handoff failed', error);
  }
  toastStore.show({
    type: ToastType.Error,
    title: localeStore.strings.landingScreenRedesign.socialLogin.error,
  });
};
