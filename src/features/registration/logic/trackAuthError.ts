import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';

/** With the provider's own code where that explains what the app does next. */
export const trackAuthError = (
  analyticsStore: Pick<AnalyticsStore, 'track'>,
  type: 'Login' | 'Signup',
  error: unknown,
  code?: string,
) =>
  analyticsStore.track('Auth Error', {
    type,
    error_text: error instanceof Error ? error.message : 'Unknown error',
    ...(code && { error_code: code }),
  });
