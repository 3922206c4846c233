import type { AnalyticsProperties } from './AnalyticsClient';

/** A service that events are sent to. */
export interface AnalyticsProvider {
  track(event: string, properties: AnalyticsProperties): Promise<unknown>;
  flush?(): Promise<unknown>;
}
