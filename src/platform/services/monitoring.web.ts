/*
 * Uses the log-only service, so reports go to the logger.
 */
import { logOnlyMonitoring } from './logOnlyMonitoring';
import type { MonitoringService } from './MonitoringService';

export const monitoring: MonitoringService = logOnlyMonitoring;
