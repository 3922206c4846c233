/*
 * Records a social login twice: as an analytics event without the provider, and as a monitoring
 * action that names it.
 */
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { monitoring } from '#/platform/services/monitoring';
import type { SocialProvider } from './AuthService';

export const trackSocialLogin = (
  analyticsStore: Pick<AnalyticsStore, 'track'>,
  method: SocialProvider,
): void => {
  analyticsStore.track('User Logged In');
  monitoring.addAction('Login', { method });
};
