import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';

/** The app's own onboarding serves this entity only. */
const NATIVE_ONBOARDING_LICENCE = 'scb';

type Stores = {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly userProfileStore: { readonly userProfile?: { readonly licence: string } };
  readonly onboardingManagerStore: {
    readonly onboardingStore?: { resumeMobileOnboarding: () => Promise<unknown> };
  };
};

/**
 * Takes the user on towards a live account: in the app where that is possible, else by `fallback`, which opens
 * the client area's page. Tells whether it was in the app. Quick taps on one control start it once.
 */
export const createUpgradeToLive = (stores: Stores) => {
  let isResuming = false;
  return async (fallback: () => Promise<unknown>): Promise<boolean> => {
    const { featureFlagsStore, onboardingManagerStore, userProfileStore } = stores;
    const { onboardingStore } = onboardingManagerStore;
    const isNative =
      featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload &&
      featureFlagsStore.get('NATIVE_ONBOARDING_02_2026').payload &&
      userProfileStore.userProfile?.licence === NATIVE_ONBOARDING_LICENCE;
    if (!isNative || !onboardingStore) {
      await fallback();
      return false;
    }
    if (isResuming) return false;
    isResuming = true;
    try {
      await onboardingStore.resumeMobileOnboarding();
      return true;
    } catch (error) {
      logger.error('[useOpenUpgradeToLive] Failed to resume native onboarding, opening SCA:', error);
      await fallback();
      return false;
    } finally {
      isResuming = false;
    }
  };
};
