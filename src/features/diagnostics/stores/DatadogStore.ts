import { actionBound, makeObservable, observable } from 'mobx';
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';
import { monitoring } from '#/platform/services/monitoring';

/** Whether the monitoring service has started, and what stores report to it. */
export class DatadogStore {
  isInitialized = false;

  constructor() {
    makeObservable(this, { isInitialized: observable, setIsInitialized: actionBound });
  }

  setIsInitialized(isInitialized: boolean): void {
    this.isInitialized = isInitialized;
  }

  trackAction(name: string, properties?: MonitoringAttributes): Promise<void> {
    return monitoring.addAction(name, properties);
  }

  /** The control is named by its test id. */
  trackDisabledTapAction(testId: string): void {
    monitoring.addAction('Disabled control tapped', { testId });
  }
}
