/*
 * Forwards events to Datadog as actions while a feature flag is on.
 */
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { AnalyticsProperties } from './AnalyticsClient';
import type { AnalyticsProvider } from './AnalyticsProvider';
import type { DatadogStore } from './DatadogStore';

type Dependencies = {
  datadogStore: Pick<DatadogStore, 'trackAction'>;
  featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/**
 * Has no `flush`, which the interface leaves optional, so a flush of the store passes it by.
 */
export class DatadogAnalyticsProvider implements AnalyticsProvider {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  async track(event: string, properties: AnalyticsProperties): Promise<void> {
    const { datadogStore, featureFlagsStore } = this.dependencies;
    // Read at each event, so a changed flag applies from the next one; while it is off, the call
    // resolves without reporting.
    if (featureFlagsStore.get('DATADOG_ANALYTICS_2026_08').payload) {
      await datadogStore.trackAction(event, properties);
    }
  }
}
