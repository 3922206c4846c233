/*
 * Sends analytics events without letting a failure reach the caller: trackClick names the event
 * and its two fixed properties, and trackQuietly sends it and logs what goes wrong.
 */
import type { AnalyticsProperties } from '#/features/diagnostics/stores/AnalyticsClient';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';

export type Analytics = Pick<AnalyticsStore, 'track'>;

/** Never fails: no report may stand between the user and closing a position. */
export const trackQuietly = async (analytics: Analytics, event: string, properties: AnalyticsProperties) => {
  try {
    // Without the await, a rejected promise would escape the catch. The spread comes last, so a
    // caller's own type replaces 'Click'.
    await analytics.track(event, { type: 'Click', ...properties });
  } catch (error) {
    logger.warn(`[Portfolio] "${event}" could not be tracked`, error);
  }
};

export const trackClick = (
  analytics: Analytics,
  link_text: string,
  location: string,
  more?: AnalyticsProperties,
) => trackQuietly(analytics, 'Button Clicked', { link_text, location, ...more });
