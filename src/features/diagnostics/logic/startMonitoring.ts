/*
 * Starts monitoring and tells the Datadog store once it runs. A failed start is logged and not
 * passed on, so the caller can go on without monitoring.
 */
import { logger } from '#/logging/logger';
import { featureFlagsActions } from '#/network/feature-flags/featureFlagsState';
import { monitoring } from '#/platform/services/monitoring';
import type { DatadogConnectorEnrichmentProcess } from '../stores/DatadogConnectorEnrichmentProcess';
import type { DatadogStore } from '../stores/DatadogStore';
import { createMonitoringConfig } from './createMonitoringConfig';
import { syncDatadogInteractionTracking } from './syncDatadogInteractionTracking';

type Stores = {
  datadogStore: Pick<DatadogStore, 'setIsInitialized'>;
  datadogConnectorEnrichmentProcess: Pick<DatadogConnectorEnrichmentProcess, 'onDatadogResourceEvent'>;
};

/** Begins without the stores, so that a failure to build them is reported too. They are read later. */
export const startMonitoring = async (getStores: () => Stores): Promise<void> => {
  const config = createMonitoringConfig({
    // Looks the stores up anew for each event; fetching them here once would require them before
    // monitoring starts.
    mapResource: (event) => getStores().datadogConnectorEnrichmentProcess.onDatadogResourceEvent(event),
  });
  syncDatadogInteractionTracking(featureFlagsActions.isEnabled('DATADOG_INTERACTION_TRACKING_2026_08'));
  try {
    await monitoring.start(config);
    // Comes after the await, so the store does not count as initialized when the start fails.
    getStores().datadogStore.setIsInitialized(true);
  } catch (error) {
    logger.warn('[startMonitoring] Monitoring has not started', error);
  }
};
