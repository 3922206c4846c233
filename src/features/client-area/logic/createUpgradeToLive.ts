import { logger } from '#/logging/logger';

type Stores = {
  readonly onboardingManagerStore: {
    readonly canResume: boolean;
    resumeMobileOnboarding: () => Promise<void>;
  };
};

/**
 * Takes the user on towards a live account: in the app where that is possible, else by `fallback`, which opens
 * the client area's page. Tells whether it was in the app. Quick taps on one control start it once.
 */
export const createUpgradeToLive = ({ onboardingManagerStore }: Stores) => {
  let isResuming = false;
  return async (fallback: () => Promise<unknown>): Promise<boolean> => {
    if (!onboardingManagerStore.canResume) {
      await fallback();
      return false;
    }
    if (isResuming) return false;
    isResuming = true;
    try {
      await onboardingManagerStore.resumeMobileOnboarding();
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
