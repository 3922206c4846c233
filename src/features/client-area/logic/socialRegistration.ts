/*
 * Registers somebody who has signed in with a social identity, either through the client area's
 * form in a web page or by starting the triage that the registration store offers. A handoff from
 * the auth store goes to the form's address, and once the form is left, isPending decides how it
 * ended. openCompleteSocialRegistration stands in front of an action that needs a client-area user
 * and picks the way. Its failures end in the log, and in a toast where the web form was tried.
 */
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { launchSca } from './launchSca';

type SignUpStores = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly authStore: Pick<MobileAuthStore, 'completeSocialRegistration'>;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'isPending'>;
};

export type SocialSignUpRequest = {
  /** Names the signed-in person to the page. */
  handoff: string;
  acquisitionSource?: string;
  country?: string;
  legalEntity?: string;
  locale?: string;
  successCallback?: () => void;
};

export type SocialSignUpOutcome = 'completed' | 'incomplete' | 'cancelled';

/** The client area's registration form for somebody who has signed in with a social identity. */
export const scaSocialSignUp = async (
  { analyticsStore, authStore, registrationStatusStore }: SignUpStores,
  { handoff, acquisitionSource, country, legalEntity, locale, successCallback }: SocialSignUpRequest,
): Promise<SocialSignUpOutcome> => {
  // An optional value goes into the address only if it is truthy, so undefined and an empty string
  // both leave no parameter behind.
  const { type } = await launchSca(
    {
      pathname: '/register/form',
      acquisitionSource,
      searchParams: {
        handoff,
        ...(country && { country }),
        ...(legalEntity && { legalEntity }),
        ...(locale && { locale }),
      },
    },
    { noSCARequired: true },
  );
  // This has to settle before isPending is read below. The outcome rests on isPending and not on
  // how the form was left: a form that was closed still gives 'completed' if nothing is pending
  // any more, and type only tells 'incomplete' from 'cancelled'.
  await authStore.completeSocialRegistration();
  if (registrationStatusStore.isPending) return type === 'success' ? 'incomplete' : 'cancelled';
  analyticsStore.track('User Signed Up');
  successCallback?.();
  return 'completed';
};

export type WebRegistrationStores = SignUpStores & {
  readonly authStore: Pick<MobileAuthStore, 'createSocialRegistrationHandoff'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

type CompletionStores = WebRegistrationStores & {
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'startTriage'>;
};

/** False when the form said that it was done, and the client area still knows no user. */
export const finishOnTheWeb = async (stores: WebRegistrationStores): Promise<boolean> => {
  const registration = await stores.authStore.createSocialRegistrationHandoff();
  // Without a handoff no form is opened, and the caller shows no error.
  if (!registration) return true;
  const { handoff } = registration;
  // A cancelled form counts as true as well, so somebody who closes it gets no error toast.
  return (await scaSocialSignUp(stores, { handoff, locale: stores.localeStore.locale })) !== 'incomplete';
};

/** Runs what needs a client-area user. Somebody without one finishes the registration first. Never fails. */
export const openCompleteSocialRegistration = async (
  stores: CompletionStores,
  action: () => Promise<unknown>,
): Promise<void> => {
  const { featureFlagsStore, localeStore, registrationStatusStore, toastStore } = stores;
  if (!registrationStatusStore.isPending) {
    try {
      await action();
    } catch (error) {
      logger.error('[openCompleteSocialRegistration] Unexpected error:', error);
    }
    return;
  }
  if (featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload) {
    registrationStatusStore.startTriage();
    return;
  }
  try {
    // The action does not run after the form, even when the registration was completed there.
    if (await finishOnTheWeb(stores)) return;
  } catch (error) {
    logger.warn('[openCompleteSocialRegistration] social registration handoff failed', error);
  }
  // Reached in two cases: finishOnTheWeb gave false, or it threw.
  toastStore.show({
    type: ToastType.Error,
    title: localeStore.strings.landingScreenRedesign.socialLogin.error,
  });
};
