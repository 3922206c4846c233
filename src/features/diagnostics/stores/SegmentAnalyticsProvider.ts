/*
 * Passes events and flushes on to the analytics client, unless the rule for test users says to
 * skip them. The flag is read at each call, so a change counts from the next one, and a skipped
 * call simply resolves.
 */
import { skipSegmentTracking } from '../logic/skipSegmentTracking';
import type { AnalyticsClient, AnalyticsProperties } from './AnalyticsClient';
import type { AnalyticsProvider } from './AnalyticsProvider';
import { testUserState } from './testUserState';

export class SegmentAnalyticsProvider implements AnalyticsProvider {
  private readonly client: Pick<AnalyticsClient, 'track' | 'flush'>;

  constructor(client: Pick<AnalyticsClient, 'track' | 'flush'>) {
    this.client = client;
  }

  async track(event: string, properties: AnalyticsProperties): Promise<void> {
    if (!skipSegmentTracking(testUserState.isTestUser)) await this.client.track(event, properties);
  }

  async flush(): Promise<void> {
    if (!skipSegmentTracking(testUserState.isTestUser)) await this.client.flush();
  }
}
