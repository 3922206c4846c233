import { monitoring } from '#/platform/monitoring';

export class DatadogMetricsReporter {
  reportAction(name: string, durationMs: number): Promise<void> {
    return monitoring.addAction(name, { durationMs });
  }
}
