import { monitoring } from '#/platform/services/monitoring';

/** Whether monitoring records taps on controls by itself. */
export const syncDatadogInteractionTracking = (isOn: boolean): void =>
  monitoring.setInteractionTracking(isOn);
