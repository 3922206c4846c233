import { logger } from '#/logging/logger';
import type { MonitoringService } from './MonitoringService';

const write =
  (operation: string) =>
  async (...details: unknown[]): Promise<void> =>
    logger.debug(`[monitoring] ${operation}`, ...details);

/** Stands in for the monitoring service where there is none: what would be reported is in the log. */
export const logOnlyMonitoring: MonitoringService = {
  start: async () => {},
  addAction: write('action'),
  addError: write('error'),
  logInfo: write('info'),
  startView: write('view'),
  addAttributes: write('attributes'),
  // Names and addresses of people stay out of the log.
  setUser: async (user) => write('user')(user?.id),
  setAccount: write('account'),
  setInteractionTracking: () => {},
};
