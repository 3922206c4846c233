import { monitoring } from '#/platform/services/monitoring';

export class DatadogMetricsReporter {
  reportAction(name: string, durationMs: number): Promise<void> {
    return monitoring.addAction(name, { durationMs });
  }
}
