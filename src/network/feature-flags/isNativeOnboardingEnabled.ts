import type { FeatureFlagsStore } from './FeatureFlagsStore';

/** Whether new users go through registration and onboarding in the app, not on the client area's pages. */
export const isNativeOnboardingEnabled = (flags: Pick<FeatureFlagsStore, 'get'>): boolean =>
  Boolean(flags.get('LOGIN_FROM_MOBILE_2026_02').payload && flags.get('NATIVE_ONBOARDING_02_2026').payload);
