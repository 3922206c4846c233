/*
 * Reports a failed API call to monitoring as a network error, stamped with the present time.
 */
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';
import { monitoring } from '#/platform/services/monitoring';

export class DatadogApiErrorReporter {
  /**
   * The stack comes from an `Error` made here, so it shows where the report was made.
   */
  trackApiError(message: string, context: MonitoringAttributes): Promise<void> {
    return monitoring.addError({
      message,
      source: 'network',
      stack: new Error(message).stack ?? '',
      attributes: context,
      timestampMs: Date.now(),
    });
  }
}
