/*
 * Passes a timed action on to monitoring.
 */
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';
import { monitoring } from '#/platform/services/monitoring';

export class DatadogMetricsReporter {
  reportAction(name: string, durationMs: number, details?: MonitoringAttributes): Promise<void> {
    // The duration comes last, so an entry of the same name in `details` cannot replace it.
    return monitoring.addAction(name, { ...details, durationMs });
  }
}
